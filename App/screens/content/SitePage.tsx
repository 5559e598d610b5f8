import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {userAgent} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {processLink} from 'App/helpers/navigation/links';
import {getUserDataScript} from 'App/helpers/user/userDataScript';
import type {ScreenProps} from 'App/navigation/screen';
import {WebPage, type WebPageHandle, type WebPageProps} from 'App/platform/WebPage';
import {getSelectedCityId} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {selectBuyerKeyParts, selectUser} from 'App/store/user';
import {type RefObject, useEffect, useRef, useState} from 'react';
import {AppState, StyleSheet} from 'react-native';
import {getSitePage} from './getSitePage';
import {isOtherPage} from './isOtherPage';
import {shouldLoadInWebView} from './shouldLoadInWebView';

export type SitePageParams = {
  /** Address of the page. A path without a domain belongs to the mobile site. */
  url?: string;
  method?: string;
  /** When an address that contains this text opens, the screen closes and reports the address. */
  interceptUrl?: string;
  /**
   * Reports links to other pages instead of loading them. Without `onUrlIntercepted`, the app opens
   * them.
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
  /** Current address of the web view, and whether it can go back. */
  position: RefObject<{address: string; canGoBack: boolean}>;
};

type Report = Parameters<NonNullable<WebPageProps['onNavigationStateChange']>>[0];

/** Whether Android downloads the file at this address, while the current page stays open. */
const isDownload = (address: string) =>
  /\.(docx?|rtf|odt|xlsx?|csv|pptx?|zip|rar|7z)(?=$|[?#])/i.test(address);

/**
 * Page of the website in a web view. If `interceptAllUrl` is set, links to other pages open in the
 * app. If `interceptUrl` is set, the screen closes when the web view opens an address that contains
 * it, and reports that address.
 */
export const SitePage = ({params, navigation, page, position}: SitePageProps) => {
  const {interceptUrl, interceptAllUrl, recordPages} = params;
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const user = useAppSelector(selectUser);
  const [source, setSource] = useState({uri: processLink(params.url, true), attempt: 0});
  /**
   * Last address that was passed to `report`. Prevents repetitions, because each load causes
   * several events.
   */
  const lastReported = useRef<string>(undefined);
  const isPageOpen = useRef(false);
  const stopTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    position.current = {address: source.uri, canGoBack: false};
    isPageOpen.current = false;
    return () => clearTimeout(stopTimer.current);
  }, [position, source]);

  const loadAgain = () =>
    setSource(({attempt}) => ({uri: position.current.address, attempt: attempt + 1}));

  const cityId = useAppSelector(getSelectedCityId);
  const {userId, buyerChanges} = useAppSelector(selectBuyerKeyParts);
  // On iOS, a web view has its own copy of the cookies. When one of them changes, it overwrites all
  // cookies of the app. Reload the page, so that the copy is up to date.
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload when the user or the city changes
  useEffect(() => {
    if (deviceConfig.isIOS && !navigation.isFocused()) {
      loadAgain();
    }
  }, [cityId, userId, buyerChanges]);

  /** Handles an intercepted address: calls `onUrlIntercepted`, or opens the address in the app. */
  const report =
    params.onUrlIntercepted ??
    (interceptAllUrl ? (address: string) => dispatch(stuffActions.openUrl(address)) : undefined);
  /** Whether links to this address are intercepted, because it is another page. */
  const isForApp = (address: string) => !!interceptAllUrl && isOtherPage(address, params.url);
  const isUserHere = () => navigation.isFocused() && AppState.currentState === 'active';

  /**
   * Reports another page that the web view is already opening, and stops its loading. If the user
   * isn't looking at this screen, goes back instead.
   */
  const reportLink = (address: string, {isLoading}: {isLoading: boolean}) => {
    if (!isUserHere()) {
      page.current?.goBack();
      return;
    }
    // Each load causes several events. Report only the first one.
    if (stopTimer.current || (lastReported.current === address && !isLoading)) {
      return;
    }
    lastReported.current = address;
    stopTimer.current = setTimeout(() => {
      stopTimer.current = undefined;
      page.current?.stopLoading();
    }, TimeDelay.delay200);
    report?.(address);
  };

  const handleNavigation = ({url, loading, canGoBack}: Report) => {
    // On Android, the web view reports a page only once it has replaced the previous one. So the
    // page is open, even if it is still loading.
    isPageOpen.current ||= !loading || !deviceConfig.isIOS;
    position.current.canGoBack = !!recordPages && canGoBack;
    const isIntercepted = !!interceptUrl && url.includes(interceptUrl);
    if (report && isIntercepted) {
      if (lastReported.current === undefined) {
        lastReported.current = url;
        navigation.goBack();
        report(url);
      }
      return;
    }
    if (isForApp(url)) {
      reportLink(url, {isLoading: loading});
      return;
    }
    // A page that was loaded from HTML may have the address "about:blank".
    if (/^https?:/i.test(url)) {
      position.current.address = url;
    }
    const userData = getUserDataScript(user, url);
    if (userData) {
      page.current?.injectJavaScript(userData);
    }
  };

  /**
   * Whether the web view may load an address. Reports a link to another page while the current page
   * is still open. Submitted forms and redirects of the first address must load.
   */
  const shouldLoad: WebPageProps['onShouldStartLoadWithRequest'] = request => {
    const {url, navigationType, isTopFrame} = request;
    const isLink = isPageOpen.current && isTopFrame !== false && navigationType !== 'formsubmit';
    if (!isLink || !isForApp(url) || isDownload(url)) {
      return shouldLoadInWebView(request);
    }
    if (isUserHere()) {
      report?.(url);
    }
    return false;
  };

  /** Reloads the page after a failure, or after the OS has ended its process to free memory. */
  const recover = () => {
    if (navigation.isFocused()) {
      loadAgain();
    }
  };

  return (
    <WebPage
      key={source.attempt}
      ref={page as RefObject<never>}
      source={getSitePage({address: source.uri, method: params.method, isDarkMode})}
      userAgent={params.withoutUserAgent ? '' : userAgent.web}
      originWhitelist={Constants.originWhitelist}
      sharedCookiesEnabled={!deviceConfig.isDetox}
      injectedJavaScript={params.injectScript ?? Constants.injectDisabeZoomJsvaScript}
      setBuiltInZoomControls={false}
      {...Constants.optimizationWebViewParameters}
      mixedContentMode="compatibility"
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      allowsBackForwardNavigationGestures={!!recordPages}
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
