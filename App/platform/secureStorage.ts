import * as SecureStore from 'expo-secure-store';

/** Keeps secrets such as the saved login. Never rejects: a store that fails has nothing and takes nothing. */
export type SecureStorage = {
  /** Whether the device itself protects what is stored. */
  isSecure: boolean;
  get: (key: string) => Promise<string | undefined>;
  /** Whether the value was stored. */
  set: (key: string, value: string) => Promise<boolean>;
  /** Whether the entry is gone. */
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
