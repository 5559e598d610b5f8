import {NativeModules} from 'react-native';

/**
 * Returns an object whose methods call a native module and don't wait for a result. A call does
 * nothing if the module or method is missing, as in browsers. Errors never reach the caller.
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
          // Ignore errors, because analytics must not disturb the app.
        }
      },
  });

/** Returns false if the method is missing or fails. */
export const callNative = async (moduleName: string, operation: string): Promise<boolean> => {
  try {
    return Boolean(await NativeModules[moduleName]?.[operation]?.());
  } catch {
    return false;
  }
};
