import type {SocialUser} from 'App/api/records/user';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {AppConfig, userAgent, webViewHeaders} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {DebugConfig} from 'App/config/DebugConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {isOwnAddress} from 'App/helpers/navigation/links';
import type {Provider} from 'App/helpers/user/providers';
import {WebPage, type WebPageHandle} from 'App/platform/WebPage';
import {serverUrlSelector} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {selectUser, userActions} from 'App/store/user';
import {useNavigation} from '@react-navigation/native';
import {type RefObject, useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {findCookie, getOAuthStep} from './oauthSteps';
import {SampleProvider} from './SampleProvider';
import {useSocialLogin, useSocialSignUp} from './useSocialLogin';

type LoginProps = {
  clientId: Provider;
  /** The path on the site that starts the sign-in, where the site does it. */
  url?: string;
  /** For that first request to the site. */
  webViewHeaders?: Record<string, string>;
  /** A buyer who had signed in before has shown who he is at the bank. */
  onSuccessSberAuth?: () => void;
};

const TELL_COOKIES = 'window.ReactNativeWebView.postMessage(document.cookie); true;';
const NOT_LINKED = 'Этот профиль не связан с вашим аккаунтом';

/** Some providers send more than the shop takes. */
const toSourceUser = (clientId: Provider, profile: SocialUser): SocialUser => {
  if (clientId !== 'mailru' && clientId !== 'odnoklassniki') {
    return profile;
  }
  const {uid, id, email, first_name, last_name} = profile;
  return {id: uid || id, email, first_name, last_name};
};

const getStart = (clientId: Provider, serverUrl: string, path?: string) => {
  if (path) {
    return `${serverUrl}/${path.replace(/^\/+/, '')}`;
  }
  const client = AppConfig.authClients[clientId];
  return 'url' in client ? String(client.url) : serverUrl;
};

const {useFixtures: isSampleShop} = DebugConfig;

/**
 * The pages on which somebody signs in at a provider. The addresses that they lead to say how it went;
 * the first that decides something is the last that counts.
 */
export const Login = ({clientId, url, onSuccessSberAuth, ...props}: LoginProps) => {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const serverUrl = useAppSelector(serverUrlSelector);
  const user = useAppSelector(selectUser);
  const [wasSignedIn] = useState(!!user);
  const [isLinked, setIsLinked] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const page = useRef<WebPageHandle>(null);
  const isDecided = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const openSignUp = useSocialSignUp();
  const {isBusy, setIsBusy, getReply, login} = useSocialLogin();

  useEffect(() => () => clearTimeout(timer.current), []);

  // A guest's login page closes this one with itself.
  const finish = useEffectEvent(() => {
    navigation.goBack();
    if (user?.sberbank_auth) {
      onSuccessSberAuth?.();
    }
  });
  useEffect(() => {
    if (isLinked) {
      finish();
    }
  }, [isLinked]);

  const end = (hasAccount: boolean) => {
    if (hasAccount) {
      setIsLinked(wasSignedIn);
      return;
    }
    navigation.goBack();
    if (wasSignedIn) {
      dispatch(stuffActions.showSnackbar({message: NOT_LINKED}));
    } else {
      openSignUp(clientId);
    }
  };
  const enter = (profile: SocialUser | null) => login(clientId, profile, end, navigation.goBack);

  const follow = (address: string, isLoading: boolean) => {
    const step = isDecided.current ? undefined : getOAuthStep(clientId, address, isLoading);
    if (step?.type === 'read session') {
      page.current?.injectJavaScript(TELL_COOKIES);
      return;
    }
    isDecided.current = isDecided.current || !!step;
    if (step?.type === 'give up') {
      navigation.goBack();
    } else if (step?.type === 'enter') {
      page.current?.stopLoading();
      timer.current = setTimeout(() => enter(null), step.delay ?? 0);
    } else if (step) {
      const {token, email, userUid} = step;
      const reply = getReply<SocialUser>(
        profile => enter(toSourceUser(clientId, profile)),
        navigation.goBack,
      );
      setIsBusy(true);
      dispatch(
        userActions.socialUserRequest({socialNWKey: clientId, token, email, userUid, ...reply}),
      );
    }
  };

  const receive = (text: string, address: string) => {
    const identity = isOwnAddress(address) && findCookie(text, AppConfig.idenitityCookie);
    if (identity && !isDecided.current) {
      isDecided.current = true;
      setIsBusy(true);
      const reply = getReply<void>(() => end(true), navigation.goBack);
      dispatch(userActions.webSessionRequest({clientId, identity, ...reply}));
    }
  };

  return (
    <>
      {isSampleShop ? (
        <SampleProvider clientId={clientId} onVisit={address => follow(address, false)} />
      ) : (
        <WebPage
          key={attempt}
          ref={page as RefObject<never>}
          source={{
            uri: getStart(clientId, serverUrl, url),
            headers: {...webViewHeaders, ...(url && props.webViewHeaders)},
          }}
          userAgent={userAgent.web}
          originWhitelist={Constants.originWhitelist}
          sharedCookiesEnabled={!deviceConfig.isDetox}
          mixedContentMode="compatibility"
          textZoom={100}
          allowsInlineMediaPlayback
          onNavigationStateChange={({url: address, loading}) => follow(address, loading)}
          onMessage={({nativeEvent}) => receive(nativeEvent.data, nativeEvent.url)}
          startInLoadingState
          renderLoading={() => <Loader style={StyleSheet.absoluteFill} />}
          renderError={() => <RetryButton onPress={() => setAttempt(attempt + 1)} />}
          testID="socialLoginPage"
        />
      )}
      {isBusy && <Loader style={StyleSheet.absoluteFill} />}
    </>
  );
};
