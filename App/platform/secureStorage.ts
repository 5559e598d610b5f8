import * as SecureStore from 'expo-secure-store';

/**
 * Storage for secrets, such as the saved login. Never rejects: if it fails, `get` returns
 * undefined, and `set` and `remove` return false.
 */
export type SecureStorage = {
  /** Whether the device protects the stored values. */
  isSecure: boolean;
  get: (key: string) => Promise<string | undefined>;
  set: (key: string, value: string) => Promise<boolean>;
  remove: (key: string) => Promise<boolean>;
};

const succeeds = (operation: Promise<void>): Promise<boolean> =>
  operation.then(
    () => true,
    () => false,
  );

export const secureStorage: SecureStorage = {
  isSecure: true,
  get: key =>
    SecureStore.getItemAsync(key).then(
      value => value ?? undefined,
      () => undefined,
    ),
  set: (key, value) => succeeds(SecureStore.setItemAsync(key, value)),
  remove: key => succeeds(SecureStore.deleteItemAsync(key)),
};
