import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {webViewHeaders} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {isWebPage} from 'App/helpers/navigation/links';
import {reportVisit} from 'App/platform/externalVisit';
import {KeyboardRoom} from 'App/platform/keyboard';
import {openOutside} from 'App/platform/openOutside';
import {WebPage, type WebPageHandle} from 'App/platform/WebPage';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type RefObject, useEffect, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {ExternalPageNotice} from './ExternalPageNotice';

/** Phase of loading a URL. The page calls `decide` in each phase. */
export type LoadPhase = 'before' | 'loading' | 'loaded';

/**
 * - `stay`: load the URL.
 * - `outside`: open the URL in another app or in the browser.
 * - `done`: call `onDone` and ignore later navigation.
 * - `run`: load the URL and run this script in the page. `onMessage` gets the script's messages.
 */
export type NavigationDecision = 'stay' | 'outside' | 'done' | {run: string};

export type ExternalPageProps = {
  /** Undefined until the server has sent the URL. */
  address?: string;
  /** Form fields to open the page with, in a POST request. */
  fields?: Record<string, unknown>;
  /** Headers for the first request. */
  headers?: Record<string, string>;
  /**
   * Replaces the phone's user agent. Omit this for a bank, because the phone's user agent tells it
   * which apps to offer.
   */
  userAgent?: string;
  /** Decides what to do with `address`, and with each URL that the page redirects or links to. */
  decide: (address: string, phase: LoadPhase) => NavigationDecision;
  onDone: (address: string) => void;
  /** Called with a message that a script has posted, and the URL of its page. */
  onMessage?: (text: string, address: string) => void;
  /**
   * Called when the user returns from a page outside the app. They may not have finished there, so
   * ask the server for the result.
   */
  onReturn?: () => void;
  /**
   * Called instead of a reload if the page fails after a redirect, because only the server knows
   * the result at that point. Without this callback, the page reloads from the start.
   */
  onBroken?: () => void;
  /**
   * Title of the page, such as "Оплата". The notice adds "открыта вне приложения" or "открыта в
   * другой вкладке".
   */
  name: string;
  onCancel: () => void;
};

type OpenedPageProps = ExternalPageProps & {address: string};

const toSource = ({address: uri, fields, headers}: OpenedPageProps) => {
  const allHeaders = {...webViewHeaders, ...headers};
  if (!fields) {
    return {uri, headers: allHeaders};
  }
  const body = Object.entries(fields)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');
  const type = {'Content-Type': 'application/x-www-form-urlencoded'};
  return {uri, method: 'POST', body, headers: {...allHeaders, ...type}};
};

/** Returns what to do with a URL. Links to apps, such as a bank's app, always open outside. */
const getDecision = (decide: ExternalPageProps['decide'], url: string, phase: LoadPhase) =>
  isWebPage(url) ? decide(url, phase) : 'outside';

/** Opens the page in another app or in the browser, and shows a notice in its place. */
const PageOutside = ({address, name, onReturn, onCancel}: OpenedPageProps) => {
  useEffect(() => {
    openOutside(address);
  }, [address]);
  useOnForeground(() => onReturn?.());
  return (
    <ExternalPageNotice
      title={`${name} открыта вне\u00a0приложения`}
      onOpen={() => openOutside(address)}
      onCancel={onCancel}
    />
  );
};

/**
 * Returns the event handlers for the URLs that the page opens. They carry out the decisions of
 * `decide`. `hasRedirected` is true after the page has left its first URL.
 */
const useUrlDecisions = (
  {address, decide, onDone}: OpenedPageProps,
  page: RefObject<WebPageHandle | null>,
) => {
  const isDone = useRef(false);
  const hasRedirected = useRef(false);

  /** Carries out the decision for a URL. Returns whether the web view may load the URL. */
  const handleNavigation = (url: string, phase: LoadPhase): boolean => {
    if (phase === 'before') {
      reportVisit(url);
    }
    if (url !== address) {
      hasRedirected.current = true;
    }
    // Once the page is done, stop all navigation.
    const decision = isDone.current ? 'stop' : getDecision(decide, url, phase);
    if (decision === 'stay') {
      return true;
    }
    if (typeof decision === 'object') {
      page.current?.injectJavaScript(`${decision.run}; true;`);
      return true;
    }
    // Stop a URL that the web view is already loading.
    if (phase !== 'before') {
      page.current?.stopLoading();
    }
    if (decision === 'outside') {
      openOutside(url);
    } else if (decision === 'done') {
      isDone.current = true;
      onDone(url);
    }
    return false;
  };

  /** Called before the web view loads a URL. Returns whether it may load the URL. */
  const mayLoad = (url: string, isIframe: boolean) => {
    // Ignore the URLs of iframes, except those that open a bank's app.
    if (isIframe && getDecision(decide, url, 'before') !== 'outside') {
      return true;
    }
    return handleNavigation(url, 'before');
  };

  return {handleNavigation, mayLoad, hasRedirected};
};

const EmbeddedPage = (props: OpenedPageProps) => {
  const [attempt, setAttempt] = useState(0);
  const page = useRef<WebPageHandle>(null);
  const {handleNavigation, mayLoad, hasRedirected} = useUrlDecisions(props, page);

  const retry = () => {
    // After a redirect, only the server knows the result, so don't start again.
    if (hasRedirected.current && props.onBroken) {
      props.onBroken();
    } else {
      setAttempt(attempt + 1);
    }
  };

  return (
    <KeyboardRoom style={ApplicationStyles.flex}>
      <WebPage
        key={attempt}
        ref={page as RefObject<never>}
        source={toSource(props)}
        userAgent={props.userAgent}
        originWhitelist={Constants.originWhitelist}
        sharedCookiesEnabled={!deviceConfig.isDetox}
        mixedContentMode="compatibility"
        textZoom={100}
        allowsInlineMediaPlayback
        setSupportMultipleWindows={false}
        onShouldStartLoadWithRequest={({url, isTopFrame}) => mayLoad(url, isTopFrame === false)}
        onNavigationStateChange={({url, loading}) =>
          void handleNavigation(url, loading ? 'loading' : 'loaded')
        }
        onMessage={({nativeEvent}) => props.onMessage?.(nativeEvent.data, nativeEvent.url)}
        startInLoadingState
        renderLoading={() => <Loader style={StyleSheet.absoluteFill} />}
        renderError={() => <RetryButton onPress={retry} />}
        // Retry if the OS has ended the web view, for example to free memory while the user looked
        // up a code in another app.
        onContentProcessDidTerminate={retry}
        onRenderProcessGone={retry}
        testID="foreignPage"
      />
    </KeyboardRoom>
  );
};

/**
 * Page of another company, such as a bank or a social network. Phones show the page in a web view
 * and follow its navigation. Browsers don't allow that, so `ExternalPage.web.tsx` opens the page in
 * another tab. On phones, the page opens outside the app if `decide` returns `outside` for it.
 */
export const ExternalPage = (props: ExternalPageProps) => {
  const {address, decide} = props;
  if (!address) {
    return <Loader style={StyleSheet.absoluteFill} />;
  }
  return getDecision(decide, address, 'before') === 'outside' ? (
    <PageOutside {...props} address={address} />
  ) : (
    <EmbeddedPage {...props} address={address} />
  );
};
