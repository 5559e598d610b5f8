import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {EmbeddedSitePage} from 'App/components/ui/html/EmbeddedSitePage';
import {Page} from 'App/components/ui/layout/Page';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {serverUrlSelector} from 'App/store/settings';
import {Platform, StyleSheet} from 'react-native';
import {getDescriptionPage} from './getDescriptionPage';

/** Phones: as for a short description, until it is known to be long. */
const UNKNOWN_HEIGHT = Platform.OS === 'web' ? 480 : 150;

/** The description as the marketplace's site has it. */
export const DescriptionPage = ({itemSid}: {itemSid?: number}) => {
  const serverUrl = useAppSelector(serverUrlSelector);
  const isDarkMode = useIsDarkMode();
  return (
    <EmbeddedSitePage
      // Whoever turns to the dark gets another page, and a page that has loaded stays.
      key={`${itemSid} ${isDarkMode}`}
      source={getDescriptionPage({serverUrl, itemSid, isDarkMode})}
      initialHeight={UNKNOWN_HEIGHT}
      renderError={retry => (
        <Page style={StyleSheet.absoluteFill}>
          <RetryLine text="Не удалось загрузить описание." onPress={retry} />
        </Page>
      )}
    />
  );
};
