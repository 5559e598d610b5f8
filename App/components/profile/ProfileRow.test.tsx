import type {ProfileItem} from 'App/api/records/user';
import {press, renderInApp} from 'App/components/renderInApp';
import {setInstance} from 'App/navigation/navigationHandle';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import {ProfileRow} from './ProfileRow';

const open = jest.fn();
beforeEach(() => {
  open.mockClear();
  setInstance({open} as unknown as Parameters<typeof setInstance>[0]);
});
afterEach(() => setInstance());

const label = 'Строка';
const url = 'https://tavimart.ru/info/';

test.each<{row: ProfileItem; opens?: [name: string, params: object]; does?: object}>([
  {
    row: {action: 'navigate', screen: 'WaitingList', values: {count: 2}},
    opens: ['WaitingList', {count: 2}],
  },
  {
    row: {action: 'navigate', screen: 'Info', url},
    does: {type: 'OPEN_URL', link: url, params: {recordPages: true}},
  },
  {row: {action: 'navigate', screen: 'JP', url}, opens: ['JP', {isOpen: true}]},
  {row: {action: 'navigate'}},
  {row: {action: 'boxSearch'}, does: {type: 'OPEN_CAMERA_REQUEST', typeCamera: 'boxBarcode'}},
  {row: {action: 'showMessengersModal', data: []}},
  {
    row: {action: 'showMessengersModal', data: [{name: 'Чат', action: 'Consultant'}]},
    does: {type: 'SHOW_SWIPE_MODAL', typeModal: 'Messengers'},
  },
  {row: {action: 'constructor', screen: 'WaitingList'}},
])('a press on $row', async ({row, opens, does}) => {
  const {store, actions} = startTestStore({});
  store.dispatch(userActions.userSuccess({id: 7, active_jp_purchase: {id: 1}}));
  renderInApp(<ProfileRow item={{label, ...row}} />, {store});
  const before = actions.length;
  await press(label);
  expect(open.mock.calls).toEqual(opens ? [opens] : []);
  expect(actions.slice(before)).toEqual(does ? [expect.objectContaining(does)] : []);
});

test.each([
  [11, '11'],
  ['99+', '99+'],
  [0, undefined],
  ['0', undefined],
  [undefined, undefined],
])('shows the count %p as %p', (count, text) => {
  renderInApp(<ProfileRow item={{label, count}} />);
  expect(screen.queryByText(/\d/)?.props.children).toBe(text);
});
