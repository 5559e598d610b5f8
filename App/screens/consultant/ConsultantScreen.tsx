import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useBottomInset} from 'App/helpers/hooks/useBottomInset';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {isOwnUrl, isWebPage} from 'App/helpers/navigation/links';
import {getUserDataScript} from 'App/helpers/user/userDataScript';
import type {ScreenProps} from 'App/navigation/screen';
import {requestCameraPermission} from 'App/platform/cameraPermission';
import {KeyboardRoom} from 'App/platform/keyboard';
import {openOutside} from 'App/platform/openOutside';
import {WebPage, type WebPageHandle, type WebPageProps} from 'App/platform/WebPage';
import {serverUrlSelector} from 'App/store/settings';
import {selectUser} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type RefObject, useEffect, useRef, useState} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import {getChatPageSource} from './chatPage';

type PageState = Parameters<NonNullable<WebPageProps['onNavigationStateChange']>>[0];

/** The chat page uses its narrow layout only for this browser. */
const USER_AGENT =
  'Mozilla/5.0 (Linux; U; Android 2.3.6; en-us; Nexus S Build/GRK39F) AppleWebKit/533.1 (KHTML, like Gecko) Version/4.0 Mobile Safari/533.1';

/** The chat page opens one of these addresses when the chat has ended. */
const HOME_PAGES: readonly string[] = [`${Constants.domainNameMobile}/`, `${AppConfig.baseUrl}/`];

/** Variable in which the chat page stores its error. */
const FAILURE = 'liveTexErr';
const FAILURE_SCRIPT = `
  if (window.${FAILURE} !== undefined) {
    window.ReactNativeWebView.postMessage(JSON.stringify({${FAILURE}: window.${FAILURE}}));
  }
  true;`;

const containsFailure = (text: string): boolean => {
  try {
    return FAILURE in Object(JSON.parse(text));
  } catch {
    return false;
  }
};

/**
 * Whether a link may load in the chat's web view. Links to other sites and apps open outside,
 * because pages in this web view may use the camera and the microphone.
 */
const staysInChat = (url: string): boolean => {
  const isForeign = !isWebPage(url) || (/^https?:/i.test(url) && !isOwnUrl(url));
  if (isForeign) {
    openOutside(url);
  }
  return !isForeign;
};

/**
 * Returns a handler for the addresses that the chat page opens. When the chat has ended, it closes
 * the screen. Until then, it passes the user's data to the page and checks the chat for a failure.
 */
const useChatNavigation = (
  page: RefObject<WebPageHandle | null>,
  navigation: ScreenProps<'Consultant'>['navigation'],
) => {
  const user = useAppSelector(selectUser);
  const hasEnded = useRef(false);

  const close = () => {
    if (!hasEnded.current) {
      hasEnded.current = true;
      page.current?.stopLoading();
      navigation.goBack();
    }
  };

  return ({url}: PageState) => {
    if (HOME_PAGES.includes(url)) {
      close();
      return;
    }
    const userData = getUserDataScript(user, url);
    if (userData) {
      page.current?.injectJavaScript(userData);
    }
    // Ask the page whether the chat has failed. `onMessage` receives the answer.
    page.current?.injectJavaScript(FAILURE_SCRIPT);
  };
};

/** Chat with customer support, on a page of the website. */
const ConsultantScreen = ({navigation}: ScreenProps<'Consultant'>) => {
  const serverUrl = useAppSelector(serverUrlSelector);
  const isDarkMode = useIsDarkMode();
  const bottom = useBottomInset();
  const page = useRef<WebPageHandle>(null);
  const handleNavigation = useChatNavigation(page, navigation);
  const [attempt, setAttempt] = useState(0);
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    // On Android, the chat page can only take photos if the app already has the camera permission.
    if (Platform.OS === 'android') {
      requestCameraPermission();
    }
  }, []);

  const retry = () => {
    setHasFailed(false);
    setAttempt(attempt + 1);
  };

  return hasFailed ? (
    <RetryButton onPress={retry} />
  ) : (
    // Set the padding on a separate view, because `KeyboardRoom` sets its own padding.
    <View style={[styles.page, {paddingBottom: bottom}]}>
      <KeyboardRoom style={ApplicationStyles.flex}>
        <WebPage
          key={attempt}
          ref={page as RefObject<never>}
          source={getChatPageSource({serverUrl, isDarkMode})}
          userAgent={USER_AGENT}
          textZoom={100}
          showsHorizontalScrollIndicator={false}
          mediaCapturePermissionGrantType="prompt"
          originWhitelist={Constants.originWhitelist}
          // Frames of the chat page may load any web page.
          onShouldStartLoadWithRequest={({url, isTopFrame}) =>
            (isTopFrame === false && isWebPage(url)) || staysInChat(url)
          }
          onNavigationStateChange={handleNavigation}
          onMessage={({nativeEvent: {data, url}}) => {
            if (isOwnUrl(url) && containsFailure(data)) {
              page.current?.stopLoading();
              setHasFailed(true);
            }
          }}
          startInLoadingState
          renderLoading={() => <Loader style={StyleSheet.absoluteFill} />}
          renderError={() => <RetryButton onPress={retry} />}
          accessibilityLabel="Чат с консультантом"
          testID="consultantPage"
        />
      </KeyboardRoom>
    </View>
  );
};

export default ConsultantScreen;

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: 'white'}});
