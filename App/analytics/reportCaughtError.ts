import {hideSecretsInUrl} from 'App/helpers/server/secrets';
import {crashReports} from 'App/platform/kits/crashReports';

/**
 * Reports a caught error, for example from a saga or a render. `where` names the code that threw
 * it.
 */
export const reportCaughtError = (error: unknown, where: string): void => {
  const {message, stack = ''} = error instanceof Error ? error : new Error(String(error));
  if (__DEV__) {
    console.error(`${where}:`, error);
  }
  crashReports.recordError(hideSecretsInUrl(`${where}: ${message}`), hideSecretsInUrl(stack));
};
