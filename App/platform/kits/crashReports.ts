import {nativeCalls} from './nativeCalls';

/** The crash report service; its reports stay on the device until the next start with a network. */
export const crashReports = nativeCalls<{
  log: (line: string) => void;
  recordError: (message: string, stack: string) => void;
  setAttribute: (key: string, value: string) => void;
  setUserId: (id: string) => void;
  /** Ends the app with a crash report. */
  crash: () => void;
}>('FirebaseCrashlytics');
