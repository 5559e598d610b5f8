import {ExternalPage} from 'App/components/externalPage/ExternalPage';
import {userAgent} from 'App/config/AppConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {isOwnUrl} from 'App/helpers/navigation/links';
import {appManifestSelector} from 'App/store/stuff';
import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {getNewCardUrl} from './getNewCardUrl';

/** The website redirects to this path once the card is saved. */
const PROFILE = '/cabinet/profile/';

/**
 * Page of the website where the user adds a card. `onReturn` is called when the user may have added
 * one.
 */
export const NewCardPage = ({onReturn}: {onReturn: () => void}) => {
  const navigation = useNavigation();
  const link = useAppSelector(state => appManifestSelector(state)?.saveCardsUrl);
  const [address] = useState(() => getNewCardUrl(link));
  return (
    <ExternalPage
      address={address}
      name="Страница карты"
      userAgent={userAgent.web}
      decide={(visitedUrl, phase) => {
        const isLoadingOrLoaded = phase !== 'before';
        const isCardSaved =
          isLoadingOrLoaded &&
          isOwnUrl(visitedUrl) &&
          new URL(visitedUrl).pathname.includes(PROFILE);
        return isCardSaved ? 'done' : 'stay';
      }}
      onDone={() => {
        navigation.goBack();
        onReturn();
      }}
      onReturn={onReturn}
      onCancel={navigation.goBack}
    />
  );
};
