import type {SocialUser} from 'App/api/records/user';
import {
  ExternalPage,
  type LoadPhase,
  type NavigationDecision,
} from 'App/components/externalPage/ExternalPage';
import {Loader} from 'App/components/ui/loading/Loader';
import {userAgent} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {Provider} from 'App/helpers/user/providers';
import {serverUrlSelector} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {selectUser, userActions} from 'App/store/user';
import {useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {findSession, getOAuthStep} from './oauthSteps';
import {getProviderPage} from './providerPage';
import {useSocialLogin, useSocialSignUp} from './useSocialLogin';

type LoginProps = {
  clientId: Provider;
  /**
   * Path on the website that starts the sign-in. Without a path, the sign-in starts on the
   * provider's own page.
   */
  url?: string;
  /** Headers for the request to `url`. */
  webViewHeaders?: Record<string, string>;
  /**
   * Set if no login screen is underneath. Otherwise, that screen closes this page after the
   * sign-in.
   */
  isStandalone?: boolean;
  /** With `isStandalone`, called after the sign-in if the account is linked to Sberbank. */
  onSuccessSberAuth?: () => void;
};

const POST_COOKIES = 'window.ReactNativeWebView.postMessage(document.cookie)';
const NOT_LINKED = 'Этот профиль не связан с вашим аккаунтом';

/** Picks the fields that the shop accepts. Some providers send more. */
const toSourceUser = (clientId: Provider, profile: SocialUser): SocialUser => {
  if (clientId !== 'mailru' && clientId !== 'odnoklassniki') {
    return profile;
  }
  const {uid, id, email, first_name, last_name} = profile;
  return {id: uid || id, email, first_name, last_name};
};

/**
 * Web pages on which the user signs in at a provider. The URLs they redirect to show the result.
 */
export const Login = ({
  clientId,
  url,
  isStandalone = false,
  onSuccessSberAuth,
  ...props
}: LoginProps) => {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const serverUrl = useAppSelector(serverUrlSelector);
  const user = useAppSelector(selectUser);
  const [wasSignedIn] = useState(!!user);
  const [address] = useState(() => getProviderPage({clientId, serverUrl, path: url}));
  const [hasEnded, setHasEnded] = useState(false);
  const hasFoundSession = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const openSignUp = useSocialSignUp();
  const {isBusy, setIsBusy, getReply, login} = useSocialLogin();

  useEffect(() => () => clearTimeout(timer.current), []);

  const closePage = useEffectEvent(() => {
    navigation.goBack();
    if (user?.sberbank_auth) {
      onSuccessSberAuth?.();
    }
  });
  // Close the page after the next render, when `user` is the user who has just signed in.
  useEffect(() => {
    if (hasEnded) {
      closePage();
    }
  }, [hasEnded]);

  const handleResult = (hasAccount: boolean) => {
    if (hasAccount) {
      // Unless this page is standalone, the login screen underneath closes it.
      setHasEnded(isStandalone);
      return;
    }
    navigation.goBack();
    if (wasSignedIn) {
      dispatch(stuffActions.showSnackbar({message: NOT_LINKED}));
    } else {
      openSignUp(clientId);
    }
  };
  const signIn = (profile: SocialUser | null) =>
    login(clientId, profile, handleResult, navigation.goBack);

  const decide = (visitedUrl: string, phase: LoadPhase): NavigationDecision => {
    const isIgnored = phase === 'before' || hasFoundSession.current;
    const step = isIgnored
      ? undefined
      : getOAuthStep(clientId, visitedUrl, {isLoading: phase === 'loading'});
    if (step?.type === 'read session') {
      return phase === 'loaded' ? {run: POST_COOKIES} : 'stay';
    }
    // After `done`, `runStep` carries out the step.
    return step ? 'done' : 'stay';
  };

  const runStep = (visitedUrl: string) => {
    const step = getOAuthStep(clientId, visitedUrl);
    if (step?.type === 'enter') {
      timer.current = setTimeout(() => signIn(null), step.delay ?? 0);
    } else if (step?.type === 'identify') {
      const {token, email, userUid} = step;
      const reply = getReply<SocialUser>(
        profile => signIn(toSourceUser(clientId, profile)),
        navigation.goBack,
      );
      setIsBusy(true);
      dispatch(
        userActions.socialUserRequest({socialNWKey: clientId, token, email, userUid, ...reply}),
      );
    } else {
      navigation.goBack();
    }
  };

  const receive = (text: string, visitedUrl: string) => {
    const identity = findSession(text, visitedUrl);
    if (identity && !hasFoundSession.current) {
      hasFoundSession.current = true;
      setIsBusy(true);
      const reply = getReply<void>(() => handleResult(true), navigation.goBack);
      dispatch(userActions.webSessionRequest({clientId, identity, ...reply}));
    }
  };

  /**
   * Checks whether the user has signed in on the website. In browsers, the website's tab shares its
   * session with the app.
   */
  const checkSession = () => {
    const reply = getReply<void>(() => handleResult(true));
    dispatch(userActions.webSessionRequest({clientId, ...reply}));
  };

  return (
    <>
      <ExternalPage
        address={address}
        headers={url ? props.webViewHeaders : undefined}
        name="Страница входа"
        userAgent={userAgent.web}
        decide={decide}
        onDone={runStep}
        onMessage={receive}
        onReturn={checkSession}
        onCancel={navigation.goBack}
      />
      {isBusy && <Loader style={StyleSheet.absoluteFill} />}
    </>
  );
};
