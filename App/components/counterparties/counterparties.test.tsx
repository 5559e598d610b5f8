import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {selectBuyerKeyParts, userActions} from 'App/store/user';
import {daDataBindings} from 'App/workers/location/daDataBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {personalDataBindings} from 'App/workers/user/personalDataBindings';
import {userBindings} from 'App/workers/user/userBindings';
import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import {Counterparties} from './Counterparties';
import {CounterpartyBlock} from './CounterpartyBlock';

const company = {id: 7, name: 'Ромашка', inn: '6600000001', canDelete: true};
const mockRejection = (field: string, message: string) =>
  jest.fn(async () => ({
    ok: false,
    status: 422,
    problem: 'CLIENT_ERROR',
    data: {fields: [{field, message}]},
  }));

const open = (api: object) => {
  const {store} = startTestStore(
    {getCounterpartiesList: mockSuccess({items: [company], canAdd: true}), ...api} as never,
    ...personalDataBindings,
    ...userBindings,
    ...daDataBindings,
  );
  store.dispatch(userActions.userSuccess({id: 1}));
  renderInApp(
    <>
      <Counterparties />
      <CounterpartyBlock />
      <SwipeModal />
    </>,
    {store},
  );
  return store;
};

test.each([
  {
    title:
      'adding a company from the register sends its tax number and name, and the button no longer says "Добавить"',
    inn: '5500000033',
    presses: ['Лён', 'Добавить'],
    typed: '',
    name: 'Лён',
  },
  {
    title:
      'adding a company with a typed name sends its tax number and name, and the button no longer says "Добавить"',
    inn: '1',
    presses: ['Заполнить вручную'],
    typed: 'Новая',
    name: 'Новая',
  },
])('$title', async ({inn, presses, typed, name}) => {
  const addCounterparty = jest.fn(() => new Promise(() => undefined));
  open({
    addCounterparty,
    getLegalEntities: mockSuccess({items: typed ? [] : [{name, inn}]}),
  });
  await press('Добавить контрагента');
  fireEvent.changeText(await screen.findByTestId('counterpartyInn'), `ИНН ${inn}`);
  await press(...presses);
  if (typed) {
    fireEvent.changeText(screen.getByTestId('counterpartyName'), typed);
    await press('Добавить');
  }
  expect(addCounterparty.mock.calls).toEqual([[inn, name]]);
  expect(screen.queryByText('Добавить')).toBeNull();
});

test('after a rejected deletion, the reason appears, and a second press deletes the company', async () => {
  const deleteCounterparty = mockRejection('id', 'Есть неоплаченный заказ');
  open({deleteCounterparty});
  await press('Удалить контрагента Ромашка', 'Удалить');
  await screen.findByText('Есть неоплаченный заказ');
  deleteCounterparty.mockImplementationOnce(mockSuccess() as never);
  await press('Удалить');
  await waitFor(() => expect(screen.queryByLabelText('Удалить контрагента Ромашка')).toBeNull());
});

test.each([
  {
    name: 'selecting another counterparty changes the query keys, so that prices reload',
    reply: {ok: true, status: 200, data: {id: 7}},
  },
  {
    name: 'selecting another counterparty changes the query keys even if the response is lost',
    reply: {ok: false, problem: 'NETWORK_ERROR'},
  },
])('$name', async ({reply}) => {
  let activeId = 0;
  const store = open({
    getActiveCounterparty: () =>
      mockSuccess({
        items: [
          {id: 0, name: 'Анна', type: 'individual', isSelected: activeId === 0},
          {id: 7, name: 'Ромашка', type: 'legalEntity', isSelected: activeId === 7},
        ],
      })(),
    setUserActiveCounterparty: async (_userId: number, id: number) => {
      activeId = id;
      return reply;
    },
    getLegalEntities: mockSuccess({items: []}),
  });
  store.dispatch(userActions.getActiveCounterpartyRequest());
  await screen.findByLabelText('Контрагент: Анна');
  const before = selectBuyerKeyParts(store.getState());
  await press('Контрагент: Анна', 'Ромашка');
  await screen.findByLabelText('Контрагент: Ромашка');
  expect(selectBuyerKeyParts(store.getState())).not.toBe(before);
});

/** Selects a company. The server only responds to this change when `respond` is called. */
const selectCompany = async () => {
  const setUserActiveCounterparty = mockSuccess({});
  let respond = (_response: object) => {};
  setUserActiveCounterparty.mockReturnValueOnce(
    new Promise(resolve => (respond = resolve)) as never,
  );
  const items = [{id: 0, name: 'Анна', type: 'individual', isSelected: true}, company];
  const store = open({
    getActiveCounterparty: mockSuccess({items}),
    setUserActiveCounterparty,
    getCurrentUser: mockSuccess({}),
  });
  store.dispatch(userActions.getActiveCounterpartyRequest());
  await press('Контрагент: Анна', 'Ромашка');
  return {store, setUserActiveCounterparty, respond};
};

test('the user can select the previous counterparty again before the server has confirmed another one', async () => {
  const {setUserActiveCounterparty, respond} = await selectCompany();
  await press('Контрагент: Анна', 'Анна');
  respond({ok: true, status: 200});
  await waitFor(() => expect(setUserActiveCounterparty).toHaveBeenLastCalledWith(1, 0));
});

test.each([
  {name: 'a message appears if the server rejects a counterparty', presses: [], messages: 1},
  {
    name: 'no message appears if the server rejects a counterparty after the user has selected the previous one again',
    presses: ['Контрагент: Анна', 'Анна'],
    messages: 0,
  },
])('$name', async ({presses, messages}) => {
  const {store, respond} = await selectCompany();
  await press(...presses);
  respond({ok: false, status: 422, problem: 'CLIENT_ERROR'});
  await waitFor(() => expect(store.getState().mutations.pending).toEqual([]));
  expect(store.getState().stuff.toastMessages).toHaveLength(messages);
});
