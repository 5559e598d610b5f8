import type {pushPermission as permission} from './pushPermission';

let isGranted = false;

/** The sample shop sends no push messages, so it grants the permission without asking the user. */
export const pushPermission: typeof permission = {
  request: async () => {
    isGranted = true;
    return true;
  },
  check: async () => isGranted,
};
