import {askNative} from './nativeCalls';

/** Whether push messages may be shown. Without the native part they may not. */
export const pushPermission = {
  /** Shows the system's prompt. */
  request: (): Promise<boolean> => askNative('MindboxConnect', 'connect'),
  check: (): Promise<boolean> => askNative('MindboxConnect', 'checkPermission'),
};
