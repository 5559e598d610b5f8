import {NativeModules} from 'react-native';

/**
 * Fire-and-forget calls into a module of the app's native part. Where the module or the operation is
 * missing, as in the browser, a call does nothing; what fails inside it never reaches the caller.
 */
export const nativeCalls = <Calls extends Record<string, (...args: never[]) => void>>(
  moduleName: string,
) =>
  new Proxy({} as Calls, {
    get:
      (_, operation: string) =>
      (...args: unknown[]): void => {
        try {
          Promise.resolve(NativeModules[moduleName]?.[operation]?.(...args)).catch(() => undefined);
        } catch {
          // Reports about the app must not disturb the app.
        }
      },
  });

/** Asks the app's native part a yes-or-no question. Without an answer it is "no". */
export const askNative = async (moduleName: string, operation: string): Promise<boolean> => {
  try {
    return Boolean(await NativeModules[moduleName]?.[operation]?.());
  } catch {
    return false;
  }
};
