import {ForeignPage} from 'App/components/foreignPage/ForeignPage';
import {userAgent} from 'App/config/AppConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {isOwnAddress} from 'App/helpers/navigation/links';
import {appManifestSelector} from 'App/store/stuff';
import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {getNewCardPage} from './getNewCardPage';

/** Where the site leads once it has the card. */
const PROFILE = '/cabinet/profile/';

/** The site's own page that saves a card. `onReturn`: it may have one more. */
export const NewCardPage = ({onReturn}: {onReturn: () => void}) => {
  const navigation = useNavigation();
  const link = useAppSelector(state => appManifestSelector(state)?.saveCardsUrl);
  const [address] = useState(() => getNewCardPage(link));
  return (
    <ForeignPage
      address={address}
      name="Страница карты"
      userAgent={userAgent.web}
      judge={(visited, moment) =>
        moment !== 'before' && isOwnAddress(visited) && new URL(visited).pathname.includes(PROFILE)
          ? 'done'
          : 'stay'
      }
      onDone={() => {
        navigation.goBack();
        onReturn();
      }}
      onReturn={onReturn}
      onCancel={navigation.goBack}
    />
  );
};
