import {hideSecretsInUrl} from 'App/helpers/server/secrets';
import {crashReports} from 'App/platform/kits/crashReports';

/** Reports what a worker, a render or another guarded piece of code threw; `where` names that piece. */
export const reportCrash = (error: unknown, where: string): void => {
  const {message, stack = ''} = error instanceof Error ? error : new Error(String(error));
  if (__DEV__) {
    console.error(`${where}:`, error);
  }
  crashReports.recordError(hideSecretsInUrl(`${where}: ${message}`), hideSecretsInUrl(stack));
};
