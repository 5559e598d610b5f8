import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {SitePart} from 'App/components/ui/html/SitePart';
import {webViewHeaders} from 'App/config/AppConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {serverUrlSelector} from 'App/store/settings';
import {Platform} from 'react-native';

/** Phones: as for a short description, until it is known to be long. */
const UNKNOWN_HEIGHT = Platform.OS === 'web' ? 480 : 150;

/** The description as the marketplace's site has it. */
export const DescriptionPage = ({itemSid}: {itemSid?: number}) => {
  const serverUrl = useAppSelector(serverUrlSelector);
  const scheme = useIsDarkMode() ? 'dark' : 'light';
  const uri = `${serverUrl}/product-description/${itemSid}/?force-theme=${scheme}`;
  return (
    <SitePart
      source={{uri, headers: webViewHeaders}}
      initialHeight={UNKNOWN_HEIGHT}
      renderError={retry => <RetryLine text="Не удалось загрузить описание." onPress={retry} />}
    />
  );
};
