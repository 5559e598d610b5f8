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
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {selectUser, selectUserID} from 'App/store/user';
import {type RefObject, useEffect, useRef, useState} from 'react';
import {AppState, StyleSheet} from 'react-native';
import {getSitePage} from './getSitePage';
import {leavesPage} from './leavesPage';
import {staysInPage} from './staysInPage';

export type SitePageParams = {
  /** An address; without a site it is one of the mobile site. */
  url?: string;
  method?: string;
  /** An address with this text closes the screen and is reported. */
  interceptUrl?: string;
  /** Links to other pages are reported, or opened by the app where nobody asks for them. */
  interceptAllUrl?: boolean;
  onUrlIntercepted?: (address: string) => void;
  /** Going back leads through the pages that were visited. */
  recordPages?: boolean;
  withoutUserAgent?: boolean;
  /** Runs in each page instead of what turns zooming off. */
  injectScript?: string;
};

type SitePageProps = Pick<ScreenProps<'Info'>, 'navigation'> & {
  params: SitePageParams;
  page: RefObject<WebPageHandle | null>;
  position: RefObject<{address: string; canGoBack: boolean}>;
};

type Report = Parameters<NonNullable<WebPageProps['onNavigationStateChange']>>[0];

/** Android downloads it, and the page stays. */
const isDownload = (address: string) =>
  /\.(docx?|rtf|odt|xlsx?|csv|pptx?|zip|rar|7z)(?=$|[?#])/i.test(address);

/** Whom the site's pages are for: the user, his city, the company that he buys for. */
const selectBuyer = (state: RootState) =>
  [selectUserID(state), getSelectedCityId(state), state.user.activeCounterparty?.id].join();

export const SitePage = ({params, navigation, page, position}: SitePageProps) => {
  const {interceptUrl, interceptAllUrl, recordPages} = params;
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const user = useAppSelector(selectUser);
  const [source, setSource] = useState({uri: processLink(params.url, true), attempt: 0});
  /** The address that was handed over last: one load is reported several times. */
  const handedOver = useRef<string>(undefined);
  const hasLoaded = useRef(false);
  const stopping = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    position.current = {address: source.uri, canGoBack: false};
    hasLoaded.current = false;
    return () => clearTimeout(stopping.current);
  }, [position, source]);

  // An iPhone's page keeps the cookies that it came with, and gives them back to the app whenever one changes.
  const buyer = useAppSelector(selectBuyer);
  const shownTo = useRef(buyer);
  useEffect(() => {
    if (deviceConfig.isIOS && shownTo.current !== buyer && !navigation.isFocused()) {
      setSource(({attempt}) => ({uri: position.current.address, attempt: attempt + 1}));
    }
    shownTo.current = buyer;
  }, [buyer, navigation, position]);

  const report =
    params.onUrlIntercepted ??
    (interceptAllUrl ? (address: string) => dispatch(stuffActions.openUrl(address)) : undefined);

  const leave = (address: string, isLoading: boolean) => {
    if (!navigation.isFocused() || AppState.currentState !== 'active') {
      page.current?.goBack();
      return;
    }
    if (stopping.current || (handedOver.current === address && !isLoading)) {
      return;
    }
    handedOver.current = address;
    stopping.current = setTimeout(() => {
      stopping.current = undefined;
      page.current?.stopLoading();
    }, TimeDelay.delay200);
    report?.(address);
  };

  const follow = ({url: address, loading, canGoBack}: Report) => {
    position.current.canGoBack = !!recordPages && canGoBack;
    if (report && interceptUrl && address.includes(interceptUrl)) {
      if (handedOver.current === undefined) {
        handedOver.current = address;
        navigation.goBack();
        report(address);
      }
      return;
    }
    if (report && interceptAllUrl && leavesPage(address, params.url)) {
      leave(address, loading);
      return;
    }
    // A page that was given as HTML may call itself "about:blank".
    if (/^https?:/i.test(address)) {
      position.current.address = address;
    }
    const userData = getUserDataScript(user, address);
    if (userData) {
      page.current?.injectJavaScript(userData);
    }
  };

  /** A link is handed over before the page gives way to it: Android tells of a new page only once it has. */
  const mayLoad: WebPageProps['onShouldStartLoadWithRequest'] = request => {
    if (!staysInPage(request)) {
      return false;
    }
    const isForm = request.navigationType === 'formsubmit';
    const isLink =
      hasLoaded.current && !isForm && request.isTopFrame !== false && !isDownload(request.url);
    if (!isLink || !report || !interceptAllUrl || !leavesPage(request.url, params.url)) {
      return true;
    }
    if (navigation.isFocused() && AppState.currentState === 'active') {
      handedOver.current = request.url;
      report(request.url);
    }
    return false;
  };

  /** After a failure, and when the system has ended the page for want of memory. */
  const loadAgain = () => {
    if (navigation.isFocused()) {
      setSource(({attempt}) => ({uri: position.current.address, attempt: attempt + 1}));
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
      onShouldStartLoadWithRequest={mayLoad}
      onLoadEnd={() => {
        hasLoaded.current = true;
      }}
      onNavigationStateChange={follow}
      startInLoadingState
      renderLoading={() => <Loader style={StyleSheet.absoluteFill} />}
      renderError={() => <RetryButton onPress={loadAgain} />}
      onContentProcessDidTerminate={loadAgain}
      onRenderProcessGone={loadAgain}
      // Without a listener pages have no channel to post to, and some fail.
      onMessage={() => undefined}
      testID="webViewScreen"
    />
  );
};
