import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {setInstance} from 'App/navigation/navigationHandle';
import {cartActions} from 'App/store/cart';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import ActiveOrdersScreen from './ActiveOrdersScreen';

const refuse = (field: string, message: string) => async () => ({
  ok: false,
  status: 422,
  data: [{field, message}],
});
const rejectAsPacked = refuse('re_ordering_id', 'Заказ уже собран');
const rejectAsSoldOut = refuse('cart', 'Мёд раскупили');
const ADD_TO_ORDER_6 = 'Добавить в заказ №\u20096';

const getInfo = (itemsCount: number, sum: number) => ({
  itemsCount,
  cart_summary_blocks: {cartTotalSum: sum, goods: sum, discount: 0, remoteSum: 0},
});

const open = async (createOrder: object) => {
  const popTo = jest.fn();
  setInstance({popTo, getCurrentRoute: () => ({name: 'ActiveOrders'})} as never);
  const {store, actions} = startTestStore(
    {
      getOrderAdditional: mockSuccess({items: [{id: 5, item_photo_list: null}, {id: 6}]}),
      createOrder,
    } as never,
    ...orderBindings,
  );
  store.dispatch(stuffActions.saveConnectionStatus(true));
  store.dispatch(userActions.userSuccess({id: 1}));
  store.dispatch(cartActions.getCartInfoSuccess(getInfo(2, 900)));
  renderInApp(
    <>
      <ActiveOrdersScreen />
      <SwipeModal />
    </>,
    {store},
  );
  await waitFor(() => screen.getByLabelText(ADD_TO_ORDER_6));
  return {store, popTo, actions};
};
afterEach(() => setInstance());

test('a double press adds the cart to an earlier order only once', async () => {
  const createOrder = mockSuccess({id: 9, re_ordering_id: 6, total: 900});
  const {popTo} = await open(createOrder);
  const button = screen.getByLabelText(ADD_TO_ORDER_6);
  fireEvent.press(button);
  fireEvent.press(button);
  await waitFor(() => expect(popTo).toHaveBeenCalledTimes(1));
  expect(popTo).toHaveBeenCalledWith('OrderDone', {orderId: 9, isAddition: true});
  expect(createOrder.mock.calls).toEqual([
    [expect.objectContaining({type: 'user-order', re_ordering_id: 6})],
  ]);
});

test('the cart can be added to an earlier order only while the sum of the cart is up to date', async () => {
  const createOrder = mockSuccess({id: 9, re_ordering_id: 6, total: 700});
  const {store} = await open(createOrder);
  screen.getByText(/^2 товара на сумму 900/);
  // Items were removed from the cart, so the old sum is no longer valid.
  act(() => void store.dispatch(cartActions.cartRequest()));
  screen.getByText('Считаем сумму…');
  await press(ADD_TO_ORDER_6);
  act(() => void store.dispatch(cartActions.cartFailure()));
  await press(ADD_TO_ORDER_6, 'Попробовать ещё раз');
  expect(createOrder).not.toHaveBeenCalled();
  act(() => void store.dispatch(cartActions.cartSuccess({data: {info: getInfo(1, 700)}})));
  screen.getByText(/^1 товар на сумму 700/);
  await press(ADD_TO_ORDER_6);
  expect(createOrder).toHaveBeenCalledTimes(1);
});

test("if the cart can't be added to an order that is already being packed, the user can place a new order", async () => {
  const {popTo, actions} = await open(rejectAsPacked);
  await press(ADD_TO_ORDER_6);
  await waitFor(() => screen.getByText(/успел уйти на сборку/));
  await press('Оформить новый заказ');
  expect(actions).toContainEqual(cartActions.checkoutRequest({isNewOrder: true}));
  expect(popTo).not.toHaveBeenCalled();
});

test('if the cart can’t be added to an order because an item is sold out, the user sees the reason and can try again', async () => {
  const createOrder = jest.fn(rejectAsSoldOut);
  await open(createOrder);
  await press(ADD_TO_ORDER_6);
  await waitFor(() => screen.getByText('Мёд раскупили'));
  await press(ADD_TO_ORDER_6);
  await waitFor(() => expect(createOrder).toHaveBeenCalledTimes(2));
});
