import {AppConfig} from 'App/config/AppConfig';
import {deviceConfig} from 'App/config/deviceConfig';
import {FirebaseAnalytics} from './FirebaseAnalytics';
import {FirebaseCrashlytics} from './FirebaseCrashlytics';
import {IvuAnalytics} from './IvuAnalytics';
import {reportCrash} from './reportCrash';
import {withoutSecrets} from './withoutSecrets';
import {YMetrica} from './YMetrica';

/**
 * Without `external` the whole payload is data for the marketplace's own collector. `external` is for
 * the outside services: parameters, with an `eventName` if it differs, or one value.
 */
export type EventPayload = {
  ivu?: object;
  external?: unknown;
  /** Sends `external` to the product analytics, and to the event analytics only with `withFirebase`. */
  yMetrica?: boolean;
  withFirebase?: boolean;
  [field: string]: unknown;
};

const OUTSIDE_NAMES: Partial<Record<string, string>> = {
  'add-to-cart': 'add_to_cart',
  'del-from-cart': 'remove_from_cart',
  order: 'purchase',
};

/** A device with only Huawei's services has no Google ones to report to. */
const hasFirebase = () => !deviceConfig.hasOnlyHMS;

const hasFirebaseAnalytics = () => AppConfig.isAnalyticsActive && hasFirebase();

const toParams = (external: unknown): object => {
  if (external instanceof Error) {
    return {error: external.message};
  }
  return typeof external === 'object' && external !== null ? external : {error: external};
};

const logOutside = (name: string, {external, yMetrica, withFirebase}: EventPayload): void => {
  const {eventName = OUTSIDE_NAMES[name] ?? name, ...params} = withoutSecrets(toParams(external));
  const outsideName = String(eventName);
  if (yMetrica) {
    YMetrica.logEvent(outsideName, params);
  }
  if ((!yMetrica || withFirebase) && hasFirebase()) {
    FirebaseAnalytics.logEvent(outsideName, params);
  }
};

/** Sends an event to the services that its payload is meant for. */
export const logEvent = (name: string, payload?: EventPayload | null, info?: object): void => {
  if (!AppConfig.isAnalyticsActive && !deviceConfig.enableIvuTracking) {
    return;
  }
  const {ivu, external} = payload ?? {};
  if (ivu || !external) {
    IvuAnalytics.logEvent({n: name, d: {...(ivu || payload)}, i: {...info}});
  }
  if (!external) {
    return;
  }
  try {
    logOutside(name, payload as EventPayload);
  } catch (error) {
    // A value that can't be told to others, such as a record that holds itself, is no reason to stop.
    reportCrash(error, `Event ${name}`);
  }
};

/** Tells who the user is: with `toFirebase` the event analytics, else the marketplace's own and the product analytics. */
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

/** Crash reports come whether or not analytics are active. */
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

/** Ends the app with a crash report. */
export const crash = (): void => {
  if (hasFirebase()) {
    FirebaseCrashlytics.crash();
  }
};
