import {FirebaseCrashlytics} from 'App/analytics/FirebaseCrashlytics';
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent, setUserId, setUserProperty} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import type {BlockRecord} from 'App/api/records/block';
import type {UserRecord} from 'App/api/records/user';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {getCookie, setEmulatorCookie} from 'App/helpers/cookies';
import {parseErrors} from 'App/helpers/errors';
import {type Cookie, cookies} from 'App/platform/cookies';
import {secureStorage} from 'App/platform/secureStorage';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {cookieParamsSelector, developerActions} from 'App/store/developer';
import {itemStatusActions} from 'App/store/itemStatus';
import {locationActions, selectedCity} from 'App/store/location';
import {serverUrlSelector} from 'App/store/settings';
import {startupActions} from 'App/store/startup';
import {getMindboxUUID, socialNetworkConstSelector, stuffActions} from 'App/store/stuff';
import {
  getCityId,
  getLoginToken,
  ivuUidSelector,
  selectSberbankAuthorize,
  selectUser,
  userActions,
} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {call, put, race, select, take} from 'typed-redux-saga';

type User = typeof userActions;

const LOGIN_KEY = 'user_session';
const ignoreFailure = () => undefined;

/** Keeps the login in the device's own safe. Answers whether it was taken. */
export const storeUser = (username: string, password?: string, userId?: number) =>
  secureStorage.set(LOGIN_KEY, JSON.stringify({username, password, userId}));

/** Removes every cookie but the visitor's id and the city. */
export const clearCookie = async (visitor: string, city?: Cookie) => {
  await cookies.clear().catch(ignoreFailure);
  setEmulatorCookie();
  cookies.set(AppConfig.ivuApiUrl, {name: 'ivu', value: visitor}).catch(ignoreFailure);
  if (city?.value) {
    cookies.set(Constants.domainName, {name: 'city_id', value: city.value}).catch(ignoreFailure);
  }
};

/** Opens an anonymous session, or finds the one that there is. */
export function* getSession(api: Api) {
  const url = deviceConfig.isDetoxTestben
    ? Constants.domainNameTestben
    : yield* select(serverUrlSelector);
  const response = yield* call(api.getSession);
  const segment = response.ok && response.headers?.['tavimart-ab-segment'];
  if (segment) {
    cookies.set(url, {name: 'abSegment', value: segment}).catch(ignoreFailure);
  }
}

export function* getLoginData(api: Api) {
  const response = yield* call(api.getLoginData);
  yield* put(
    response.ok && response.data?.items
      ? userActions.loginDataSuccess(response.data.items)
      : userActions.loginDataFailure(),
  );
}

const isPhone = (entity: string) => !!Number(entity);

/** Phones go out with the country's code, however they were typed. */
const toEntity = (username: string) =>
  (isPhone(username) ? username.replace(/^8/, '7') : username).trim();

const CAPTCHAS = {
  g_recaptcha_response: Constants.captchaType.g,
  yandexCaptchaResponse: Constants.captchaType.y,
};

const findCaptcha = (errors: object) =>
  (Object.keys(CAPTCHAS) as (keyof typeof CAPTCHAS)[]).find(field => field in errors);

/** The form's token expires: a refused one is replaced once. */
function* validateLogin(api: Api, action: ReturnType<User['loginRequest']>) {
  const {username, password, csrf, captcha} = action;
  const entity = toEntity(username);
  const response = yield* call(api.validateLogin, entity, password, csrf, captcha);
  if (response.status !== 400) {
    return response;
  }
  const form = yield* call(api.getLoginData);
  const token = form.ok && getLoginToken((form.data?.items ?? []) as BlockRecord[]);
  return token ? yield* call(api.validateLogin, entity, password, token, captcha) : response;
}

function* tellMindbox(method: Api['mindboxAuth'], userId?: number) {
  const deviceId = yield* select(getMindboxUUID);
  if (deviceId && userId) {
    yield* call(method, deviceId, userId);
  }
}

export function* login(api: Api, action: ReturnType<User['loginRequest']>) {
  const {username} = action;
  const response = yield* call(validateLogin, api, action);
  if (response.ok) {
    const {id, password} = response.data ?? {};
    yield* put(stuffActions.manageCaptcha({type: null, visible: false}));
    yield* put(catalogActions.clearItemsDelivery());
    yield* put(itemStatusActions.clearItemStatusList());
    yield* put(userActions.userRequest(true, true, true, true));
    setUserId(id);
    yield* call(storeUser, username, password, id);
    yield* put(catalogActions.sortListRequest());
    yield* call(tellMindbox, api.mindboxAuth, id);
    yield* put(userActions.getActiveCounterpartyRequest());
    return;
  }

  const errors = parseErrors(response.data);
  const captcha = response.status === 422 && findCaptcha(errors);
  if (captcha) {
    yield* put(
      stuffActions.manageCaptcha({type: CAPTCHAS[captcha], visible: !('entity' in errors)}),
    );
  } else if (response.status !== 403) {
    logEvent('user_login_error', {external: {error: Object.values(errors).join(', ')}});
    const kind = username.includes('@') ? 'email' : isPhone(username) ? 'phone' : 'undefined';
    IvuAnalytics.authorization('auth-fail', kind);
  }
  yield* put(userActions.loginFailure(errors));
}

