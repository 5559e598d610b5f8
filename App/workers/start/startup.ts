import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {crashlyticsSetAttribute, logEvent, setUserId} from 'App/analytics/logEvent';
import {requestAdIdentifierPermission, requestMessagingPermission} from 'App/analytics/permissions';
import type {Api} from 'App/api/Api';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {device} from 'App/config/device';
import {deviceConfig} from 'App/config/deviceConfig';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {setEmulatorCookie} from 'App/helpers/server/cookies';
import {adIdentifier} from 'App/platform/adIdentifier';
import {type Cookie, cookies} from 'App/platform/cookies';
import {deviceStorage} from 'App/platform/deviceStorage';
import {secureStorage} from 'App/platform/secureStorage';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {locationActions} from 'App/store/location';
import {getOnboardingVisible, onboardingActions} from 'App/store/onboarding';
import {pickupCodeActions} from 'App/store/pickupCode';
import type {RootState} from 'App/store/rootReducer';
import {
  customColorSchemeSelector,
  getAppVersion,
  serversSelector,
  serverUrlSelector,
  settingsActions,
} from 'App/store/settings';
import type {startupActions} from 'App/store/startup';
import {stuffActions} from 'App/store/stuff';
import {
  getCityId,
  ivuUidSelector,
  selectListType,
  selectUser,
  selectUserID,
  userActions,
} from 'App/store/user';
import {runSafely} from 'App/workers/bindings';
import {requestCartHeader} from 'App/workers/cart/cart';
import {storedPickupCode} from 'App/workers/storedPickupCode';
import {Appearance} from 'react-native';
import {call, delay, fork, put, race, select, take} from 'typed-redux-saga';

const isFirstOpenApp = async () => {
  const key = 'is_already_launched';
  try {
    deviceConfig.isFirstOpen = (await deviceStorage.getItem(key)) === null;
  } catch {
    return false;
  }
  if (deviceConfig.isFirstOpen) {
    deviceStorage.setItem(key, 'true').catch(() => undefined);
  }
  return deviceConfig.isFirstOpen;
};

const readCookies = async (): Promise<Record<string, Cookie>> => {
  try {
    return JSON.parse((await secureStorage.get('tavi_cookie')) ?? '{}') ?? {};
  } catch {
    return {};
  }
};

const restoreCookies = async (saved: Record<string, Cookie>, url: string) => {
  for (const cookie of Object.values(saved)) {
    try {
      await cookies.set(url, cookie);
    } catch (external) {
      logEvent('failure_set_cookie_from_storage', {external});
    }
  }
};

const checkAdTracking = async (isFirstOpen: boolean) => {
  const status = await adIdentifier.getTrackingStatus();
  if (!isFirstOpen && status === Constants.adTrackingStatus.not_determined) {
    requestAdIdentifierPermission();
  }
  AppConfig.adTrackingStatus = status;
};

function* requestPushPermission() {
  yield* put(userActions.pushPermissionSuccess(yield* call(requestMessagingPermission)));
}

/**
 * Restores the session from the keychain, which survives a reinstallation. The user is then still
 * signed in.
 */
function* restoreSession(isFirstOpen: boolean, serverUrl: string) {
  const saved = yield* call(readCookies);
  yield* call(restoreCookies, saved, serverUrl);
  // After a reinstallation, the store is empty, so remember here that the user is signed in.
  if (isFirstOpen && (yield* call(secureStorage.get, 'is_authorized')) === 'true') {
    deviceConfig.hasSavedUser = true;
    const ivuUid = saved['ivu-uid']?.value;
    if (ivuUid) {
      yield* put(userActions.setIvuUid(ivuUid));
    }
  }
}

function* applyColorScheme() {
  const systemScheme = Appearance.getColorScheme();
  const defaultScheme = systemScheme === 'unspecified' ? null : systemScheme;
  const selectedScheme = yield* select(customColorSchemeSelector);
  yield* put(userActions.setColorMode(selectedScheme ?? defaultScheme));
}

/** Connects the app to the server that a developer has selected. Returns the server's URL. */
function* connectToServer() {
  const {isDetoxTestben} = deviceConfig;
  const serverUrl = isDetoxTestben ? Constants.domainNameTestben : yield* select(serverUrlSelector);
  if (serverUrl !== AppConfig.baseUrl) {
    const servers = yield* select(serversSelector);
    const environments = servers.find(({url}) => url === serverUrl)?.environments;
    yield* put(settingsActions.setTestServer(serverUrl, environments ?? Constants.serviceList));
  }
  return serverUrl;
}

