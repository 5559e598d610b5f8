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

/** An address is judged before it loads, while it does, and when it has. */
export type LoadPhase = 'before' | 'loading' | 'loaded';

/** `outside`: another app, or the browser, takes it. `done`: the page has served, and nothing more of it counts. */
export type NavigationDecision = 'stay' | 'outside' | 'done' | {run: string};

export type ExternalPageProps = {
  /** Nothing as long as the server hasn't named it. */
  address?: string;
  /** What the page is sent as a form. */
  fields?: Record<string, unknown>;
  /** For the first request. */
  headers?: Record<string, string>;
  /** Instead of the phone's own, by which a bank sees whose apps it can offer. */
  userAgent?: string;
  /** What an address means that the page leads to; a script to `run` may ask the page for more. */
  decide: (address: string, moment: LoadPhase) => NavigationDecision;
  onDone: (address: string) => void;
  /** What a script has posted, and on which page. */
  onMessage?: (text: string, address: string) => void;
  /** The buyer is back from a page outside the app, done or not: ask the server. */
  onReturn?: () => void;
  /** The page broke off after it had led on: what came of it, only the server knows. Without this it begins anew. */
  onBroken?: () => void;
  /** "Оплата": while the page is outside, it "открыта в другой вкладке". */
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
 * A page of somebody else on the buyer's way: a bank, a social network. Phones show it in the app and
 * follow where it leads; browsers can't, and show it in a tab of its own.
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

  /** Answers whether the page may go there. */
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
        // A frame in the page ends nothing, but may lead to a bank's app.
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
        // The system may have ended the page for want of memory while the buyer looked for a code.
        onContentProcessDidTerminate={retry}
        onRenderProcessGone={retry}
        testID="foreignPage"
      />
    </KeyboardRoom>
  );
};