const LOGIN_FAILED = {message: 'Не удалось авторизоваться.'};

/** Signs in by a link that works once. */
export function* loginByUrl(api: Api, {url}: ReturnType<User['loginByUrl']>) {
  const [, path = ''] = url.split(Constants.baseName);
  const response = yield* call(api.loginByHash, path);
  if (response.ok) {
    yield* put(startupActions.startup());
  } else {
    yield* put(stuffActions.showSnackbar(LOGIN_FAILED));
    yield* put(userActions.loginFailure(parseErrors(response.data)));
  }
}

/** Each provider describes the user in a form of its own. */
const getProfile = (provider: string, data: unknown, email?: string) => {
  const answer = (data ?? {}) as {response?: object[]; error?: unknown};
  if (provider === 'vk') {
    return answer.response && {...answer.response[0], email};
  }
  if (answer.error) {
    return undefined;
  }
  return provider === 'mailru' ? (data as object[])[0] : answer;
};

export function* getUserFromSocialNW(
  api: Api,
  {socialNWKey, token, email, userUid}: ReturnType<User['socialUserRequest']>,
) {
  const provider = socialNWKey as Parameters<Api['getUserFromSocialNW']>[0];
  const response = yield* call(api.getUserFromSocialNW, provider, token, userUid);
  const profile = response.ok && getProfile(socialNWKey, response.data, email);
  yield* put(
    profile ? userActions.socialUserSuccess({...profile}) : userActions.socialUserFailure(),
  );
}

export function* loginWithSocialNW(
  api: Api,
  {sourceId, user, onSuccess, onFailure, onSuccessLogin}: ReturnType<User['socialNWLoginRequest']>,
) {
  const uid = user ? String(user.id ?? user.uid ?? '') : undefined;
  const response = yield* call(api.loginWithSocialNW, sourceId, uid);
  if (response.ok) {
    yield* put(userActions.socialNWLoginSuccess());
    yield* put(userActions.userRequest(true, true, true));
    yield* call(tellMindbox, api.mindboxAuth, response.data?.user_id);
    onSuccessLogin?.();
    return;
  }
  if (response.status === 401) {
    // Nobody has signed up with this identity yet.
    yield* put(userActions.socialNWLoginFailure(true));
    const answer = response.data as {phone?: string} | undefined;
    if (answer?.phone) {
      yield* put(userActions.socialUserSuccess(answer));
    }
    onSuccess?.();
    return;
  }
  const network = yield* select(socialNetworkConstSelector, sourceId);
  if (network) {
    IvuAnalytics.authorization('auth-fail', network);
  }
  yield* put(userActions.socialNWLoginFailure(parseErrors(response.data)));
  onFailure?.();
}

/** Asks again for a city that is known by its id alone, or finds one. */
function* restoreCity() {
  if ((yield* select(selectedCity)).name) {
    return;
  }
  const cityId = yield* select(getCityId);
  yield* put(
    cityId
      ? locationActions.setCityRequest({id: cityId}, true, true)
      : locationActions.cityRequest(),
  );
}

function* loadUser(api: Api) {
  const response = yield* call(api.getUser);
  const user = response.ok ? response.data?.items?.[0] : undefined;
  if (!user?.id) {
    return {status: response.status};
  }
  const current = yield* call(api.getCurrentUser);
  const isWholesalePricePriority = current.ok ? current.data?.isWholesalePricePriority : undefined;
  return {status: response.status, user: {...user, isWholesalePricePriority}};
}

function* failUser(status: number | undefined, storedId: number | undefined, isLogin: boolean) {
  if (status === 401 && storedId) {
    yield* put(userActions.logout(true));
    logEvent('user_force_logout', {external: {user_id: storedId}});
  } else if (isLogin && !storedId) {
    yield* put(stuffActions.showSnackbar(LOGIN_FAILED));
  }
  yield* call(restoreCity);
  yield* put(userActions.userFailure());
  yield* put(developerActions.setCookie(false, 'is_mature=0'));
  FirebaseCrashlytics.setUserIdentifier('');
  setUserProperty('is_developer', 'false');
}

