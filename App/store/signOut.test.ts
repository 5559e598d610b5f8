/*
 * Runs the root reducer on plain actions, without a store, to check what the end of a session
 * leaves in the state. One test marks the slices and looks for the marks that survive, and the
 * other lets a second user sign in after the first.
 */
import {mapValues} from 'es-toolkit/object/mapValues';
import {deferredSlices} from './deferredSlices';
import {addSlices, type RootState, rootReducer} from './rootReducer';
import {selectActiveCounterparty, userActions} from './user';
import {selectHasLegalEntity} from './user/activeCounterparty';

/**
 * Slices that keep their state after a sign-out. `category` removes only the user's orders. All
 * other slices must clear the user's data, usually with `resetOnSignOut`.
 */
const PUBLIC = [
  'location',
  'developer',
  'settings',
  'category',
  'catalogPages',
  'onboarding',
  'currencies',
  'trademarks',
];

addSlices(deferredSlices);

test('after a sign-out, only public slices keep their state', () => {
  const initial = rootReducer(undefined, {type: 'INITIAL'});
  // The mark survives where a reducer spreads the old state, and vanishes where it returns its
  // initial state.
  const used = mapValues(initial, slice => ({...slice, ofUser: true})) as unknown as RootState;
  const signedOut = Object.entries(rootReducer(used, userActions.logoutSuccess()));
  // The comparison includes the order, so `PUBLIC` must follow the order of the slices in the
  // state.
  expect(signedOut.flatMap(([name, slice]) => ('ofUser' in slice ? name : []))).toEqual(PUBLIC);
});

test.each([
  {name: 'a sign-out', signOut: userActions.logoutSuccess()},
  {name: 'a lost session', signOut: userActions.sessionLost()},
])("after $name, the next user doesn't buy for the company of the previous user", ({signOut}) => {
  const company = {id: 5, type: 'legalEntity' as const};
  // The explicit `undefined` makes the reducer build its initial state. Without it, `reduce` would
  // take the first action as the state.
  const next = [
    userActions.userSuccess({id: 1}),
    userActions.getActiveCounterpartySuccess(company, {items: [company]}),
    signOut,
    userActions.userSuccess({id: 2}),
  ].reduce<RootState | undefined>(rootReducer, undefined) as RootState;
  expect([selectActiveCounterparty(next), selectHasLegalEntity(next)]).toEqual([null, false]);
});
