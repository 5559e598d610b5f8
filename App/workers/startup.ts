/*
 * Launches the app in two halves, with the manifest between them. The first half detects a first
 * launch, gives the session a short head start, picks the server, restores the saved cookies on
 * iOS and requests the manifest. The second applies saved settings, starts analytics and requests
 * data for a signed-in user or a guest. Both work on the redux store and leave facts about the
 * device and the launch in the mutable deviceConfig and AppConfig, so the order of the steps
 * matters.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {crashlyticsSetAttribute, logEvent, setUserId} from 'App/analytics/logEvent';
import {requestAdIdentifierPermission, requestMessagingPermission} from 'App/analytics/permissions';
import type {Api} from 'App/api/Api';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {setEmulatorCookie} from 'App/helpers/cookies';
import {adIdentifier} from 'App/platform/adIdentifier';
import {type Cookie, cookies} from 'App/platform/cookies';
import {secureStorage} from 'App/platform/secureStorage';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {locationActions} from 'App/store/location';
import {getOnboardingVisible, onboardingActions} from 'App/store/onboarding';
import {
  getAppVersion,
  serversSelector,
  serverUrlSelector,
  settingsActions,
} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {
  getStateUser,
  ivuUidSelector,
  selectListType,
  selectUser,
  userActions,
} from 'App/store/user';
import AsyncStorage from '@react-native-async-storage/async-storage';
import * as Device from 'expo-device';
import {Appearance} from 'react-native';
import {call, delay, join, put, race, select, spawn} from 'typed-redux-saga';
import {getSession} from './session';

const LAUNCHED_KEY = 'is_already_launched';

/** A first launch marks the device; a storage that can't be read is not new. */
export const isFirstOpenApp = async () => {
  try {
    const isFirst = (await AsyncStorage.getItem(LAUNCHED_KEY)) === null;
    if (isFirst) {
      // The write isn't awaited, and its failure is ignored. If it fails, the next launch counts
      // as a first one again.
      AsyncStorage.setItem(LAUNCHED_KEY, 'true').catch(() => undefined);
    }
    deviceConfig.isFirstOpen = isFirst;
    return isFirst;
  } catch {
    // The assignment above was skipped, so deviceConfig.isFirstOpen keeps the value it had before.
    return false;
  }
};

/**
 * The saved JSON is an object whose values are the cookies. A missing entry is read as '{}' and
 * gives an empty list, and so does text that can't be parsed.
 */
const getSavedCookies = async (): Promise<Cookie[]> => {
  try {
    return Object.values(JSON.parse((await secureStorage.get('tavi_cookie')) ?? '{}'));
  } catch {
    return [];
  }
};

const restoreCookies = async (saved: Cookie[], url: string) => {
  for (const cookie of saved) {
    // The cookies are set one after another. The catch belongs to a single cookie, so a rejected
    // one is logged and the rest still follow.
    await cookies
      .set(url, cookie)
      .catch(error => logEvent('failure_set_cookie_from_storage', {external: error}));
  }
};

/** iOS keeps the keychain when the app is removed: whoever installs it again is still signed in. */
function* restoreSession(url: string, isFirst: boolean) {
  const saved = yield* call(getSavedCookies);
  yield* call(restoreCookies, saved, url);
  const wasAuthorized = (yield* call(secureStorage.get, 'is_authorized')) === 'true';
  // The keychain says "signed in" while the launch mark is gone, which points to a reinstallation.
  // On later launches this branch is skipped, but the cookies above are restored all the same.
  if (wasAuthorized && isFirst) {
    deviceConfig.hasSavedUser = true;
    const hasPushPermission = yield* call(requestMessagingPermission);
    yield* put(userActions.pushPermissionSuccess(hasPushPermission));
    const visitor = saved.find(({name}) => name === 'ivu-uid')?.value;
    if (visitor) {
      yield* put(userActions.setIvuUid(visitor));
    }
  }
}

const readTrackingStatus = async (isFirst: boolean) => {
  const status = await adIdentifier.getTrackingStatus();
  // On a first launch the prompt is left out. A later launch shows it if the status is still
  // undetermined.
  if (!isFirst && status === Constants.adTrackingStatus.not_determined) {
    requestAdIdentifierPermission();
  }
  // This is the status from before the prompt, whose answer isn't awaited here.
  AppConfig.adTrackingStatus = status;
};

