import type {SecureStorage} from './secureStorage';

const values = new Map<string, string>();

/** Any script of a page can read what a browser stores, so here secrets last only as long as the page. */
export const secureStorage: SecureStorage = {
  isSecure: false,
  get: async key => values.get(key),
  set: async (key, value) => {
    values.set(key, value);
    return true;
  },
  remove: async key => {
    values.delete(key);
    return true;
  },
};
