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

/** The order id is a string, as if a link had opened the page. */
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

const cancellable = mockSuccess({status: 'active', reasons: [{id: 3, title: 'Долго ждать'}]});
const OPEN_FORM = ['Подробнее', 'Отменить заказ'];
const CANCEL = [...OPEN_FORM, 'Долго ждать', 'Отменить заказ'];
const CANCELLING = 'Заказ № 7 ждёт отмены. Это может занять несколько минут';
/** The order can be cancelled at the first check, but not at the next one. */
const cancellableOnce = () =>
  mockSuccess<object>({status: 'x'}).mockImplementationOnce(cancellable);

test.each([
  {
    case: 'the cancellation was accepted',
    reasons: cancellable,
    cancel: mockSuccess(),
    presses: CANCEL,
    isSent: true,
    toasts: [CANCELLING],
    pageLoads: 2,
  },
  {
    case: 'the cancellation was rejected',
    reasons: cancellable,
    cancel: mockClientError(),
    presses: CANCEL,
    isSent: true,
    toasts: [],
    hasFormError: true,
    pageLoads: 1,
  },
  {
    case: 'the cancellation failed with a server error',
    reasons: cancellable,
    cancel: mockServerError(),
    presses: CANCEL,
    isSent: true,
    toasts: [],
    hasFormError: true,
    pageLoads: 2,
  },
  {
    case: 'the cancellation timed out and the order is still active',
    reasons: cancellable,
    cancel: jest.fn(async () => ({ok: false, status: null, problem: 'TIMEOUT_ERROR'})),
    presses: CANCEL,
    isSent: true,
    toasts: [],
    hasFormError: true,
    pageLoads: 2,
  },
  {
    case: 'the order was cancelled although the response was lost',
    reasons: cancellableOnce(),
    cancel: mockServerError(),
    presses: CANCEL,
    isSent: true,
    toasts: [CANCELLING],
    pageLoads: 2,
  },
  {
    case: 'the order is already being cancelled',
    reasons: cancellableOnce(),
    presses: [...CANCEL, ...OPEN_FORM],
    isSent: true,
    toasts: [CANCELLING, CANCELLING],
    pageLoads: 3,
  },
  {
    case: 'the order can no longer be cancelled',
    reasons: mockSuccess({status: 'x'}),
    presses: OPEN_FORM,
    isSent: false,
    toasts: ['Сейчас этот заказ нельзя отменить'],
    pageLoads: 2,
  },
  {
    case: "the app couldn't check whether the order can be cancelled",
    reasons: mockClientError(),
    presses: OPEN_FORM,
    isSent: false,
    toasts: ['Не удалось узнать, можно ли отменить заказ. Попробуйте ещё раз'],
    pageLoads: 1,
  },
])('a user who wants to cancel an order is told if $case', async row => {
  const {reasons, cancel, presses, isSent, toasts: expectedToasts, hasFormError, pageLoads} = row;
  const cancelOrder = cancel ?? mockSuccess();
  const {getOrderById, toasts} = await showOrder({getOrderCancelReason: reasons, cancelOrder});
  await press(...presses);
  expect(cancelOrder.mock.calls).toEqual(isSent ? [[7, [3], '']] : []);
  expect(toasts()).toEqual(expectedToasts);
  // The page reloads each time the order may have changed.
  expect(getOrderById).toHaveBeenCalledTimes(pageLoads);
  expect(!!screen.queryByTestId('formMessage')).toBe(!!hasFormError);
});

/** Mocks a request that stays pending until `fail` is called. */
const failLater = () => {
  let fail = () => {};
  const method = jest.fn(
    () =>
      new Promise(resolve => {
        fail = () => resolve({ok: false, status: 500, problem: 'SERVER_ERROR'});
      }),
  );
  return {method, fail: () => act(async () => fail())};
};

test('if the server rejects the cancellation of an order, all error messages are shown, even those that belong to no field', async () => {
  const data = [{message: 'Заказ уже собран'}, {message: 'Позвоните нам'}];
  const cancelOrder = jest.fn(async () => ({ok: false, status: 422, data}));
  await showOrder({getOrderCancelReason: cancellable, cancelOrder});
  await press(...CANCEL);
  screen.getByText('Заказ уже собран\nПозвоните нам');
});

test('if cancelling an order fails after the user has closed the form, a message says so', async () => {
  const {method: cancelOrder, fail} = failLater();
  const {getState} = await showOrder({getOrderCancelReason: cancellable, cancelOrder});
  await press(...CANCEL, 'Закрыть окно');
  await fail();
  expect(getState().stuff.snackbarData).toMatchObject({message: 'Заказ не отменён'});
});

test('if the session ends while the user is cancelling an order, the form closes and a sign-in button appears', async () => {
  const {store, getState} = await showOrder({getOrderCancelReason: cancellable});
  await press(...OPEN_FORM);
  screen.getByText('Почему вы хотите отменить заказ?');
  act(() => void store.dispatch(userActions.sessionLost(1)));
  expect(getState().stuff.swipeModal.visible).toBe(false);
  screen.getByText('Войти');
});

test('a double press on "repeat order" sends one request, and a failure shows a message', async () => {
  const {method: repeatOrder, fail} = failLater();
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
])('$action reloads an open order and its pickup code', async ({refresh}) => {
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
