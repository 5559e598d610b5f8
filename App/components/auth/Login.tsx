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
import {findSession, getOAuthStep, type OAuthStep} from './oauthSteps';
import {getProviderUrl} from './providerPage';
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

type TokenStep = Extract<OAuthStep, {type: 'identify'}>;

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
 * Returns a function that closes the page after the next render. Before that, `user` doesn't show
 * yet whether the account is linked to Sberbank.
 */
const useCloseAfterSignIn = (onSuccessSberAuth?: () => void) => {
  const navigation = useNavigation();
  const user = useAppSelector(selectUser);
  const [isSignedIn, setIsSignedIn] = useState(false);
  const closePage = useEffectEvent(() => {
    navigation.goBack();
    if (user?.sberbank_auth) {
      onSuccessSberAuth?.();
    }
  });
  useEffect(() => {
    if (isSignedIn) {
      closePage();
    }
  }, [isSignedIn]);
  return () => setIsSignedIn(true);
};

/**
 * Returns functions that sign the user in to the app after the provider has identified them. If a
 * guest has no account yet, the sign-up form opens.
 */
const useSignIn = ({clientId, isStandalone, onSuccessSberAuth}: LoginProps) => {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const user = useAppSelector(selectUser);
  const [wasSignedIn] = useState(!!user);
  const openSignUp = useSocialSignUp();
  const {isBusy, setIsBusy, getReply, login} = useSocialLogin();
  const closeAfterSignIn = useCloseAfterSignIn(onSuccessSberAuth);

  const onSignedIn = () => {
    // Close this page only if it is standalone. Otherwise, the login screen underneath closes it.
    if (isStandalone) {
      closeAfterSignIn();
    }
  };
  const onMissingAccount = () => {
    navigation.goBack();
    if (wasSignedIn) {
      dispatch(stuffActions.showSnackbar({message: NOT_LINKED}));
    } else {
      openSignUp(clientId);
    }
  };
  const onFailure = () => navigation.goBack();
  /** Without a `profile`, signs in the user whom the website has already identified. */
  const signIn = (profile: SocialUser | null = null) =>
    login(
      clientId,
      profile,
      hasAccount => (hasAccount ? onSignedIn() : onMissingAccount()),
      onFailure,
    );

  return {
    isBusy,
    signIn,
    signInWithToken: ({token, email, userUid}: TokenStep) => {
      const onProfile = (profile: SocialUser) => signIn(toSourceUser(clientId, profile));
      const reply = getReply(onProfile, onFailure);
      setIsBusy(true);
      dispatch(
        userActions.socialUserRequest({socialNWKey: clientId, token, email, userUid, ...reply}),
      );
    },
    /** `identity` is the id of a session on the website. */
    signInWithSession: (identity: string) => {
      setIsBusy(true);
      const reply = getReply<void>(onSignedIn, onFailure);
      dispatch(userActions.webSessionRequest({clientId, identity, ...reply}));
    },
    /**
     * Asks the server whether the user has signed in on the website. In browsers, that sign-in also
     * applies to the app, because both share a session.
     */
    checkSession: () => {
      // Don't pass `onFailure`, because it closes this page. The page has to stay open for users
      // who haven't signed in yet.
      const reply = getReply<void>(onSignedIn);
      dispatch(userActions.webSessionRequest({clientId, ...reply}));
    },
  };
};

/**
 * Web page on which the user signs in at a provider. The URLs to which the page redirects show
 * whether the sign-in has succeeded.
 */
export const Login = (props: LoginProps) => {
  const {clientId, url} = props;
  const navigation = useNavigation();
  const serverUrl = useAppSelector(serverUrlSelector);
  const [address] = useState(() => getProviderUrl({clientId, serverUrl, path: url}));
  const hasFoundSession = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const {isBusy, signIn, signInWithToken, signInWithSession, checkSession} = useSignIn(props);

  useEffect(() => () => clearTimeout(timer.current), []);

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

  const runStep = (visitedUrl: string) => {
    const step = getOAuthStep(clientId, visitedUrl);
    if (step?.type === 'enter') {
      timer.current = setTimeout(() => signIn(), step.delay ?? 0);
    } else if (step?.type === 'identify') {
      signInWithToken(step);
    } else {
      navigation.goBack();
    }
  };

  const receiveCookies = (cookies: string, visitedUrl: string) => {
    const identity = findSession(cookies, visitedUrl);
    if (identity && !hasFoundSession.current) {
      hasFoundSession.current = true;
      signInWithSession(identity);
    }
  };

  return (
    <>
      <ExternalPage
        address={address}
        // The headers are for the website, not for the provider's own page.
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
