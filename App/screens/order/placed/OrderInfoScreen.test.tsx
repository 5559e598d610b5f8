import {HandlerContainer} from 'App/components/handlers/HandlerContainer';
import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import type {ScreenProps} from 'App/navigation/screen';
import {RefreshControl} from 'App/platform/scrolling/RefreshControl';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {blockBindings} from 'App/workers/blocks';
import {cartBindings} from 'App/workers/cart/cartBindings';
import {customRequestBindings} from 'App/workers/customRequests';
import {orderBindings} from 'App/workers/order/orderBindings';
import {
  flushPromises,
  mockClientError,
  mockServerError,
  mockSuccess,
  startTestStore,
} from 'App/workers/testStore';
import {act, screen} from '@testing-library/react-native';
import type {Store} from 'redux';
import OrderInfoScreen from './OrderInfoScreen';

const button = {
  label: 'Повторить заказ',
  action: 'orderRepeat',
  popupButtons: [{label: 'Отменить заказ', action: 'orderCancel'}],
};
const page = {items: [{component: 'Button', props: button}]};

/** Renders the page of an order. The order id is a string, as if a link had opened the page. */
const showOrder = async (api: object) => {
  const getOrderById = mockSuccess<object>(page);
  const {store} = startTestStore(
    {getOrderById, ...api},
    ...blockBindings,
    ...customRequestBindings,
    ...orderBindings,
    ...cartBindings,
  );
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(userActions.userSuccess({id: 1}));
  const navigation = {setParams: () => undefined, goBack: () => undefined};
  const route = {key: 'a', name: 'OrderInfo', params: {orderId: '7'}};
  const props = {navigation, route} as unknown as ScreenProps<'OrderInfo'>;
  renderInApp(
    <>
      <OrderInfoScreen {...props} />
      <HandlerContainer />
      <SwipeModal />
    </>,
    {store},
  );
  await act(flushPromises);
  const {getState} = store;
  const toasts = () => getState().stuff.toastMessages.map(({text}) => text);
  return {getOrderById, store, getState, toasts};
};

const active = mockSuccess({status: 'active', reasons: [{id: 3, title: 'Долго ждать'}]});
const ASK = ['Подробнее', 'Отменить заказ'];
const CANCEL = [...ASK, 'Долго ждать', 'Отменить заказ'];
const WAITS = 'Заказ № 7 ждёт отмены. Это может занять несколько минут';
const activeOnce = () => mockSuccess<object>({status: 'x'}).mockImplementationOnce(active);

test.each([
  {
    case: 'the cancellation was accepted',
    reasons: active,
    cancel: mockSuccess(),
    presses: CANCEL,
    sent: 1,
    says: [WAITS],
    pageLoads: 2,
  },
  {
    case: 'the cancellation was rejected',
    reasons: active,
    cancel: mockClientError(),
    presses: CANCEL,
    sent: 1,
    says: [],
    pageLoads: 1,
  },
  {
    case: 'the cancellation has failed',
    reasons: active,
    cancel: mockServerError(),
    presses: CANCEL,
    sent: 1,
    says: [],
    pageLoads: 2,
  },
  {
    case: 'the cancellation timed out and the order is still active',
    reasons: active,
    cancel: jest.fn(async () => ({ok: false, status: null, problem: 'TIMEOUT_ERROR'})),
    presses: CANCEL,
    sent: 1,
    says: [],
    pageLoads: 2,
  },
  {
    case: 'the order was cancelled although the response was lost',
    reasons: activeOnce(),
    cancel: mockServerError(),
    presses: CANCEL,
    sent: 1,
    says: [WAITS],
    pageLoads: 2,
  },
  {
    case: 'the order is already being cancelled',
    reasons: activeOnce(),
    presses: [...CANCEL, ...ASK],
    sent: 1,
    says: [WAITS, WAITS],
    pageLoads: 3,
  },
  {
    case: 'the order can no longer be cancelled',
    reasons: mockSuccess({status: 'x'}),
    presses: ASK,
    sent: 0,
    says: ['Сейчас этот заказ нельзя отменить'],
    pageLoads: 2,
  },
  {
    case: "the app couldn't check whether the order can be cancelled",
    reasons: mockClientError(),
    presses: ASK,
    sent: 0,
    says: ['Не удалось узнать, можно ли отменить заказ. Попробуйте ещё раз'],
    pageLoads: 1,
  },
])('tells the user if $case', async ({reasons, cancel, presses, sent, says, pageLoads}) => {
  const cancelOrder = cancel ?? mockSuccess();
  const {getOrderById, toasts} = await showOrder({getOrderCancelReason: reasons, cancelOrder});
  await press(...presses);
  expect(cancelOrder.mock.calls).toEqual(sent ? [[7, [3], '']] : []);
  expect(toasts()).toEqual(says);
  // The page reloads each time the order may have changed. The form shows an error if the order
  // wasn't cancelled.
  expect(getOrderById).toHaveBeenCalledTimes(pageLoads);
  expect(!!screen.queryByTestId('formMessage')).toBe(!!sent && !says.length);
});

