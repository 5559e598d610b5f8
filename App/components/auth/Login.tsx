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
   * Set if no login screen is underneath this page. The page then closes itself after the sign-in.
   * Otherwise, the login screen closes this page.
   */
  isStandalone?: boolean;
  /** With `isStandalone`, called after the sign-in if the account is linked to Sberbank. */
  onSuccessSberAuth?: () => void;
};

const POST_COOKIES = 'window.ReactNativeWebView.postMessage(document.cookie)';
const NOT_LINKED = 'Этот профиль не связан с вашим аккаунтом';

/** Picks the profile fields that the server accepts, because some providers send more. */
const toSourceUser = (clientId: Provider, profile: SocialUser): SocialUser => {
  if (clientId !== 'mailru' && clientId !== 'odnoklassniki') {
    return profile;
  }
  const {uid, id, email, first_name, last_name} = profile;
  return {id: uid || id, email, first_name, last_name};
};

/**
 * Web page on which the user signs in at a provider. The URLs to which the page redirects show
 * whether the sign-in has succeeded.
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

  /**
   * Called after the sign-in. `hasAccount`: whether the provider's profile belongs to an account.
   */
  const handleResult = (hasAccount: boolean) => {
    if (hasAccount) {
      // Close this page only if it is standalone. Otherwise, the login screen underneath closes
      // this page.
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

  /** Called for each URL that the page visits. Recognises the next step of the sign-in. */
  const decide = (visitedUrl: string, phase: LoadPhase): NavigationDecision => {
    if (phase === 'before' || hasFoundSession.current) {
      return 'stay';
    }
    const step = getOAuthStep(clientId, visitedUrl, {isLoading: phase === 'loading'});
    if (step?.type === 'read session') {
      // `receiveCookies` gets the cookies that this script posts.
      return phase === 'loaded' ? {run: POST_COOKIES} : 'stay';
    }
    // `ExternalPage` reacts to `done` by calling `runStep`, which carries out the step.
    return step ? 'done' : 'stay';
  };

  /** Carries out the last step on the page: signs the user in, or closes the page. */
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

  const receiveCookies = (cookies: string, visitedUrl: string) => {
    const identity = findSession(cookies, visitedUrl);
    if (identity && !hasFoundSession.current) {
      hasFoundSession.current = true;
      setIsBusy(true);
      const reply = getReply<void>(() => handleResult(true), navigation.goBack);
      dispatch(userActions.webSessionRequest({clientId, identity, ...reply}));
    }
  };

  /**
   * Asks the server whether the user has signed in on the website. In browsers, that sign-in also
   * applies to the app, because both share a session.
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
        onMessage={receiveCookies}
        onReturn={checkSession}
        onCancel={navigation.goBack}
      />
      {isBusy && <Loader style={StyleSheet.absoluteFill} />}
    </>
  );
};
