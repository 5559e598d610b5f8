/*
 * Writes log lines, attributes and errors to the crash reporting kit. Presses and screens both end
 * in `log`, which filters secrets twice: first in the parameters, then in the finished line,
 * because a URL can also be part of the text.
 */
import {hideSecrets, hideSecretsInUrl} from 'App/helpers/server/secrets';
import {crashReports} from 'App/platform/kits/crashReports';

/** Codes of errors that don't crash the app. */
export const Errors = {
  phoneMaskIsNull: {code: 510},
  pushOpenError: {code: 100},
  renderError: {code: 520},
  imageErrorCode: {code: 404},
  videoErrorCode: {code: 415},
  checkSidIsNil: {code: 540},
} as const;

/**
 * A function is written as the word "function" instead of its source code: `{id: 5, onPress: () =>
 * {}}` gives `id: 5, onPress: function`.
 */
const toText = (params: object): string =>
  Object.entries(hideSecrets(params))
    .map(([name, value]) => `${name}: ${typeof value === 'function' ? 'function' : value}`)
    .join(', ');

/** Crash reports, with the screens and presses that led to the crash. */
export const FirebaseCrashlytics = {
  // Returns the object for chaining, and needs `this`, so don't pass it around as a detached
  // function.
  log(text: string, params?: object) {
    crashReports.log(hideSecretsInUrl(`${text} ${params ? `{${toText(params)}}` : ''}`));
    return this;
  },

  logPress(name: string, params?: object) {
    return this.log(`Pressed "${name}"`, params);
  },

  logScreen(name: string, params?: object) {
    return this.setScreen(name).log(`Opened screen "${name}"`, params);
  },

  setScreen(name: string) {
    this.setAttribute('screen', name);
    return this;
  },

  setAttribute: (key: string | number, value: string): void =>
    crashReports.setAttribute(String(key), value),

  setUserIdentifier: (id: string): void => crashReports.setUserId(id),

  recordError: (code: number, text: string): void =>
    crashReports.recordError(hideSecretsInUrl(`${code} ${text}`), ''),

  crash: (): void => crashReports.crash(),
};