/** Prepares the session and the server, then asks for the manifest, which carries the start on. */
export function* startupApplication(api: Api) {
  const {isDetox, isDetoxTestben, isIOS, appVersion} = deviceConfig;
  const url = isDetoxTestben ? Constants.domainNameTestben : yield* select(serverUrlSelector);
  // Ask once and pass the result on: the call itself writes the launch mark, so a second call
  // would normally return false.
  const isFirst = yield* call(isFirstOpenApp);
  if (isFirst || isDetox) {
    // The session's cookies should come before the first request, but nobody waits long for them.
    const session = yield* spawn(getSession, api);
    // If the delay wins, the race gives up the join but not the spawned task, so the session can
    // still arrive later.
    yield* race([join(session), delay(TimeDelay.delay500)]);
  }
  yield* put(settingsActions.serversRequest());
  const wasOnboardingVisible = yield* select(getOnboardingVisible);
  if (url !== AppConfig.baseUrl) {
    const server = (yield* select(serversSelector)).find(entry => entry.url === url);
    // A server that isn't in the stored list has no environments of its own and gets the default
    // service list.
    yield* put(settingsActions.setTestServer(url, server?.environments ?? Constants.serviceList));
  }
  // Storing the new version makes the next comparison equal, so one update raises the flag once.
  if ((yield* select(getAppVersion)) !== appVersion) {
    deviceConfig.appIsUpdated = true;
    yield* put(settingsActions.setAppVersion(appVersion));
  }
  setEmulatorCookie();
  if (isIOS && !isDetox) {
    yield* call(restoreSession, url, isFirst);
    // Not awaited, so the manifest doesn't wait for the tracking status.
    readTrackingStatus(isFirst).catch(() => undefined);
  }
  // Keep this after the choice of the server and the restored cookies, which the request may
  // depend on.
  yield* put(stuffActions.getManifestRequest());
  if (wasOnboardingVisible) {
    yield* put(onboardingActions.hideOnBoardingModal());
  }
}

/** The developer's changes of every request hold after a restart too. */
function* applyOverrides() {
  const {settings} = yield* select();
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

/** The city's name comes with the user; a guest's is asked for by its id, or found by the server. */
function* requestCity(cityId: number | null) {
  // An id of 0 is falsy and is treated like null, so the server looks for the city.
  yield* put(
    cityId
      ? locationActions.setCityRequest({id: cityId}, false, true)
      : locationActions.cityRequest(),
  );
}

/** Fills the app with what the user sees first. Runs after each manifest that lets the app go on. */
export function* startup() {
  deviceConfig.manufacturer = Device.manufacturer ?? '';
  deviceConfig.deviceName = Device.deviceName ?? '';
  const {settings} = yield* select();
  const scheme = settings.customColorScheme ?? Appearance.getColorScheme();
  // A custom scheme wins over the system's. With no custom scheme and a dark system the result is
  // 'dark'; a value such as 'unspecified' becomes null.
  yield* put(userActions.setColorMode(scheme === 'dark' || scheme === 'light' ? scheme : null));
  yield* call(applyOverrides);

  const visitor = yield* select(ivuUidSelector);
  if (visitor) {
    cookies.set(AppConfig.ivuApiUrl, {name: 'ivu', value: visitor}).catch(() => undefined);
    // A known id is handed over before logInitial, so that analytics has it when the first event
    // is logged.
    IvuAnalytics.setIvuUid(visitor);
  }
  IvuAnalytics.logInitial();
  yield* put(settingsActions.setTotalMemory(Device.totalMemory ?? -2));

  // Both values are read before the requests below go out. A guest's city is later requested with
  // this same cityId.
  const {cityId, currency} = yield* select(getStateUser);
  if (cityId) {
    yield* put(locationActions.setStartCity(cityId));
  }
  yield* put(userActions.userRequest(true, true, false));
  yield* put(cartActions.getCartInfoRequest());
  yield* put(catalogActions.sortListRequest());
  yield* put(stuffActions.getInstallmentRequest());
  // A currency with the id -1 is replaced, while one with the id 0 stays.
  if (!currency || currency.id < 0) {
    yield* put(userActions.setCurrency(Constants.currencyRUB));
  }

  // The puts above don't wait for the server, so this is normally the user that the store already
  // knew, not the answer to userRequest.
  const user = yield* select(selectUser);
  if (user) {
    yield* put(userActions.getBonusBalanceRequest());
    yield* put(userActions.getActiveCounterpartyRequest());
    yield* put(catalogActions.getOffersRequest());
    setUserId(user.id);
    yield* put(stuffActions.checkPushPermission());
  } else {
    yield* call(requestCity, cityId);
  }
  const listType = yield* select(selectListType);
  IvuAnalytics.setViewType(listType);
  crashlyticsSetAttribute('list_type', listType);
}
