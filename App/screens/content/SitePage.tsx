import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {userAgent} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {processLink} from 'App/helpers/navigation/links';
import {getUserDataScript} from 'App/helpers/user/userDataScript';
import type {ScreenProps} from 'App/navigation/screen';
import {WebPage, type WebPageHandle, type WebPageProps} from 'App/platform/WebPage';
import {getSelectedCityId} from 'App/store/location';
import {selectBuyerKeyParts, selectUser} from 'App/store/user';
import {type RefObject, useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';
import {getSitePageSource} from './getSitePageSource';
import {useInterception} from './useInterception';

export type SitePageParams = {
  /** Address of the page. A path without a domain belongs to the mobile site. */
  url?: string;
  method?: string;
  /**
   * Closes the screen when an address that contains this text opens, and passes the address to
   * `onUrlIntercepted`. Ignored if neither this callback nor `interceptAllUrl` is set.
   */
  interceptUrl?: string;
  /**
   * Passes links to other pages to `onUrlIntercepted` instead of loading them. Without this
   * callback, the app opens them.
   */
  interceptAllUrl?: boolean;
  onUrlIntercepted?: (address: string) => void;
  /** Makes the back button go through the visited pages. */
  recordPages?: boolean;
  withoutUserAgent?: boolean;
  /** Script that runs in each page. Replaces the script that disables zooming. */
  injectScript?: string;
};

type SitePageProps = Pick<ScreenProps<'Info'>, 'navigation'> & {
  params: SitePageParams;
  page: RefObject<WebPageHandle | null>;
  /** Current address of the web view, and whether the back button opens its previous page. */
  position: RefObject<{address: string; canGoBack: boolean}>;
};

type PageState = Parameters<NonNullable<WebPageProps['onNavigationStateChange']>>[0];

const useSource = ({params, navigation, position}: Omit<SitePageProps, 'page'>) => {
  const [source, setSource] = useState({uri: processLink(params.url, true), attempt: 0});
  useEffect(() => {
    position.current = {address: source.uri, canGoBack: false};
  }, [position, source]);

  const reload = () =>
    setSource(({attempt}) => ({uri: position.current.address, attempt: attempt + 1}));

  const cityId = useAppSelector(getSelectedCityId);
  const {userId, buyerChanges} = useAppSelector(selectBuyerKeyParts);
  // On iOS, a web view has its own copy of the app's cookies. When a page changes a cookie, the web
  // view writes its whole copy back to the app. If the user or the city changes on another screen,
  // reload the page, so that the copy is up to date.
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload when the user or the city changes
  useEffect(() => {
    if (deviceConfig.isIOS && !navigation.isFocused()) {
      reload();
    }
  }, [cityId, userId, buyerChanges]);
  return {source, reload};
};

/**
 * Page of the website in a web view. Depending on `params`, some links are reported instead of
 * loaded: see `useInterception`.
 */
export const SitePage = ({params, navigation, page, position}: SitePageProps) => {
  const isDarkMode = useIsDarkMode();
  const user = useAppSelector(selectUser);
  const {source, reload} = useSource({params, navigation, position});
  const {interceptOpened, shouldLoad} = useInterception({params, navigation, page, source});

  const handleNavigation = ({url, loading, canGoBack}: PageState) => {
    position.current.canGoBack = !!params.recordPages && canGoBack;
    if (interceptOpened(url, loading)) {
      return;
    }
    // A page that was loaded from HTML may have the address "about:blank", which can't be reloaded
    // or shared. Keep the last real address.
    if (/^https?:/i.test(url)) {
      position.current.address = url;
    }
    const userData = getUserDataScript(user, url);
    if (userData) {
      page.current?.injectJavaScript(userData);
    }
  };

  const [recoveries, setRecoveries] = useState(0);
  /**
   * Reloads the page after a failure, or after the OS has ended its process to free memory. If
   * another screen covers the page, waits until the user returns.
   */
  const recover = () => setRecoveries(recoveries + 1);
  useEffectWhenFocused(() => {
    if (recoveries) {
      reload();
    }
  }, recoveries);

  return (
    <WebPage
      key={source.attempt}
      ref={page as RefObject<never>}
      source={getSitePageSource({address: source.uri, method: params.method, isDarkMode})}
      userAgent={params.withoutUserAgent ? '' : userAgent.web}
      originWhitelist={Constants.originWhitelist}
      sharedCookiesEnabled={!deviceConfig.isDetox}
      injectedJavaScript={params.injectScript ?? Constants.injectDisabeZoomJsvaScript}
      setBuiltInZoomControls={false}
      {...Constants.optimizationWebViewParameters}
      mixedContentMode="compatibility"
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      allowsBackForwardNavigationGestures={!!params.recordPages}
      onShouldStartLoadWithRequest={shouldLoad}
      onNavigationStateChange={handleNavigation}
      startInLoadingState
      renderLoading={() => <Loader style={StyleSheet.absoluteFill} />}
      renderError={() => <RetryButton onPress={recover} />}
      onContentProcessDidTerminate={recover}
      onRenderProcessGone={recover}
      // Without this listener, pages can't post messages, and some of them fail.
      onMessage={() => undefined}
      testID="webViewScreen"
    />
  );
};
