import {toRecord, toText} from 'App/helpers/server/coerce';
import {secureStorage} from 'App/platform/secureStorage';

const KEY = 'pickup_code';

/** Stores the user's last code for pickup points, because they may have no network there. */
export const storedPickupCode = {
  set: (code: {pinCode: string; userId: number}) => secureStorage.set(KEY, JSON.stringify(code)),
  /** Returns an empty string if the stored code belongs to another user. */
  get: async (userId: number) => {
    try {
      const code = toRecord(JSON.parse((await secureStorage.get(KEY)) ?? ''));
      return code.userId === userId ? toText(code.pinCode) : '';
    } catch {
      return '';
    }
  },
  forget: () => secureStorage.remove(KEY),
};
