import type {SocialUser} from 'App/api/records/user';
import {NativeModules} from 'react-native';
import {nativeCalls} from './nativeCalls';

const kit = (moduleName: string, ...settings: unknown[]) => ({
  /** Other builds, and browsers, don't have it. */
  isAvailable: () => !!NativeModules[moduleName],
  /** Nothing when the user gave up, or the kit did. */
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

/** The phone's own apps of identity providers, which know already who uses it. */
export const identityKits = {
  vk: kit('VKLoginModule', ['email']),
  yandex: kit('YLoginModule'),
  tinkoff: kit('TinkoffLoginModule'),
};
