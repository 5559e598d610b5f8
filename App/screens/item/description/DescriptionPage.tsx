import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {EmbeddedSitePage} from 'App/components/ui/html/EmbeddedSitePage';
import {Page} from 'App/components/ui/layout/Page';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {serverUrlSelector} from 'App/store/settings';
import {Platform, StyleSheet} from 'react-native';
import {getDescriptionPage} from './getDescriptionPage';

/**
 * Height until the page has reported its own: that of a collapsed description. Higher in browsers,
 * where the page scrolls within this height if it can't report its own.
 */
const UNKNOWN_HEIGHT = Platform.OS === 'web' ? 480 : 150;

/** Description of an item, from a page of the website. */
export const DescriptionPage = ({itemSid}: {itemSid?: number}) => {
  const serverUrl = useAppSelector(serverUrlSelector);
  const isDarkMode = useIsDarkMode();
  return (
    <EmbeddedSitePage
      // A loaded page keeps its colours, so load another one when the colour scheme changes.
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
