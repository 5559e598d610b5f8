import type {SocialUser} from 'App/api/records/user';
import {NativeModules} from 'react-native';
import {nativeCalls} from './nativeCalls';

const kit = (moduleName: string, ...settings: unknown[]) => ({
  /** Whether this build contains the SDK. Browsers never have it. */
  isAvailable: () => !!NativeModules[moduleName],
  /** Returns undefined if the user cancels or the SDK fails. */
  login: async (): Promise<SocialUser | undefined> => {
    try {
      return (await NativeModules[moduleName]?.login(...settings)) || undefined;
    } catch {
      return undefined;
    }
  },
  logout: (accessToken?: string) => {
    const calls = nativeCalls<{logout: (token?: string) => void}>(moduleName);
    accessToken ? calls.logout(accessToken) : calls.logout();
  },
});

/**
 * SDKs that sign the user in with the app of an identity provider, in which they are already signed
 * in.
 */
export const identityKits = {
  vk: kit('VKLoginModule', ['email']),
  yandex: kit('YLoginModule'),
  tinkoff: kit('TinkoffLoginModule'),
};
