import type {userActions} from './user';

/** What a slice answers to by forgetting the user's data: the next user of the device must not see it. */
export type SignOut =
  ReturnType<typeof userActions.logoutSuccess> | ReturnType<typeof userActions.logoutFailure>;
