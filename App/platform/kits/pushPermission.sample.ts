import type {pushPermission as permission} from './pushPermission';

let isGranted = false;

/** The sample shop sends nothing: it may, as soon as somebody asks. */
export const pushPermission: typeof permission = {
  request: async () => {
    isGranted = true;
    return true;
  },
  check: async () => isGranted,
};
