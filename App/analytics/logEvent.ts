import {AppConfig} from 'App/config/AppConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {FirebaseAnalytics} from './FirebaseAnalytics';
import {FirebaseCrashlytics} from './FirebaseCrashlytics';
import {IvuAnalytics} from './IvuAnalytics';
import {reportCaughtError} from './reportCaughtError';
import {withoutSecrets} from './withoutSecrets';
import {YMetrica} from './YMetrica';

/**
 * `ivu` is sent to the marketplace's own collector, and `external` to other companies' analytics.
 * If both are missing, the collector gets all fields.
 */
export type EventPayload = {
  ivu?: object;
  /**
   * Parameters of the event, or a single value. An `eventName` among the parameters replaces the
   * name of the event.
   */
  external?: unknown;
  /**
   * Sends `external` to the product analytics instead of Firebase. Add `withFirebase` to send it to
   * both.
   */
  yMetrica?: boolean;
  withFirebase?: boolean;
  [field: string]: unknown;
};

const EXTERNAL_NAMES: Partial<Record<string, string>> = {
  'add-to-cart': 'add_to_cart',
  'del-from-cart': 'remove_from_cart',
  order: 'purchase',
};

/** Firebase needs Google's services, which some Huawei devices don't have. */
const hasFirebase = () => !deviceConfig.hasOnlyHMS;

const hasFirebaseAnalytics = () => AppConfig.isAnalyticsActive && hasFirebase();

const toParams = (external: unknown): object => {
  if (external instanceof Error) {
    return {error: external.message};
  }
  return typeof external === 'object' && external !== null ? external : {error: external};
};

const logExternal = (name: string, {external, yMetrica, withFirebase}: EventPayload): void => {
  const {eventName = EXTERNAL_NAMES[name] ?? name, ...params} = withoutSecrets(toParams(external));
  const externalName = String(eventName);
  if (yMetrica) {
    YMetrica.logEvent(externalName, params);
  }
  if ((!yMetrica || withFirebase) && hasFirebase()) {
    FirebaseAnalytics.logEvent(externalName, params);
  }
};

/** Sends an event to the services that the payload selects. */
export const logEvent = (name: string, payload?: EventPayload | null, info?: object): void => {
  if (!AppConfig.isAnalyticsActive && !deviceConfig.enableIvuTracking) {
    return;
  }
  const {ivu, external} = payload ?? {};
  if (!external) {
    // Without `ivu`, the payload itself contains the fields for the collector.
    IvuAnalytics.logEvent({n: name, d: {...(ivu || payload)}, i: {...info}});
    return;
  }
  if (ivu) {
    IvuAnalytics.logEvent({n: name, d: {...ivu}, i: {...info}});
  }
  try {
    logExternal(name, payload as EventPayload);
  } catch (error) {
    // Catch errors, so that they don't stop the caller. Some values can't be sent, such as an
    // object that contains itself.
    reportCaughtError(error, `Event ${name}`);
  }
};

/**
 * Sets the user's id in the marketplace's own analytics and the product analytics. If `toFirebase`
 * is true, sets it only in Firebase.
 */
export const setUserId = (id?: string | number | null, toFirebase = false): void => {
  if (!AppConfig.isAnalyticsActive || id === undefined || id === null) {
    return;
  }
  if (!toFirebase) {
    IvuAnalytics.setUserId(id);
  } else if (hasFirebase()) {
    FirebaseAnalytics.setUserId(id);
  }
};

export const setUserProperty = (name: string, value: string): void => {
  if (hasFirebaseAnalytics()) {
    FirebaseAnalytics.setUserProperty(name, value);
  }
};

export const logScreenView = (name: string, screenClass?: string): void => {
  if (hasFirebaseAnalytics()) {
    FirebaseAnalytics.logScreenView(name, screenClass);
  }
};

/** Crash reports need the screen, so it is logged even while analytics are off. */
export const logScreen = (name: string): void => {
  if (hasFirebase()) {
    FirebaseCrashlytics.logScreen(name);
  }
};

export const crashlyticsSetAttribute = (key: string, value: string): void => {
  if (hasFirebase()) {
    FirebaseCrashlytics.setAttribute(key, value);
  }
};

export const recordError = (code: number, text: string): void => {
  if (hasFirebase()) {
    FirebaseCrashlytics.recordError(code, text);
  }
};

/** Crashes the app on purpose, so that a crash report is sent. */
export const crash = (): void => {
  if (hasFirebase()) {
    FirebaseCrashlytics.crash();
  }
};
