import {callNative} from './nativeCalls';

/** Permission for push messages. Never granted if the build lacks the native module. */
export const pushPermission = {
  /** Shows the system's permission dialog. */
  request: (): Promise<boolean> => callNative('MindboxConnect', 'connect'),
  check: (): Promise<boolean> => callNative('MindboxConnect', 'checkPermission'),
};
