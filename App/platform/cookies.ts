import CookieManager from '@preeternal/react-native-cookie-manager';

export type Cookie = {
  name: string;
  value: string;
  domain?: string;
  path?: string;
  /** ISO date. If undefined, the cookie lasts for the session. */
  expires?: string;
};

/** Cookies for requests and web views. Each host has its own. */
export const cookies = {
  /** Whether `clear` also removes the cookie that keeps the user signed in. */
  holdSession: true,
  /** Returns the cookies that would be sent to this URL, by name. */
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
