/*
 * Shows a captcha's HTML in a web view and turns the page's messages into a loading state and a
 * token. The state starts as 'loading', with a loader over the page. A `load` message makes it
 * 'loaded', while an early error or the timeout makes it 'failed', which replaces the web view
 * with a retry button. Retrying returns to 'loading' with a fresh web view.
 */
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {toRecord, toText} from 'App/helpers/server/coerce';
import {WebPage, type WebPageProps} from 'App/platform/WebPage';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {CaptchaMessage} from './captchaPages';

type CaptchaPageProps = {
  html: string;
  onVerify?: (token: string) => void;
};

const LOAD_TIMEOUT = 15000;

const parseMessage = (data: string): CaptchaMessage => {
  try {
    return toRecord(JSON.parse(data));
  } catch {
    // Text that isn't JSON becomes a message without events, so `receive` leaves the state alone.
    return {};
  }
};

/** Lets the captcha load its own frames and pages, but no links to other pages. */
const mayLoad: WebPageProps['onShouldStartLoadWithRequest'] = ({isTopFrame, navigationType}) => {
  // Compares with false, so that a request without frame information is treated as one of the main
  // page and must pass the link check.
  const isInFrame = isTopFrame === false;
  const isLink = navigationType !== 'other';
  return isInFrame || !isLink;
};

export const CaptchaPage = ({html, onVerify}: CaptchaPageProps) => {
  const theme = useTheme();
  const [attempt, setAttempt] = useState(0);
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');

  // The timer exists only in the 'loading' state. Leaving that state clears it, so it can't fail a
  // captcha that has loaded, and a retry starts a new full wait.
  useEffect(() => {
    if (state !== 'loading') {
      return;
    }
    const timer = setTimeout(() => setState('failed'), LOAD_TIMEOUT);
    return () => clearTimeout(timer);
  }, [state]);

  const receive = ({load, error, verify}: CaptchaMessage) => {
    if (load) {
      setState('loaded');
    }
    if (error) {
      // Ignore errors of a loaded captcha, because the captcha shows them itself.
      setState(current => (current === 'loading' ? 'failed' : current));
    }
    const token = toText(verify);
    if (token) {
      onVerify?.(token);
    }
  };
  const retry = () => {
    setState('loading');
    setAttempt(attempt + 1);
  };

  return (
    <View style={[ApplicationStyles.flex, theme.isDarkMode && {backgroundColor: theme.background}]}>
      {state === 'failed' ? (
        <RetryButton onPress={retry} isOnlyStub />
      ) : (
        <WebPage
          key={attempt}
          source={{html, baseUrl: Constants.domainName}}
          originWhitelist={Constants.originWhitelist}
          onMessage={({nativeEvent}) => receive(parseMessage(nativeEvent.data))}
          onShouldStartLoadWithRequest={mayLoad}
          accessibilityLabel="Проверка, что вы не робот"
          bounces={false}
          textZoom={100}
          style={styles.page}
        />
      )}
      {state === 'loading' && <Loader style={styles.loader} />}
    </View>
  );
};

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: 'transparent'},
  loader: {position: 'absolute', top: '30%', alignSelf: 'center'},
});