const identify = ({id, is_mobile_developer}: UserRecord) => {
  FirebaseCrashlytics.setUserIdentifier(String(id));
  setUserId(String(id), true);
  AppConfig.isDeveloper = !!is_mobile_developer;
  setUserProperty('is_developer', String(!!is_mobile_developer));
};

export function* getUser(api: Api, flags: ReturnType<User['userRequest']>) {
  const stored = yield* select(selectUser);
  if (!flags.forceUpdate && !stored?.id) {
    yield* put(userActions.userFailure());
    FirebaseCrashlytics.setUserIdentifier('');
    return;
  }
  // An answer that comes after a sign-out would sign the user in again.
  const {loaded} = yield* race({
    loaded: call(loadUser, api),
    signOut: take(userActions.logout.type),
  });
  if (!loaded) {
    return;
  }
  if (!loaded.user) {
    yield* call(failUser, loaded.status, stored?.id, !!flags.shouldUpdateAllUserData);
    return;
  }

  const {settlement, last_order_data: _lastOrder, oauth: _oauth, ...user} = loaded.user;
  if (flags.shouldUpdateCity && settlement?.id) {
    yield* put(locationActions.setCityRequest({id: settlement.id}, true, true));
  }
  yield* put(userActions.userSuccess(user, flags.withoutRemoveErrors));
  if (flags.shouldUpdateAllUserData) {
    yield* put(cartActions.cartRequest(1, undefined, true));
    yield* put(catalogActions.itemsForEvaluationRequest());
    yield* put(userActions.getBonusBalanceRequest());
  }
  identify(user);
  const bankToken = user.sberbank_auth?.token;
  if (bankToken && (yield* select(selectSberbankAuthorize))) {
    yield* put(userActions.sberCreditLimitRequest(bankToken));
  }
  if (deviceConfig.isFirstOpen || deviceConfig.appIsUpdated) {
    const visit = deviceConfig.isFirstOpen ? api.mindboxAuth : api.mindboxAppVisit;
    deviceConfig.isFirstOpen = false;
    deviceConfig.appIsUpdated = false;
    yield* call(tellMindbox, visit, user.id);
    yield* put(userActions.getActiveCounterpartyRequest());
  }
}

/** Signs out on this device whatever the server says; `isForced` when it has already forgotten the session. */
export function* logout(
  api: Api,
  {isForceLogout, logoutAllSessions: isEverywhere}: ReturnType<User['logout']>,
) {
  yield* put(catalogActions.clearItemsForEvaluation());
  const user = yield* select(selectUser);
  const visitor = yield* select(ivuUidSelector);
  const city = yield* call(getCookie, 'city_id');
  // The server ends the session that the cookies name, so they go after it has answered.
  const isSignedOut = isEverywhere || (!isForceLogout && (yield* call(api.logout)).ok);
  yield* call(clearCookie, visitor, city instanceof Error ? undefined : city);

  const override = yield* select(cookieParamsSelector);
  if (user?.is_mobile_developer && override.isCookieChangeEnabled) {
    yield* put(developerActions.setCookie(true, override.cookie));
  }
  yield* put(wishActions.wishEmpty());
  yield* put(userActions.setCityId(user?.settlement_id ?? (yield* select(getCityId))));
  yield* put(cartActions.clearCartRequest());
  yield* put(catalogActions.clearList('waitingList'));
  yield* put(itemStatusActions.clearItemStatusList());
  yield* put(stuffActions.setIsUnauthorizedMatureRequest(false));
  yield* put(catalogActions.sortListRequest());
  yield* put(catalogActions.clearItemsForWidgetEvaluation());
  if (user) {
    setUserId('0', true);
    logEvent('user_logout', {external: {user_id: String(user.id)}});
  }
  yield* put(locationActions.cityRequest());
  if (isSignedOut) {
    (isEverywhere ? IvuAnalytics.logoutEverywhere : IvuAnalytics.logout)();
    yield* put(userActions.logoutSuccess());
  } else {
    yield* put(userActions.logoutFailure());
    yield* put(userActions.profileDataRequest());
  }
}

export function* logoutAllSessions(api: Api) {
  const user = yield* select(selectUser);
  if (!user) {
    return;
  }
  const response = yield* call(api.logoutAllSessions, user.id);
  if (response.ok || response.status === 401) {
    yield* put(userActions.logout(false, true));
  } else {
    yield* put(
      stuffActions.showToastMessage(
        Constants.toastType.error,
        'Не удалось выйти из аккаунта. Попробуйте еще раз',
        {leftIcon: 'Alert'},
      ),
    );
  }
}

/** The collector learns the colour scheme with the app's name. */
export function* setNewHeaderIvu(api: Api, {mode, isSystem}: ReturnType<User['setColorMode']>) {
  yield* call(api.setNewHeaderIvu, isSystem ? 'system' : (mode ?? ''));
}