/** Restores settings and the session, as far as the request for the manifest needs them. */
function* prepareStart() {
  const {isIOS, isDetox, appVersion} = deviceConfig;
  yield* applyColorScheme();
  // Hide an introduction that was still open when the app was closed.
  if (yield* select(getOnboardingVisible)) {
    yield* put(onboardingActions.hideOnBoardingModal());
  }
  const serverUrl = yield* connectToServer();
  if ((yield* select(getAppVersion)) !== appVersion) {
    deviceConfig.appIsUpdated = true;
    yield* put(settingsActions.setAppVersion(appVersion));
  }

  setEmulatorCookie();
  const isFirstOpen = yield* call(isFirstOpenApp);
  if (isIOS && !isDetox) {
    yield* call(restoreSession, isFirstOpen, serverUrl);
    if (deviceConfig.hasSavedUser) {
      yield* fork(requestPushPermission);
    }
    checkAdTracking(isFirstOpen).catch(() => undefined);
  }
  if (isFirstOpen || isDetox) {
    // Open a session first, because otherwise every request would open its own.
    yield* put(userActions.getSession());
    yield* race([take(userActions.getSessionSuccess.type), delay(TimeDelay.delay500)]);
  }
  yield* put(settingsActions.serversRequest());
}

/** Without a network, the pickup code may be the only thing that the app can show. */
function* restorePickupCode() {
  const userId = yield* select(selectUserID);
  const pinCode = userId ? yield* call(storedPickupCode.get, userId) : '';
  if (pinCode) {
    yield* put(pickupCodeActions.pickupCodeRestored(pinCode));
  }
}

/** First half of the startup. Requests the manifest even if another step fails. */
export function* startupApplication(
  api: Api,
  action: ReturnType<typeof startupActions.startupApplication>,
) {
  yield* fork(runSafely, restorePickupCode, api, action);
  yield* runSafely(prepareStart, api, action);
  yield* put(stuffActions.getManifestRequest());
}

/** Restores a developer's changes to requests after a restart. */
function* applyOverrides() {
  const settings = yield* select((state: RootState) => state.settings);
  if (settings.isGetParameterChangeEnabled) {
    yield* put(settingsActions.setGetParameter(true, settings.getParameter));
  }
  if (settings.isHeaderChangeEnabled) {
    yield* put(settingsActions.setNewHeader(true, settings.header));
  }
  if (settings.isVersionEnabled) {
    yield* put(settingsActions.setVersion(true, settings.version));
  }
}

function* startAnalytics() {
  const ivuUid = yield* select(ivuUidSelector);
  if (ivuUid) {
    const cookie = {name: 'ivu', value: String(ivuUid)};
    cookies.set(AppConfig.ivuApiUrl, cookie).catch(() => undefined);
    IvuAnalytics.setIvuUid(cookie.value);
  }
  IvuAnalytics.logInitial();
  const listType = yield* select(selectListType);
  IvuAnalytics.setViewType(listType);
  crashlyticsSetAttribute('list_type', listType);
}

function* requestData() {
  yield* put(settingsActions.setTotalMemory(device.totalMemory));

  const cityId = yield* select(getCityId);
  if (cityId) {
    yield* put(locationActions.setStartCity(cityId));
  }
  const currency = yield* select((state: RootState) => state.user.currency);
  // Replace a currency that is missing or invalid.
  if (!currency || currency.id < 0) {
    yield* put(userActions.setCurrency(Constants.currencyRUB));
  }
  yield* put(userActions.userRequest({shouldUpdateCity: true, forceUpdate: true, isStart: true}));
  yield* put(cartActions.getCartInfoRequest());
  yield* put(catalogActions.sortListRequest());
  yield* put(stuffActions.getInstallmentRequest());

  const user = yield* select(selectUser);
  if (user) {
    setUserId(user.id);
    yield* put(userActions.getBonusBalanceRequest());
    yield* put(userActions.getActiveCounterpartyRequest());
    yield* put(catalogActions.getOffersRequest());
    yield* put(stuffActions.checkPushPermission());
  } else if (cityId) {
    yield* put(locationActions.setCityRequest({city: {id: cityId}, setResponseCity: true}));
  } else {
    yield* put(locationActions.cityRequest());
  }
}

/**
 * Second half of the startup. Runs after each manifest that allows this version, and after a
 * sign-in with a link.
 */
export function* startup(api: Api, action: ReturnType<typeof startupActions.startup>) {
  for (const step of [applyOverrides, startAnalytics, requestData]) {
    yield* runSafely(step, api, action);
  }
  // Wait, so that the first screen loads first.
  yield* delay(TimeDelay.delay2000);
  // Don't load the cart's header if the cart is already open, because it has requested the header
  // itself. A second request would cancel the first one.
  const isCartOpened = MutableConstants.screens.cart !== '';
  if (!isCartOpened && (yield* select(({cart}: RootState) => cart.info.itemsCount))) {
    yield* call(requestCartHeader);
  }
}
