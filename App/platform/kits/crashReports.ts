import {nativeCalls} from './nativeCalls';

/** Crash report service. Reports stay on the device until the next start with a connection. */
export const crashReports = nativeCalls<{
  log: (line: string) => void;
  recordError: (message: string, stack: string) => void;
  setAttribute: (key: string, value: string) => void;
  setUserId: (id: string) => void;
  crash: () => void;
}>('FirebaseCrashlytics');
