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

/** Whether the app has never run since it was installed. */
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

function* askForPushMessages() {
  yield* put(userActions.pushPermissionSuccess(yield* call(requestMessagingPermission)));
}

/** The keychain outlives the app: who installs it again is still signed in. */
function* restoreSession(isFirstOpen: boolean, serverUrl: string) {
  const saved = yield* call(readCookies);
  yield* call(restoreCookies, saved, serverUrl);
  if (isFirstOpen && (yield* call(secureStorage.get, 'is_authorized')) === 'true') {
    deviceConfig.hasSavedUser = true;
    const ivuUid = saved['ivu-uid']?.value;
    if (ivuUid) {
      yield* put(userActions.setIvuUid(ivuUid));
    }
  }
}

/** All that the manifest's request depends on, and nothing that can wait. */
function* prepareStart() {
  const {isIOS, isDetox, isDetoxTestben, appVersion} = deviceConfig;
  const systemScheme = Appearance.getColorScheme();
  yield* put(
    userActions.setColorMode(
      (yield* select(customColorSchemeSelector)) ??
        (systemScheme === 'unspecified' ? null : systemScheme),
    ),
  );
  // Left open when the app ended.
  if (yield* select(getOnboardingVisible)) {
    yield* put(onboardingActions.hideOnBoardingModal());
  }

  const serverUrl = isDetoxTestben ? Constants.domainNameTestben : yield* select(serverUrlSelector);
  if (serverUrl !== AppConfig.baseUrl) {
    const server = (yield* select(serversSelector)).find(({url}) => url === serverUrl);
    yield* put(
      settingsActions.setTestServer(serverUrl, server?.environments ?? Constants.serviceList),
    );
  }
  if ((yield* select(getAppVersion)) !== appVersion) {
    deviceConfig.appIsUpdated = true;
    yield* put(settingsActions.setAppVersion(appVersion));
  }

  setEmulatorCookie();
  const isFirstOpen = yield* call(isFirstOpenApp);
  if (isIOS && !isDetox) {
    yield* call(restoreSession, isFirstOpen, serverUrl);
    if (deviceConfig.hasSavedUser) {
      yield* fork(askForPushMessages);
    }
    checkAdTracking(isFirstOpen).catch(() => undefined);
  }
  if (isFirstOpen || isDetox) {
    // Requests without a session would each open one of their own.
    yield* put(userActions.getSession());
    yield* race([take(userActions.getSessionSuccess.type), delay(TimeDelay.delay500)]);
  }
  yield* put(settingsActions.serversRequest());
}

/** Without a network the app may get no further than to this code. */
function* restorePickupCode() {
  const userId = yield* select(selectUserID);
  const pinCode = userId ? yield* call(storedPickupCode.get, userId) : '';
  if (pinCode) {
    yield* put(pickupCodeActions.pickupCodeRestored(pinCode));
  }
}

/** The first half of the start. Whatever fails in it, the app gets its manifest. */
export function* startupApplication(
  api: Api,
  action: ReturnType<typeof startupActions.startupApplication>,
) {
  yield* fork(runSafely, restorePickupCode, api, action);
  yield* runSafely(prepareStart, api, action);
  yield* put(stuffActions.getManifestRequest());
}

/** What developers have changed in the requests holds after a restart too. */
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

/** All its requests go out side by side. */
function* requestData() {
  yield* put(settingsActions.setTotalMemory(device.totalMemory));

  const cityId = yield* select(getCityId);
  if (cityId) {
    yield* put(locationActions.setStartCity(cityId));
  }
  const currency = yield* select((state: RootState) => state.user.currency);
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

/** The second half, once the manifest lets the app run. */
export function* startup(api: Api, action: ReturnType<typeof startupActions.startup>) {
  for (const step of [applyOverrides, startAnalytics, requestData]) {
    yield* runSafely(step, api, action);
  }
  // The first screen comes first.
  yield* delay(TimeDelay.delay2000);
  // Once it has been opened it asks by itself, and would lose that answer to a second question.
  const isCartOpened = MutableConstants.screens.cart !== '';
  if (!isCartOpened && (yield* select(({cart}: RootState) => cart.info.itemsCount))) {
    yield* call(requestCartHeader);
  }
}
