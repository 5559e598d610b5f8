import {renderInApp} from 'App/components/renderInApp';
import {counterpartyActions} from 'App/store/counterparties';
import {userActions} from 'App/store/user';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {personalDataBindings} from 'App/workers/user/personalDataBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {delay} from 'es-toolkit/promise/delay';
import PersonalDataScreen from './PersonalDataScreen';
import {AdditionalPhones} from './personalData/AdditionalPhones';

afterEach(() => jest.useRealTimers());

const ANNA = {id: 1, name: 'Анна', phone: '79120000000', email: 'anna@b.example'};
const OLGA = {id: 2, name: 'Ольга', phone: '79120000009', email: 'olga@b.example'};
const PHONES = [
  {id: 5, value: '79120000005'},
  {id: 6, value: '79120000006'},
];

/** Mock server. Rejects changes while `hasSession` is false, and records the accepted ones. */
const startServer = () => {
  const server = {hasSession: true, changes: [] as unknown[]};
  const change = async (data: unknown) => {
    if (!server.hasSession) {
      return {ok: false, status: 401, problem: 'CLIENT_ERROR'};
    }
    server.changes.push(data);
    return {ok: true, status: 200, data};
  };
  const api = {
    changeUserRequest: (_id: number, data: object) => change(data),
    changeAdditionalPhones: (phones: object) =>
      change(Object.values(phones).map(phone => ({id: 7, ...phone}))),
    getUserAdditionalPhones: async () => ({ok: true, status: 200, data: {items: PHONES}}),
  };
  return {server, api};
};

const show = (store: ReturnType<typeof startTestStore>['store']) => {
  const navigation = {setParams: () => undefined, isFocused: () => true};
  renderInApp(
    <PersonalDataScreen
      route={{key: 'a', name: 'PersonalData', params: {}}}
      navigation={navigation as never}
    />,
    {store},
  );
};

const open = (api: object) => {
  const {store} = startTestStore(api, ...personalDataBindings);
  store.dispatch(userActions.userSuccess(ANNA));
  show(store);
  return store;
};

test.each([
  {
    name: 'saved if the same user signs in',
    next: ANNA,
    values: ['Анна Лис', 'lis@b.example', '+7 (912) 000-00-07'],
    saved: [
      {name: 'Анна Лис'},
      {email: 'lis@b.example'},
      [{id: 5, value: '79120000007'}, PHONES[1]],
    ],
  },
  {
    name: 'dropped if another user signs in',
    next: OLGA,
    values: ['Ольга', 'olga@b.example'],
    saved: [],
  },
  {
    name: 'dropped if another user signs in before the page has noticed the lost session',
    next: OLGA,
    isImmediate: true,
    values: ['Ольга', 'olga@b.example'],
    saved: [],
  },
])('personal data that the user changed after the session was lost is $name', async row => {
  const {server, api} = startServer();
  const store = open(api);
  await act(flushPromises);

  server.hasSession = false;
  const type = (field: string, text: string) =>
    fireEvent.changeText(screen.getAllByTestId(field)[0] as never, text);
  type('personalName', 'Анна Лис');
  fireEvent(screen.getByTestId('personalName'), 'blur');
  type('additionalPhone', '+7 (912) 000-00-07');
  fireEvent(screen.getAllByTestId('additionalPhone')[0] as never, 'blur');
  // The user is still typing in this field when the app notices the lost session.
  type('personalEmail', 'lis@b.example');
  await act(flushPromises);
  const loseSession = () => void store.dispatch(userActions.sessionLost(ANNA.id));
  if (!row.isImmediate) {
    act(loseSession);
    screen.getByText('Вы вышли из аккаунта');
  }

  server.hasSession = true;
  await act(async () => {
    if (row.isImmediate) {
      loseSession();
    }
    store.dispatch(userActions.userSuccess(row.next));
    await flushPromises();
  });
  await act(flushPromises);
  row.values.map(text => screen.getByDisplayValue(text));
  expect(server.changes).toEqual(expect.arrayContaining(row.saved));
  expect(server.changes).toHaveLength(row.saved.length);
  expect(store.getState().stuff.toastMessages).toEqual([]);
});

test('a new phone number in the personal data can’t be removed while it is being saved', async () => {
  const {server, api} = startServer();
  const {store} = startTestStore(api as object, ...personalDataBindings);
  store.dispatch(userActions.userSuccess(ANNA));
  renderInApp(<AdditionalPhones userId={ANNA.id} />, {store});
  await act(flushPromises);
  fireEvent.press(screen.getByTestId('addPhone'));
  const getRows = () => screen.getAllByTestId('additionalPhone');
  fireEvent.changeText(getRows()[2] as never, '+7 (912) 000-00-07');
  fireEvent(getRows()[2] as never, 'blur');
  fireEvent.press(screen.getAllByTestId('removePhone')[2] as never);
  expect(getRows()).toHaveLength(3);
  await act(flushPromises);
  expect(server.changes).toHaveLength(1);
  expect(getRows()).toHaveLength(3);
});

test('when the personal data opens again, phone numbers and companies that were changed elsewhere reload', async () => {
  const getUserAdditionalPhones = mockSuccess({items: PHONES.slice(1)});
  const getCounterpartiesList = mockSuccess({items: [{id: 7, name: 'Ромашка'}]});
  const store = open({getUserAdditionalPhones, getCounterpartiesList});
  await act(flushPromises);
  screen.unmount();
  getUserAdditionalPhones.mockImplementation(mockSuccess({items: PHONES}));
  getCounterpartiesList.mockImplementation(mockSuccess({items: [{id: 8, name: 'Василёк'}]}));
  show(store);
  // The cached company is visible while the new list loads.
  screen.getByText('Ромашка');
  await act(flushPromises);
  expect(screen.getAllByTestId('additionalPhone')).toHaveLength(2);
  screen.getByText('Василёк');
});

test('in the personal data, phone numbers and companies that load late appear only when the user presses a button', async () => {
  jest.useFakeTimers();
  const late = (items: unknown[]) => async () => {
    await delay(3000);
    return {ok: true, status: 200, data: {items}};
  };
  const company = {id: 7, name: 'Ромашка', inn: '6600000001'};
  open({getUserAdditionalPhones: late(PHONES), getCounterpartiesList: late([company])});
  await act(() => jest.advanceTimersByTimeAsync(4000));
  expect(screen.queryByTestId('additionalPhone')).toBeNull();
  expect(screen.queryByText('Ромашка')).toBeNull();
  fireEvent.press(screen.getByText('Все номера'));
  fireEvent.press(screen.getByText('Все контрагенты'));
  expect(screen.getAllByTestId('additionalPhone')).toHaveLength(2);
  screen.getByText('Ромашка');
});

test("the user's first company appears after it is added, even if the empty list loaded slowly", async () => {
  jest.useFakeTimers();
  const companies: object[] = [];
  const store = open({
    getUserAdditionalPhones: mockSuccess({items: []}),
    getCounterpartiesList: async () => {
      await delay(3000);
      return {ok: true, status: 200, data: {items: [...companies]}};
    },
    addCounterparty: mockSuccess({}),
  });
  const wait = () => act(() => jest.advanceTimersByTimeAsync(4000));
  await wait();
  const company = {inn: '6600000001', name: 'Ромашка'};
  companies.push({id: 7, ...company});
  act(() => void store.dispatch(counterpartyActions.addCounterpartyRequest(company)));
  // Wait for two requests: one adds the company, the other reloads the list.
  await wait();
  await wait();
  screen.getByText('Ромашка');
});
