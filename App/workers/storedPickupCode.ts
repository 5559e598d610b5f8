import {toRecord, toText} from 'App/helpers/server/coerce';
import {secureStorage} from 'App/platform/secureStorage';

const KEY = 'pickup_code';

/** The buyer's last code for pickup points. He may stand there without a network. */
export const storedPickupCode = {
  set: (code: {pinCode: string; userId: number}) => secureStorage.set(KEY, JSON.stringify(code)),
  /** That of another user is none. */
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
