import {pick} from 'es-toolkit/object/pick';

/**
 * The session has ended. `LOGOUT_SUCCESS` means that the server has confirmed a sign-out.
 * `LOGOUT_FAILURE` means that it hasn't, or that the session was lost.
 */
export type SignOut = {type: 'LOGOUT_SUCCESS'} | {type: 'LOGOUT_FAILURE'; userId?: number};

/** A guest has signed in, which changes their cart and gifts. */
export type SignIn = {type: 'GUEST_SIGNED_IN'};

export const isSignOut = ({type}: {type: string}) =>
  type === 'LOGOUT_SUCCESS' || type === 'LOGOUT_FAILURE';

/** Handlers that run `leave` when the session ends, for whatever reason. */
export const onSignOut = <State extends object>(leave: (state: State) => State) => ({
  LOGOUT_SUCCESS: leave,
  LOGOUT_FAILURE: leave,
});

/** Returns the initial state with the current values of the `kept` fields. */
export const resetSlice = <State extends object>(
  state: State,
  initial: State,
  kept: readonly (keyof State)[],
): State => (kept.length ? {...initial, ...pick(state, [...kept])} : initial);

/**
 * Handlers that clear the user's data when the session ends. The `kept` fields stay, because they
 * are public or belong to the device. The `keptAfterLoss` fields stay only after a
 * `LOGOUT_FAILURE`.
 */
export const resetOnSignOut = <State extends object>(
  initial: State,
  kept: readonly (keyof State)[] = [],
  keptAfterLoss: readonly (keyof State)[] = [],
) => ({
  LOGOUT_SUCCESS: (state: State) => resetSlice(state, initial, kept),
  LOGOUT_FAILURE: (state: State) => resetSlice(state, initial, [...kept, ...keptAfterLoss]),
});
