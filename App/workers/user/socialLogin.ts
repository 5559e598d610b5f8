import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {SocialUser} from 'App/api/records/user';
import {getFormErrors} from 'App/helpers/server/errors';
import {socialNetworkConstSelector} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';
import {enter, tellMindbox} from './session';

type Provider = Parameters<Api['getUserFromSocialNW']>[0];

/** Each provider wraps the user in its own way. */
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

/** Asks the provider who has signed in there. */
export function* getUserFromSocialNW(
  api: Api,
  {socialNWKey, token, email, userUid}: ReturnType<typeof userActions.socialUserRequest>,
) {
  const response = yield* call(api.getUserFromSocialNW, socialNWKey as Provider, token, userUid);
  const profile = response.ok ? getProfile(socialNWKey, response.data, email) : undefined;
  yield* put(profile ? userActions.socialUserSuccess(profile) : userActions.socialUserFailure());
}

/** Signs in whom a provider vouches for, or says that there is no account for them yet. */
export function* loginWithSocialNW(
  api: Api,
  {sourceId, user, onSuccess, onFailure}: ReturnType<typeof userActions.socialNWLoginRequest>,
) {
  const response = yield* call(api.loginWithSocialNW, sourceId, user);
  const provider = yield* select(socialNetworkConstSelector, sourceId);
  if (response.ok) {
    if (yield* enter()) {
      IvuAnalytics.authorization('auth-success', provider);
      onSuccess?.({hasAccount: true});
    } else {
      onFailure?.({});
    }
    yield* tellMindbox(api.mindboxAuth, response.data?.user_id);
  } else if (response.status === 401) {
    if (response.data?.phone) {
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
