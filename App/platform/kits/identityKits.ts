import type {SocialUser} from 'App/api/records/user';
import {NativeModules} from 'react-native';
import {nativeCalls} from './nativeCalls';

const createIdentityKit = (moduleName: string, ...loginArguments: unknown[]) => ({
  /** Whether this build contains the SDK. Browsers never have it. */
  isAvailable: () => !!NativeModules[moduleName],
  /** Returns undefined if the user cancels or the SDK fails. */
  login: async (): Promise<SocialUser | undefined> => {
    try {
      return (await NativeModules[moduleName]?.login(...loginArguments)) || undefined;
    } catch {
      return undefined;
    }
  },
  logout: (accessToken?: string) => {
    const calls = nativeCalls<{logout: (token?: string) => void}>(moduleName);
    // Without a token, pass no argument at all. Native methods fail if the number of arguments is
    // wrong, and `undefined` counts as one.
    accessToken ? calls.logout(accessToken) : calls.logout();
  },
});

/**
 * SDKs that sign the user in with the app of an identity provider, in which they are already signed
 * in.
 */
export const identityKits = {
  vk: createIdentityKit('VKLoginModule', ['email']),
  yandex: createIdentityKit('YLoginModule'),
  tinkoff: createIdentityKit('TinkoffLoginModule'),
};
