/*
 * Checks what a press on a profile row does and when a row shows its count. The first table
 * renders a row with a real store and a mocked navigation, presses it, and compares both the
 * screens opened and the actions dispatched. A case that lists neither expects that nothing
 * happens at all. The second table only renders rows and looks for the text of the badge.
 */
import type {ProfileItem} from 'App/api/records/user';
import {press, renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import {ProfileRow} from './ProfileRow';

/**
 * Shared by all cases, so its calls have to be cleared before each one.
 */
const open = jest.fn();
beforeEach(() => {
  open.mockClear();
  // The mock has only `open`, the one method the rows call, hence the cast to the full type.
  setInstance({open} as unknown as Parameters<typeof setInstance>[0]);
});
// Takes the mock out again, so it doesn't stay registered after a test.
afterEach(() => setInstance());

const label = 'Строка';
const url = 'https://tavimart.ru/info/';

// `opens` holds the exact arguments of the single expected call. `dispatches` needs to list only
// the properties that matter, because it is matched partially.
test.each<{
  name: string;
  row: ProfileItem;
  opens?: [name: string, params: object];
  dispatches?: object;
}>([
  {
    name: 'opens the screen that the server names, with its params',
    row: {action: 'navigate', screen: 'WaitingList', values: {count: 2}},
    opens: ['WaitingList', {count: 2}],
  },
  {
    name: 'opens its URL if the server sends one',
    row: {action: 'navigate', screen: 'Info', url},
    dispatches: {type: 'OPEN_URL', link: url, params: {recordPages: true}},
  },
  {
    name: 'opens the screen of joint purchases, even if the server also sends a URL',
    row: {action: 'navigate', screen: 'JP', url},
    opens: ['JP', {isOpen: true}],
  },
  {name: 'does nothing if the server names no screen for it', row: {action: 'navigate'}},
  {
    name: 'opens the barcode scanner for boxes',
    row: {action: 'boxSearch'},
    dispatches: {type: 'OPEN_CAMERA_REQUEST', typeCamera: 'boxBarcode'},
  },
  {
    name: 'does nothing if there are no messengers to show',
    row: {action: 'showMessengersModal', data: []},
  },
  {
    name: 'shows the messengers',
    row: {action: 'showMessengersModal', data: [{name: 'Чат', action: 'Consultant'}]},
    dispatches: {type: 'SHOW_SWIPE_MODAL', typeModal: 'Messengers'},
  },
  {name: 'ignores an unknown action', row: {action: 'constructor', screen: 'WaitingList'}},
])('a press on a profile row $name', async ({row, opens, dispatches}) => {
  const {store, actions} = startTestStore({});
  // The active purchase is what makes the joint purchases case expect `isOpen: true`.
  store.dispatch(userActions.userSuccess({id: 7, active_jp_purchase: {id: 1}}));
  renderInApp(<ProfileRow item={{label, ...row}} />, {store});
  // Setting up the user and rendering may dispatch too, so only actions after this point are
  // compared.
  const before = actions.length;
  await press(label);
  expect(open.mock.calls).toEqual(opens ? [opens] : []);
  // The array must match in length, so an extra action fails the test even though the properties
  // are matched partially.
  expect(actions.slice(before)).toEqual(dispatches ? [expect.objectContaining(dispatches)] : []);
});

test.each([
  ['shows its count', 11, '11'],
  ['shows a count such as “99+”', '99+', '99+'],
  ['hides a count of zero', 0, undefined],
  ['hides a count of zero that the server sends as a string', '0', undefined],
  ['shows no count if the server sends none', undefined, undefined],
])('a profile row %s', (_name, count, text) => {
  renderInApp(<ProfileRow item={{label, count}} />);
  // The label has no digits, so the pattern can find only the badge. Without a badge the query
  // gives null and the result is undefined.
  expect(screen.queryByText(/\d/)?.props.children).toBe(text);
});
