import type {Api} from 'App/api/Api';
import type {OrderRecord} from 'App/api/records/order';
import {press, renderInApp} from 'App/components/renderInApp';
import type {NavigationHandle} from 'App/navigation/navigationHandle';
import {setInstance} from 'App/navigation/navigationHandle';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import {placingActions} from 'App/store/order/placing';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import type {UnknownAction} from 'redux';
import PinCodeOrderScreen from './PinCodeOrderScreen';

const push = jest.fn();
const popTo = jest.fn();
const navigation = {
  push,
  popTo,
  getCurrentRoute: () => ({key: 'code', name: 'VerificationScreen'}),
};
beforeAll(() => setInstance(navigation as Partial<NavigationHandle> as NavigationHandle));
afterAll(() => setInstance());
beforeEach(() => jest.clearAllMocks());

const refuse = (field: string, message: string) =>
  jest.fn(async () => ({ok: false, status: 422, data: [{field, message}]}));
const WRONG = 'Неверный код.<br/>Исправьте его или отправьте новый.';

const toPage = (params: {isForStaff?: boolean} = {}) => (
  <PinCodeOrderScreen
    navigation={{} as never}
    route={{key: 'code', name: 'VerificationScreen', params}}
  />
);

type Setting = {
  order?: OrderRecord;
  /** Phone number that has just received a code. */
  sentTo?: string;
  pages?: ReactElement;
};

