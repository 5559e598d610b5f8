import type {pushPermission as permission} from './pushPermission';

let isGranted = false;

/** The sample shop sends no push messages: it gets the permission whenever it is asked for. */
export const pushPermission: typeof permission = {
  request: async () => {
    isGranted = true;
    return true;
  },
  check: async () => isGranted,
};
