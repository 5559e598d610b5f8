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

/** `decide` is called before a URL loads, while it loads, and after it has loaded. */
export type LoadPhase = 'before' | 'loading' | 'loaded';

/**
 * `outside`: open the URL in another app or in the browser. `done`: call `onDone` and ignore later
 * navigation. `run`: run this script in the page.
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
   * Overrides the phone's own user agent. Banks need the phone's own to offer their apps for it.
   */
  userAgent?: string;
  /** Decides what to do with a URL that the page redirects or links to. */
  decide: (address: string, moment: LoadPhase) => NavigationDecision;
  onDone: (address: string) => void;
  /** Called with a message that a script has posted, and the URL of its page. */
  onMessage?: (text: string, address: string) => void;
  /**
   * Called when the user returns from a page outside the app, finished or not. Ask the server for
   * the result.
   */
  onReturn?: () => void;
  /**
   * Called if the user retries after the page has failed and had already redirected. Only the
   * server knows the result then. Without this callback, the page reloads from the start.
   */
  onBroken?: () => void;
  /** Title of the page, such as "Оплата". The notice adds "открыта в другой вкладке". */
  name: string;
  onCancel: () => void;
};

const toSource = ({address: uri = '', fields, headers}: ExternalPageProps) => {
  const allHeaders = {...webViewHeaders, ...headers};
  if (!fields) {
    return {uri, headers: allHeaders};
  }
  const body = Object.entries(fields)
    .map(pair => pair.map(text => encodeURIComponent(String(text))).join('='))
    .join('&');
  const type = {'Content-Type': 'application/x-www-form-urlencoded'};
  return {uri, method: 'POST', body, headers: {...allHeaders, ...type}};
};

/**
 * Page of another company, such as a bank or a social network. Phones show it in a web view and
 * follow its navigation. Browsers can't, so `ExternalPage.web.tsx` opens it in another tab.
 */
export const ExternalPage = (props: ExternalPageProps) => {
  const {address, decide, onMessage, onReturn} = props;
  const [attempt, setAttempt] = useState(0);
  const page = useRef<WebPageHandle>(null);
  const isOver = useRef(false);
  const hasLedOn = useRef(false);

  const judgeAll = (visited: string, moment: LoadPhase) =>
    isWebPage(visited) ? decide(visited, moment) : 'outside';
  const isAway = !!address && judgeAll(address, 'before') === 'outside';

  useEffect(() => {
    if (isAway) {
      openOutside(address);
    }
  }, [isAway, address]);
  useOnForeground(() => {
    if (isAway) {
      onReturn?.();
    }
  });

  /** Returns whether the page may load the URL. */
  const follow = (visited: string, moment: LoadPhase): boolean => {
    if (moment === 'before') {
      reportVisit(visited);
    }
    hasLedOn.current ||= visited !== address;
    const verdict = isOver.current ? undefined : judgeAll(visited, moment);
    if (typeof verdict === 'object') {
      page.current?.injectJavaScript(`${verdict.run}; true;`);
    }
    if (typeof verdict === 'object' || verdict === 'stay') {
      return true;
    }
    if (moment !== 'before') {
      page.current?.stopLoading();
    }
    if (verdict === 'outside') {
      openOutside(visited);
    } else if (verdict === 'done') {
      isOver.current = true;
      props.onDone(visited);
    }
    return false;
  };

  const retry = () => {
    if (hasLedOn.current && props.onBroken) {
      props.onBroken();
    } else {
      setAttempt(attempt + 1);
    }
  };

  if (!address) {
    return <Loader style={StyleSheet.absoluteFill} />;
  }
  if (isAway) {
    return (
      <ExternalPageNotice
        title={`${props.name} открыта вне\u00a0приложения`}
        onOpen={() => openOutside(address)}
        onCancel={props.onCancel}
      />
    );
  }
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
        // Ignore the URLs of iframes, except those that open a bank's app.
        onShouldStartLoadWithRequest={({url, isTopFrame}) =>
          (isTopFrame === false && judgeAll(url, 'before') !== 'outside') || follow(url, 'before')
        }
        onNavigationStateChange={({url, loading}) =>
          void follow(url, loading ? 'loading' : 'loaded')
        }
        onMessage={({nativeEvent}) => onMessage?.(nativeEvent.data, nativeEvent.url)}
        startInLoadingState
        renderLoading={() => <Loader style={StyleSheet.absoluteFill} />}
        renderError={() => <RetryButton onPress={retry} />}
        // The OS may have ended the web view to free memory while the user looked up a code in
        // another app.
        onContentProcessDidTerminate={retry}
        onRenderProcessGone={retry}
        testID="foreignPage"
      />
    </KeyboardRoom>
  );
};
