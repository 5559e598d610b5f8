import type {SecureStorage} from './secureStorage';

const values = new Map<string, string>();

/**
 * Keeps secrets only until the page closes, because any script on the page could read the browser's
 * storage.
 */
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