const start = (api: object = {}, {order, sentTo, pages = toPage()}: Setting = {}) => {
  const methods = {
    getPinCode: mockSuccess({}),
    validateOrder: mockSuccess({}),
    createOrder: mockSuccess({id: 5}),
    ...api,
  };
  const {store} = startTestStore(methods as unknown as Partial<Api>, ...orderBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(orderDraftActions.createOrderData({contact_phone: '79120000000', ...order}));
  if (sentTo) {
    store.dispatch(placingActions.pinCodeSuccess(sentTo));
  }
  renderInApp(pages, {store});
  return {store, ...methods};
};
const type = (code: string) => fireEvent.changeText(screen.getByTestId('pinInput'), code);

test.each([
  {title: 'a confirmation code is requested when its page opens', requests: 1, opens: []},
  {
    title: 'no confirmation code is requested if the phone has just received one',
    sentTo: '79120000000',
    requests: 0,
    opens: [],
  },
  {
    title: 'a confirmation code is requested if the last one was sent to another phone number',
    sentTo: '79120000001',
    requests: 1,
    opens: [],
  },
  {
    title: 'an order with a foreign phone number is confirmed by phone call',
    order: {contact_phone: '375291234567'},
    requests: 0,
    opens: ['OrderPhoneConfirmation'],
  },
  {
    title: 'an order is confirmed by phone call if the server sends no confirmation code',
    api: {getPinCode: mockSuccess({code: 403})},
    requests: 1,
    opens: ['OrderPhoneConfirmation'],
  },
])('$title', async ({api, order, sentTo, requests, opens}) => {
  const {getPinCode} = start(api, {order, sentTo});
  await waitFor(() => expect(push.mock.calls.flat()).toEqual(opens));
  await waitFor(() => expect(getPinCode).toHaveBeenCalledTimes(requests));
});

test('if the phone number changes and the connection is lost, the new number gets a code once the app is online again', async () => {
  const Tab = createBottomTabNavigator();
  const {store, getPinCode} = start(
    {getPinCode: jest.fn(() => new Promise(() => undefined))},
    {
      pages: (
        <Tab.Navigator>
          <Tab.Screen name="Код">{() => toPage()}</Tab.Screen>
          <Tab.Screen name="Телефон">{() => null}</Tab.Screen>
        </Tab.Navigator>
      ),
    },
  );
  const dispatch = (action: UnknownAction) => act(async () => void store.dispatch(action));
  await press('Телефон', 'Код');
  expect(screen.queryByText('Отправить ещё раз')).toBeNull();
  await press('Телефон');
  await dispatch(orderDraftActions.updateOrderData({contact_phone: '79120000001'}));
  await dispatch(stuffActions.saveConnectionStatus(false));
  await press('Код');
  expect(getPinCode).toHaveBeenCalledTimes(1);
  await dispatch(stuffActions.saveConnectionStatus(true));
  expect(getPinCode).toHaveBeenCalledTimes(2);
  expect(getPinCode).toHaveBeenLastCalledWith('79120000001', undefined);
});

test('an employee can request the confirmation code by SMS only after the push notification was sent', async () => {
  let send: (response: object) => void = () => undefined;
  const getPinCode = jest.fn(
    () =>
      new Promise(resolve => {
        send = resolve;
      }),
  );
  start({getPinCode}, {pages: toPage({isForStaff: true})});
  await waitFor(() => expect(getPinCode).toHaveBeenCalledTimes(1));
  await press('Отправить код по СМС');
  expect(screen.queryByText('Введите код из СМС')).toBeNull();
  await act(async () => send({ok: true, data: {}}));
  await press('Отправить код по СМС');
  screen.getByText('Введите код из СМС');
  expect(getPinCode).toHaveBeenCalledTimes(2);
});

test('after the server has rejected a confirmation code, the user can type another one, and the order is placed once', async () => {
  const validateOrder = refuse('pin_code', WRONG);
  const {store, createOrder} = start({validateOrder});
  type('12,4');
  expect(validateOrder).not.toHaveBeenCalled();
  type('1234');
  await screen.findByText('Неверный код.\nИсправьте его или отправьте новый.');
  expect(createOrder).not.toHaveBeenCalled();

  validateOrder.mockImplementation(mockSuccess({}) as never);
  // After a rejected code, the next digit starts a new one.
  type('12345');
  expect(screen.getByTestId('pinInput').props.value).toBe('5');
  // Autofill appends the code from the SMS to the digit that was typed.
  type('55678');
  type('5679');
  await waitFor(() => expect(popTo).toHaveBeenCalledWith('OrderDetailsStep'));
  expect(createOrder.mock.calls).toEqual([[expect.objectContaining({pin_code: '5678'})]]);
  expect(orderSelector(store.getState()).pin_code).toBe('5678');
});

test('after a lost session, the user can sign in on the page for the confirmation code and keeps the typed digits', async () => {
  const {store} = start();
  const dispatch = (action: UnknownAction) => act(async () => void store.dispatch(action));
  await dispatch(userActions.userSuccess({id: 1}));
  type('12');
  await dispatch(userActions.sessionLost(1));
  screen.getByText('Вы вышли из аккаунта');
  screen.getByText('Войти');
  await dispatch(userActions.userSuccess({id: 1}));
  expect(screen.getByTestId('pinInput').props.value).toBe('12');
});

test('a change of the phone number clears a rejected confirmation code, but not digits that the user is typing', async () => {
  const {store} = start({validateOrder: refuse('pin_code', WRONG)}, {sentTo: '79120000000'});
  const changePhone = (phone: string) =>
    act(async () => void store.dispatch(orderDraftActions.updateOrderData({contact_phone: phone})));
  type('1234');
  await screen.findByText(/Неверный код/);
  await changePhone('79120000011');
  await waitFor(() => expect(screen.getByTestId('pinInput').props.value).toBe(''));
  expect(screen.queryByText(/Неверный код/)).toBeNull();
  type('56');
  await changePhone('79120000021');
  expect(screen.getByTestId('pinInput').props.value).toBe('56');
});

test.each([
  ['an unavailable delivery date', {createOrder: refuse('delivery_dates', 'Дата прошла')}],
  ['a missing name', {validateOrder: refuse('contact_name', 'Укажите ФИО')}],
])(
  'after the user has typed the confirmation code, %s takes them back to the last step of the checkout',
  async (_case, api) => {
    start(api);
    type('1234');
    await waitFor(() => expect(popTo).toHaveBeenCalledWith('OrderDetailsStep'));
    await act(async () => undefined);
  },
);
