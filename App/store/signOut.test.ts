import {mapValues} from 'es-toolkit/object/mapValues';
import {laterSlices} from './laterSlices';
import {addSlices, type RootState, rootReducer} from './rootReducer';
import {userActions} from './user';

/** What they hold belongs to the device or to everybody. Any other slice uses `forgetUser`. */
const PUBLIC = [
  'location',
  'developer',
  'settings',
  'category',
  'catalogPages',
  'onboarding',
  'trademarks',
];

addSlices(laterSlices);

test('a slice forgets the user who leaves, unless it never holds anything of his', () => {
  const initial = rootReducer(undefined, {type: 'INITIAL'});
  const used = mapValues(initial, slice => ({...slice, ofUser: true})) as unknown as RootState;
  const left = Object.entries(rootReducer(used, userActions.logoutSuccess()));
  expect(left.flatMap(([name, slice]) => ('ofUser' in slice ? name : []))).toEqual(PUBLIC);
});
