import {pick} from 'es-toolkit/object/pick';

/** The user has left: by a sign-out that the server confirmed, or because the session was lost. */
export type SignOut = {type: 'LOGOUT_SUCCESS'} | {type: 'LOGOUT_FAILURE'; userId?: number};

/** A guest has become a user, whose cart and presents are others than before. */
export type SignIn = {type: 'GUEST_SIGNED_IN'};

export const isSignOut = ({type}: {type: string}) =>
  type === 'LOGOUT_SUCCESS' || type === 'LOGOUT_FAILURE';

/** What a slice does when the user leaves, in whichever way. */
export const onSignOut = <State extends object>(leave: (state: State) => State) => ({
  LOGOUT_SUCCESS: leave,
  LOGOUT_FAILURE: leave,
});

/** The state as it is at first, but for the named fields. */
export const resetSlice = <State extends object>(
  state: State,
  initial: State,
  kept: readonly (keyof State)[],
): State => (kept.length ? {...initial, ...pick(state, [...kept])} : initial);

/**
 * The handlers by which a slice forgets the user who leaves. Only the named fields stay, which belong to
 * the device or to everybody; `keptAfterLoss` stay too where the user didn't ask to leave.
 */
export const resetOnSignOut = <State extends object>(
  initial: State,
  kept: readonly (keyof State)[] = [],
  keptAfterLoss: readonly (keyof State)[] = [],
) => ({
  LOGOUT_SUCCESS: (state: State) => resetSlice(state, initial, kept),
  LOGOUT_FAILURE: (state: State) => resetSlice(state, initial, [...kept, ...keptAfterLoss]),
});
