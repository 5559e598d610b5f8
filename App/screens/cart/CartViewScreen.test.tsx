import type {ApiResponse} from 'App/api/ApiResponse';
import {renderInApp} from 'App/components/renderInApp';
import {respond} from 'App/fixtures/respond';
import {memory, resetMemory, toRows} from 'App/fixtures/shop/memory';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {cartBindings} from 'App/workers/cart/cartBindings';
import {giftBindings} from 'App/workers/giftBindings';
import {itemStatusBindings} from 'App/workers/item/itemStatus';
import {startBindings} from 'App/workers/start/startBindings';
import {startTestStore} from 'App/workers/testStore';
import {userBindings} from 'App/workers/user/userBindings';
import {act, fireEvent, screen, within} from '@testing-library/react-native';
import {delay} from 'es-toolkit/promise/delay';
import CartViewScreen from './CartViewScreen';

const SERVER_ERROR: ApiResponse = {ok: false, status: 500, problem: 'SERVER_ERROR'};

/**
 * Renders the cart screen with fixture data. The API methods named in `failing` respond with an
 * error.
 */
const open = async (failing: string[] = []) => {
  const api = new Proxy(
    {},
    {
      get:
        (_methods, name) =>
        async (...args: unknown[]) => {
          // The gift promotion, which is shown above the rows, loads after them.
          await delay(name === 'getUserPromotion' ? 100 : 0);
          return failing.includes(String(name)) ? SERVER_ERROR : respond(String(name), args);
        },
    },
  );
  const {store} = startTestStore(
    api,
    ...cartBindings,
    ...giftBindings,
    ...itemStatusBindings,
    ...startBindings,
    ...userBindings,
  );
  store.dispatch(stuffActions.saveConnectionStatus(true));
  const navigation = {setParams: () => undefined} as never;
  const route = {key: 'Cart-1', name: 'Cart', params: {}} as never;
  renderInApp(<CartViewScreen navigation={navigation} route={route} />, {store});
  const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));
  await wait();
  return {store, failing, wait};
};

beforeEach(() => {
  jest.useFakeTimers();
  // Keep 2 of the 22 available items, and all unavailable ones.
  memory.cart = memory.cart.filter((_row, index) => index < 2 || index > 21);
});
afterEach(() => {
  resetMemory();
  jest.useRealTimers();
});

test('the sum of the cart includes only the selected items, and is hidden while it is recalculated', async () => {
  const {wait} = await open();
  expect(screen.getByText(/2 товара на сумму/)).toBeTruthy();
  const row = within(screen.getByTestId('itemRowBlock-0'));
  fireEvent.press(row.getByTestId('cartItemCheckmark-true'));
  expect(row.getByTestId('cartItemCheckmark-false')).toBeTruthy();
  expect(screen.getByText('Считаем сумму…')).toBeTruthy();
  await wait();
  expect(screen.getByText(/1 товар на сумму/)).toBeTruthy();
  // After a change of a quantity, the sum is hidden at once, although the request is sent later.
  const other = within(screen.getByTestId('itemRowBlock-1'));
  for (const button of ['plusButton', 'minusButton']) {
    fireEvent.press(other.getByTestId(button));
    expect(screen.getByText('Считаем сумму…')).toBeTruthy();
  }
  await wait();
  expect(screen.getByText(/1 товар на сумму/)).toBeTruthy();
});

test('when the user returns to the app, the cart shows items that were added on another device', async () => {
  const {store, wait} = await open();
  memory.cart = [...memory.cart, ...toRows([['tent', 1]])];
  await act(async () => void store.dispatch(stuffActions.appReturned()));
  screen.getByText('Считаем сумму…');
  await wait();
  screen.getByText(/3 товара на сумму/);
  screen.getByTestId('itemRowBlock-2');
});

test('when a new day begins, delivery dates in the cart are hidden until new ones load, but keep their space', async () => {
  const {store} = await open();
  const {id} = store.getState().cart.itemList[0] ?? {id: 0};
  const loadDate = (deliveryDateInfo: string) =>
    act(
      () => void store.dispatch(catalogActions.itemsDeliverySuccess([{id, deliveryDateInfo}], 'a')),
    );
  loadDate('Доставим 29 декабря');
  screen.getByText('Доставим 29 декабря');
  act(() => void store.dispatch(catalogActions.expireDeliveryDates()));
  expect(screen.queryByText('Доставим 29 декабря')).toBeNull();
  const [date] = screen.getAllByTestId('cartItemDeliveryDate', {includeHiddenElements: true});
  expect(date).toHaveStyle({opacity: 0});
  loadDate('Доставим 30 декабря');
  screen.getByText('Доставим 30 декабря');
  expect(date).not.toHaveStyle({opacity: 0});
});

test('when a new day begins, the open cart reloads its notices', async () => {
  const {store, wait} = await open();
  act(() => {
    store.dispatch(cartActions.clearCartNotices());
    store.dispatch(stuffActions.dayBegan('tomorrow'));
  });
  await wait();
  expect(store.getState().cart.cartNotices).not.toEqual([]);
});

test('after all available items in the cart are deleted, the unavailable ones are still there', async () => {
  resetMemory();
  const {store, wait} = await open();
  const rows = memory.cart.slice(0, 22).map(({id}) => id);
  act(() => void store.dispatch(cartActions.clearCartRequest(rows)));
  await wait(3000);
  expect(screen.queryByTestId('itemRowBlock-0')).toBeNull();
  screen.getByText('Недоступные');
});

