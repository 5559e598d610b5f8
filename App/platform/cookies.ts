import CookieManager from '@preeternal/react-native-cookie-manager';

export type Cookie = {
  name: string;
  value: string;
  domain?: string;
  path?: string;
  /** ISO date; without one the cookie lasts for the session. */
  expires?: string;
};

/** The cookies that requests and web views send along; each host gets its own. */
export const cookies = {
  /** Whether `clear` removes the cookie that a session hangs on. */
  holdSession: true,
  /** The cookies that the address would get, by name. */
  get: (url: string): Promise<Record<string, Cookie>> => CookieManager.get(url),
  set: async (url: string, cookie: Cookie): Promise<void> => {
    await CookieManager.set(url, {path: '/', ...cookie});
  },
  remove: async (url: string, name: string): Promise<void> => {
    await CookieManager.clearByName(url, name);
  },
  clear: async (): Promise<void> => {
    await CookieManager.clearAllStores();
  },
};
