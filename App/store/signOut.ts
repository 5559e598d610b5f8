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

/** Handlers that apply `change` to the state when the session ends, for whatever reason. */
export const onSignOut = <State extends object>(change: (state: State) => State) => ({
  LOGOUT_SUCCESS: change,
  LOGOUT_FAILURE: change,
});

export const resetSlice = <State extends object>(
  state: State,
  initial: State,
  kept: readonly (keyof State)[],
): State => (kept.length ? {...initial, ...pick(state, [...kept])} : initial);

/**
 * Handlers that clear the user's data when the session ends. The `kept` fields stay, because they
 * are public or belong to the device. After a `LOGOUT_FAILURE`, the `keptAfterLoss` fields stay,
 * too, so that the user keeps their place in lists.
 */
export const resetOnSignOut = <State extends object>(
  initial: State,
  kept: readonly (keyof State)[] = [],
  keptAfterLoss: readonly (keyof State)[] = [],
) => ({
  LOGOUT_SUCCESS: (state: State) => resetSlice(state, initial, kept),
  LOGOUT_FAILURE: (state: State) => resetSlice(state, initial, [...kept, ...keptAfterLoss]),
});