/** Mocks a request that stays pending until `fail` is called. */
const refuseLater = () => {
  let fail = () => {};
  const method = jest.fn(
    () =>
      new Promise(resolve => {
        fail = () => resolve({ok: false, status: 500, problem: 'SERVER_ERROR'});
      }),
  );
  return {method, fail: () => act(async () => fail())};
};

test("a rejected cancellation shows the server's reasons, even if they belong to no field", async () => {
  const data = [{message: 'Заказ уже собран'}, {message: 'Позвоните нам'}];
  const cancelOrder = jest.fn(async () => ({ok: false, status: 422, data}));
  await showOrder({getOrderCancelReason: active, cancelOrder});
  await press(...CANCEL);
  screen.getByText('Заказ уже собран\nПозвоните нам');
});

test("if the user has closed the form, a message says that the order wasn't cancelled", async () => {
  const {method: cancelOrder, fail} = refuseLater();
  const {getState} = await showOrder({getOrderCancelReason: active, cancelOrder});
  await press(...CANCEL, 'Закрыть окно');
  await fail();
  expect(getState().stuff.snackbarData).toMatchObject({message: 'Заказ не отменён'});
});

test('if the session ends while the cancellation form is open, the form closes and the user can sign in', async () => {
  const {store, getState} = await showOrder({getOrderCancelReason: active});
  await press(...ASK);
  screen.getByText('Почему вы хотите отменить заказ?');
  act(() => void store.dispatch(userActions.sessionLost(1)));
  expect(getState().stuff.swipeModal.visible).toBe(false);
  screen.getByText('Войти');
});

test('a double press repeats the order once, and a failure shows a message', async () => {
  const {method: repeatOrder, fail} = refuseLater();
  const {toasts} = await showOrder({repeatOrder});
  await press('Повторить заказ');
  await press('Повторить заказ');
  expect(repeatOrder.mock.calls).toEqual([[7]]);
  await fail();
  expect(toasts()).toEqual(['Проверьте корзину: товары могли уже добавиться']);
});

test.each([
  {
    action: 'returning to the app',
    refresh: ({dispatch}: Store) => dispatch(stuffActions.appReturned()),
  },
  {
    action: 'pull-to-refresh',
    refresh: () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh?.(),
  },
])('$action reloads the order and the code for collecting it', async ({refresh}) => {
  const getQROrders = mockSuccess<object[]>([]);
  const {getOrderById, store} = await showOrder({
    getQROrders,
    getOrderPinCode: mockSuccess({pinCode: '0123'}),
  });
  const ready = [
    {component: 'Text', props: {value: 'Готов к выдаче'}},
    {component: 'OrderQRCode', props: {}},
  ];
  getOrderById.mockImplementation(mockSuccess({items: ready}));
  getQROrders.mockImplementation(mockSuccess([{id: 7}]));
  await act(async () => {
    refresh(store);
    await flushPromises();
  });
  await screen.findByText('Готов к выдаче');
  await screen.findByLabelText('Покажите QR-код сотруднику для получения заказа');
});