test('the cart lists unavailable items under their own heading, even if the status of the items fails to load', async () => {
  await open(['getItemStatus']);
  expect(screen.getByText('Недоступные')).toBeTruthy();
  expect(screen.getAllByTestId(/notInStockItem-/)).toHaveLength(2);
});

test('if the unavailable items of a long cart fail to load, scrolling loads them after the user returns to the app', async () => {
  resetMemory();
  const {failing, store, wait} = await open(['getUnavailableCart']);
  const reachEnd = async () => {
    fireEvent(screen.getByTestId('cartList'), 'endReached');
    await wait();
  };
  await reachEnd();
  await reachEnd();
  screen.getByText('Обновить');
  const count = store.getState().cart.itemList.length;
  expect(count).toBeGreaterThan(20);

  failing.length = 0;
  act(() => void store.dispatch(stuffActions.appReturned()));
  await wait();
  await reachEnd();
  expect(store.getState().cart).toMatchObject({
    itemList: {length: count},
    unavailableList: {length: 2},
  });
});

test('if the cart fails to load, the user can retry, and items that are already visible stay', async () => {
  const {failing, store, wait} = await open(['getCart']);
  failing.length = 0;
  fireEvent.press(screen.getByText('Обновить'));
  await wait();
  expect(screen.getByTestId('itemRowBlock-0')).toBeTruthy();

  failing.push('getCart');
  act(() => void store.dispatch(cartActions.cartRequest({page: 1})));
  await wait(100);
  expect(screen.getByTestId('itemRowBlock-0')).toBeTruthy();
  expect(screen.getByText('Не удалось узнать сумму')).toBeTruthy();
  failing.length = 0;
  fireEvent.press(screen.getByText('Обновить корзину'));
  await wait();
  expect(screen.getByText(/на сумму/)).toBeTruthy();
});

test('the message about new notices in the cart waits until the message about a removed item has closed', async () => {
  const {store, wait} = await open(['getCartNotices']);
  const getMessage = () => store.getState().stuff.snackbarData?.message;
  // Wait for the rows. They appear 1.5 seconds later, because the notices above them never load
  // here.
  await wait();
  expect(getMessage()).toBeUndefined();
  act(() => {
    store.dispatch(stuffActions.showSnackbar({message: 'Товар удалён из корзины'}));
    store.dispatch(cartActions.getCartNoticesSuccess([{id: 'temperature', text: 'Мороз'}]));
  });
  await wait(100);
  expect(getMessage()).toBe('Товар удалён из корзины');
  act(() => void store.dispatch(stuffActions.hideSnackbar()));
  expect(getMessage()).toBe('В корзине есть важные сообщения');
});

test.each([
  {
    title:
      'if a guest signs in to an account without items in its cart, a gift is offered and no message appears',
    accountItems: [],
    message: undefined,
  },
  {
    title:
      'if a guest signs in to an account with items in its cart, a message says that these were added',
    accountItems: toRows([['tent', 1]]),
    message: 'В корзину добавились товары из вашего аккаунта',
  },
])('$title', async ({accountItems, message}) => {
  const {store, wait} = await open();
  expect(screen.queryByText('Выбрать подарок')).toBeNull();
  memory.cart = [...memory.cart, ...accountItems];
  act(() => {
    store.dispatch(userActions.webSessionRequest({clientId: 'sberid'}));
    // Returning to the app also reloads the cart. It arrives before the app knows who the user is.
    store.dispatch(cartActions.cartRequest({page: 1}));
  });
  await wait(50);
  await wait();
  expect(screen.getByText('Выбрать подарок')).toBeTruthy();
  expect(store.getState().stuff.snackbarData?.message).toBe(message);
});

test.each([
  {
    title: 'if the user has signed out themselves, the empty cart has no sign-in button',
    userId: undefined,
    buttons: 0,
  },
  {
    title:
      'if the session has ended without the user signing out, the empty cart has a sign-in button',
    userId: memory.buyer.id,
    buttons: 1,
  },
])('$title', async row => {
  const {store, wait} = await open();
  act(() => void store.dispatch(userActions.userRequest({forceUpdate: true})));
  await wait();
  memory.cart = [];
  act(() => void store.dispatch(userActions.sessionLost(row.userId)));
  await wait();
  screen.getByText('В корзине пока пусто');
  expect(screen.queryAllByText('Войти')).toHaveLength(row.buttons);
});

test('new items in an empty cart stay hidden until the gift offer above them has loaded', async () => {
  const {store, wait} = await open();
  act(() => void store.dispatch(userActions.userRequest({forceUpdate: true})));
  await wait();
  act(() => void store.dispatch(cartActions.clearCartRequest()));
  await wait(3000);
  expect(screen.getByText('В корзине пока пусто')).toBeTruthy();

  memory.cart = toRows([['tent', 1]]);
  act(() => void store.dispatch(cartActions.cartRequest({page: 1})));
  await wait(50);
  expect(store.getState().cart.itemList).toHaveLength(1);
  expect(screen.queryByTestId('itemRowBlock-0')).toBeNull();
  await wait();
  expect(screen.getByTestId('itemRowBlock-0')).toBeTruthy();
  expect(screen.getByText('Выбрать подарок')).toBeTruthy();
  expect(store.getState().stuff.snackbarData).toBeUndefined();
});
