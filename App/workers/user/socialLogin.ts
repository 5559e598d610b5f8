import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {SocialUser} from 'App/api/records/user';
import {AppConfig} from 'App/config/AppConfig';
import {getFormErrors} from 'App/helpers/server/errors';
import {getSignInMethod} from 'App/helpers/user/providers';
import {cookies} from 'App/platform/cookies';
import {serverUrlSelector} from 'App/store/settings';
import {socialNetworkConstSelector} from 'App/store/stuff';
import {selectUserID, userActions} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';
import {enter, notifyMindbox} from './session';

type Provider = Parameters<Api['getUserFromSocialNW']>[0];

/**
 * Reads the user's profile from the response of a provider: a social network or another service
 * that users can sign in with. Each provider has its own format.
 */
const getProfile = (provider: string, answer: unknown, email?: string): SocialUser | undefined => {
  const data = (answer ?? {}) as {error?: unknown; response?: SocialUser[]};
  if (data.error) {
    return undefined;
  }
  if (provider === 'vk') {
    return data.response && {...data.response[0], email};
  }
  return Array.isArray(answer) ? answer[0] : (data as SocialUser);
};

export function* getUserFromSocialNW(
  api: Api,
  {
    socialNWKey,
    token,
    email,
    userUid,
    onSuccess,
    onFailure,
  }: ReturnType<typeof userActions.socialUserRequest>,
) {
  const response = yield* call(api.getUserFromSocialNW, socialNWKey as Provider, token, userUid);
  const profile = response.ok ? getProfile(socialNWKey, response.data, email) : undefined;
  if (profile) {
    yield* put(userActions.socialUserSuccess(profile));
    onSuccess?.(profile);
  } else {
    yield* put(userActions.socialUserFailure());
    onFailure?.(getFormErrors(response));
  }
}

/**
 * Loads the user after a sign-in at a provider. If the provider is the bank, also loads the user's
 * credit limit.
 */
function* enterFrom(provider?: string) {
  if (provider === 'sberid') {
    // `acceptUser` loads the credit limit only if the profile has this type.
    yield* put(userActions.socialUserSuccess({type: 'sber'}));
  }
  const isIn = yield* enter();
  if (!isIn) {
    yield* put(userActions.clearSocialUser());
  }
  return isIn;
}

/**
 * Signs in with an account at a provider. Calls `onSuccess` with `hasAccount: false` if the user
 * has no account in this shop yet.
 */
export function* loginWithSocialNW(
  api: Api,
  {sourceId, user, onSuccess, onFailure}: ReturnType<typeof userActions.socialNWLoginRequest>,
) {
  const response = yield* call(api.loginWithSocialNW, sourceId, user);
  const provider = yield* select(socialNetworkConstSelector, sourceId);
  if (response.ok) {
    if (yield* enterFrom(provider)) {
      IvuAnalytics.authorization('auth-success', getSignInMethod(provider));
      onSuccess?.({hasAccount: true});
    } else {
      onFailure?.({});
    }
    yield* notifyMindbox(api.mindboxAuth, response.data?.user_id);
  } else if (response.status === 401) {
    // The user has no account in this shop yet. The sign-up form is prefilled with their profile
    // from the provider. Replace a profile that has already loaded only if the new one contains a
    // phone number.
    if (response.data && (response.data.phone || !user)) {
      yield* put(userActions.socialUserSuccess(response.data));
    }
    onSuccess?.({hasAccount: false});
  } else {
    if (provider) {
      IvuAnalytics.authorization('auth-fail', provider);
    }
    onFailure?.(getFormErrors(response));
  }
}

/**
 * Replaces the session cookie and deletes all others except the analytics id, because they may
 * belong to another user.
 */
const replaceSession = async (serverUrl: string, value: string) => {
  const {ivu} = await cookies.get(AppConfig.ivuApiUrl);
  await cookies.clear();
  if (ivu?.value) {
    await cookies.set(AppConfig.ivuApiUrl, {name: 'ivu', value: ivu.value});
  }
  await cookies.set(serverUrl, {name: AppConfig.idenitityCookie, value});
};

/**
 * Whether the website has signed in a new user, or now knows the current user's account at the
 * bank.
 */
function* hasNewSignIn(api: Api) {
  const {ok, data} = yield* call(api.getUser);
  const user = ok ? data?.items?.[0] : undefined;
  return !!user && (!!user.sberbank_auth || !(yield* select(selectUserID)));
}

/**
 * Continues a session that the website has opened on a web page. In browsers, the app shares the
 * session with that page, so there is no cookie to copy. On phones, `identity` is the value of the
 * session cookie.
 */
export function* takeWebSession(
  api: Api,
  {clientId, identity, onSuccess, onFailure}: ReturnType<typeof userActions.webSessionRequest>,
) {
  if (identity) {
    yield* call(replaceSession, yield* select(serverUrlSelector), identity);
  } else if (!(yield* hasNewSignIn(api))) {
    onFailure?.({});
    return;
  }
  yield* put(userActions.clearSocialUser());
  if (yield* enterFrom(clientId)) {
    IvuAnalytics.authorization('auth-success', getSignInMethod(clientId));
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors());
  }
}
