import type {pushPermission as permission} from './pushPermission';

let isGranted = false;

/** The sample shop sends no push messages, so every request for the permission succeeds. */
export const pushPermission: typeof permission = {
  request: async () => {
    isGranted = true;
    return true;
  },
  check: async () => isGranted,
};
