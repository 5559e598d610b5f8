import {userActions} from './user';

/** What a slice answers to by forgetting the user's data: the next user of the device must not see it. */
export type SignOut =
  ReturnType<typeof userActions.logoutSuccess> | ReturnType<typeof userActions.logoutFailure>;

const types: string[] = [userActions.logoutSuccess.type, userActions.logoutFailure.type];

/** What was asked for the user who has left counts no more. */
export const isSignOut = ({type}: {type: string}) => types.includes(type);
