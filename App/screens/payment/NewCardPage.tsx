import {ExternalPage} from 'App/components/externalPage/ExternalPage';
import {userAgent} from 'App/config/AppConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {isOwnUrl} from 'App/helpers/navigation/links';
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
    <ExternalPage
      address={address}
      name="Страница карты"
      userAgent={userAgent.web}
      decide={(visited, moment) =>
        moment !== 'before' && isOwnUrl(visited) && new URL(visited).pathname.includes(PROFILE)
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
