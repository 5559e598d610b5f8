import {mapValues} from 'es-toolkit/object/mapValues';
import {deferredSlices} from './deferredSlices';
import {addSlices, type RootState, rootReducer} from './rootReducer';
import {selectActiveCounterparty, userActions} from './user';
import {selectHasLegalEntity} from './user/activeCounterparty';

/**
 * Slices of what belongs to the device or to everybody; `category` drops the user's orders by itself. Any other slice
 * uses `resetOnSignOut`.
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

test('a slice forgets the user who leaves, unless it never holds anything of his', () => {
  const initial = rootReducer(undefined, {type: 'INITIAL'});
  const used = mapValues(initial, slice => ({...slice, ofUser: true})) as unknown as RootState;
  const left = Object.entries(rootReducer(used, userActions.logoutSuccess()));
  expect(left.flatMap(([name, slice]) => ('ofUser' in slice ? name : []))).toEqual(PUBLIC);
});

test.each([userActions.logoutSuccess(), userActions.sessionLost()])(
  'after $type the next user doesn’t buy for the company of the last one',
  signOut => {
    const company = {id: 5, type: 'legalEntity' as const};
    const next = [
      userActions.userSuccess({id: 1}),
      userActions.getActiveCounterpartySuccess(company, {items: [company]}),
      signOut,
      userActions.userSuccess({id: 2}),
    ].reduce<RootState | undefined>(rootReducer, undefined) as RootState;
    expect([selectActiveCounterparty(next), selectHasLegalEntity(next)]).toEqual([null, false]);
  },
);
