import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent, setUserId} from 'App/analytics/logEvent';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {getCookie, setEmulatorCookie} from 'App/helpers/server/cookies';
import {clearSavedSession} from 'App/helpers/user/savedSession';
import {getInstance} from 'App/navigation/navigationHandle';
import {type Cookie, cookies} from 'App/platform/cookies';
import {deleteDownloads, deletePickedFiles} from 'App/platform/files/cachedFiles';
import {sberPay} from 'App/platform/kits/sberPay';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {cookieParamsSelector, developerActions} from 'App/store/developer';
import {itemStatusActions} from 'App/store/itemStatus';
import {locationActions} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {getCityId, ivuUidSelector, selectUser, selectUserID, userActions} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {storedPickupCode} from 'App/workers/storedPickupCode';
import {call, put, select} from 'typed-redux-saga';
import {acceptUser} from './user';

/**
 * Deletes all cookies except the analytics id and the city, because these don't identify the user.
 */
const clearCookie = async (ivuUid: string, city?: Cookie | Error) => {
  await cookies.clear().catch(() => undefined);
  setEmulatorCookie();
  const keptCookies: Promise<void>[] = [];
  if (ivuUid) {
    keptCookies.push(cookies.set(AppConfig.ivuApiUrl, {name: 'ivu', value: ivuUid}));
  }
  if (city && 'value' in city && city.value) {
    keptCookies.push(cookies.set(Constants.domainName, {name: 'city_id', value: city.value}));
  }
  await Promise.allSettled(keptCookies);
};

function* resetCookies() {
  const user = yield* select(selectUser);
  const developerCookie = yield* select(cookieParamsSelector);
  const city = yield* call(getCookie, 'city_id');
  yield* call(clearCookie, yield* select(ivuUidSelector), city);
  if (user?.is_mobile_developer && developerCookie.isCookieChangeEnabled) {
    yield* put(developerActions.setCookie(true, developerCookie.cookie));
  }
}

/** Deletes the user's data on this device. The slices reset the rest when the session ends. */
function* deleteUserData() {
  yield* call(clearSavedSession);
  yield* call(storedPickupCode.forget);
  yield* call(deleteDownloads);
  if (deviceConfig.isIOS) {
    sberPay.logout();
  }
  yield* put(catalogActions.clearItemsForEvaluation());
  yield* put(wishActions.wishEmpty());
  // Makes analytics forget the type of the current order.
  yield* put({type: 'SET_INITIAL'});
  yield* put(itemStatusActions.clearItemStatusList());
  yield* put(stuffActions.setIsUnauthorizedMatureRequest(false));
  yield* put(catalogActions.sortListRequest());
  yield* put(catalogActions.clearItemsForWidgetEvaluation());
}

function* closeAll() {
  yield* put(stuffActions.hideSwipeModal());
  getInstance()?.resetToMain();
  yield* call(deletePickedFiles);
}

function* showSignOutFailure() {
  // Import the icon lazily, so that the startup code contains no icons.
  const {Alert} = yield* call(() => import('App/components/icons/signs'));
  yield* put(
    stuffActions.showToastMessage({
      toastType: Constants.toastType.error,
      text: 'Не удалось выйти из аккаунта. Попробуйте еще раз',
      params: {LeftIcon: Alert},
    }),
  );
}

/**
 * Reports the end of the session to analytics and to the slices, which reset their data. After a
 * lost session, the slices keep the unfinished work of the user with `userId`.
 */
function* finishSignOut(
  {ended}: ReturnType<typeof userActions.logout>,
  response?: ApiResponse,
  userId?: number,
) {
  if (ended === 'everywhere') {
    IvuAnalytics.logoutEverywhere();
    yield* put(userActions.logoutSuccess());
  } else if (ended === 'lost') {
    yield* put(userActions.sessionLost(userId));
  } else if (response?.ok) {
    IvuAnalytics.logout();
    yield* put(userActions.logoutSuccess());
  } else {
    // `sessionLost` also reports a sign-out that the server hasn't confirmed.
    yield* put(userActions.sessionLost());
  }
}

/**
 * Ends the session, unless it has already ended (`ended`), and removes the user's data. If the
 * request fails, phones sign the user out by deleting the session cookie. Browsers can't delete it,
 * so the user stays signed in there.
 */
export function* logout(api: Api, action: ReturnType<typeof userActions.logout>) {
  const {ended} = action;
  // Send the request before the cookies are deleted, because it needs them.
  const response = ended ? undefined : yield* call(api.logout);
  // Status 401 means that the session had already ended.
  const isSessionOver = !response || response.ok || response.status === 401;
  /** False in browsers, where only the server can end the session. */
  const canDeleteSessionCookie = cookies.holdSession;
  if (!isSessionOver && !canDeleteSessionCookie) {
    yield* showSignOutFailure();
    // Reload the user, because the session may have ended although the response was lost.
    yield* put(userActions.userRequest({forceUpdate: true, withoutUpdateOrder: true}));
    return;
  }

  const user = yield* select(selectUser);
  yield* resetCookies();
  yield* put(userActions.setCityId(user?.settlement_id ?? (yield* select(getCityId))));
  yield* deleteUserData();
  // After a lost session, keep open forms and their files, because the user may sign in again.
  if (ended !== 'lost') {
    yield* closeAll();
  }
  // `clearCartRequest` also empties the cart on the server. Skip it if the session may continue,
  // because the cart would still belong to the user. The session may continue if the request has
  // failed, and in browsers, where its cookie stays.
  const shouldEmptyCart = isSessionOver && canDeleteSessionCookie;
  if (shouldEmptyCart) {
    yield* put(cartActions.clearCartRequest());
  }
  if (user) {
    setUserId('0', true);
    logEvent('user_logout', {external: {user_id: String(user.id)}});
  }
  yield* put(locationActions.cityRequest());
  yield* finishSignOut(action, response, user?.id);
  if (!shouldEmptyCart) {
    yield* put(cartActions.getCartInfoRequest());
  }
}

/**
 * Replaces the user's data after somebody else has signed in, for example in another browser tab.
 */
export function* replaceUser(
  api: Api,
  {user, isStart}: ReturnType<typeof userActions.userReplaced>,
) {
  yield* deleteUserData();
  if (!isStart) {
    yield* closeAll();
  }
  yield* put(userActions.sessionLost());
  const all = {shouldUpdateCity: true, shouldUpdateAllUserData: true};
  yield* acceptUser(api, user, userActions.userRequest(all));
  yield* put(userActions.getActiveCounterpartyRequest());
  if (!isStart) {
    yield* put(
      stuffActions.showSnackbar({message: 'Вы вошли в другой аккаунт', subtitle: user.name}),
    );
  }
}

export function* logoutAllSessions(api: Api) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.logoutAllSessions, userId) : undefined;
  if (response?.ok || response?.status === 401) {
    yield* put(userActions.logout('everywhere'));
  } else {
    yield* showSignOutFailure();
  }
}
