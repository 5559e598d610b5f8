import type {ApiResponse} from 'App/api/ApiResponse';
import {cartResponseTransform} from 'App/api/cartResponseTransform';
import type {CartInfo, CartResponse} from 'App/api/records/cart';
import {Constants} from 'App/config/Constants';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {sortSelector} from 'App/store/catalog/sorts';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {mockClientError, mockServerError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {wishBindings} from 'App/workers/wish/wishBindings';
import {cartBindings} from './cartBindings';

const page = (ids: number[], info: CartInfo = {partialPurchaseEnabled: true}): CartResponse => ({
  itemList: ids.map(id => ({id, is_calculated_cart: true})),
  meta: {currentPage: 1, pageCount: 3, perPage: 20, totalCount: 45},
  info,
});
const someUnselected: CartInfo = {partialPurchaseEnabled: false, sumCartNotCalculated: 150};
const allSelected: CartInfo = {partialPurchaseEnabled: false, sumCartNotCalculated: 0};

const settle = () => jest.advanceTimersByTimeAsync(0);
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const start = (api: Parameters<typeof startTestStore>[0]) => {
  const test = startTestStore(api, ...cartBindings);
  const dispatch = async (...actions: Parameters<typeof test.store.dispatch>[0][]) => {
    for (const action of actions) {
      test.store.dispatch(action);
    }
    await settle();
  };
  return {...test, dispatch, getCartState: () => test.store.getState().cart};
};

const chooseBelarusianRoubles = userActions.setCurrencySuccess({
  ...Constants.currencyRUB,
  name: 'BYN',
});

test('after a currency change, the cart removes the rows with prices in the old currency', async () => {
  const cart = start({getCart: mockSuccess(page([1]))});
  await cart.dispatch(cartActions.cartRequest({page: 1}));
  expect(cart.getCartState().itemList).toHaveLength(1);
  await cart.dispatch(chooseBelarusianRoubles);
  expect(cart.getCartState().itemList).toEqual([]);
});

test('if the currency changes while the cart is loading, the cart loads again in the new currency', async () => {
  const getCart = mockSuccess(page([1]));
  getCart.mockImplementationOnce(() => new Promise(() => {}));
  const cart = start({getCart});
  await cart.dispatch(cartActions.cartRequest({page: 1}), chooseBelarusianRoubles);
  expect(getCart.mock.calls.map(([, , currency]) => currency)).toEqual(['RUB', 'BYN']);
  expect(cart.getCartState().itemList).toHaveLength(1);
});

test('a request for a single cart page does not cancel a reload of the whole cart', async () => {
  const getCart = mockSuccess(page([1]));
  const cart = start({getCart});
  await cart.dispatch(cartActions.cartRequest({page: 1}));
  getCart.mockResolvedValue({ok: true, status: 200, data: page([2])});
  const onlySecondPage = {page: 2, isCalculated: true, isChangeItems: true};
  await cart.dispatch(cartActions.cartRequest({page: 1}), cartActions.cartRequest(onlySecondPage));
  expect(cart.getCartState().itemList.map(({id}) => id)).toEqual([2]);
});

describe('a cart in which the user cannot select rows', () => {
  test('if cart rows are unselected and the user cannot select them, the app selects all rows and reloads the cart', async () => {
    const getCart = mockSuccess(page([1, 2], allSelected));
    getCart.mockResolvedValueOnce({ok: true, status: 200, data: page([1], someUnselected)});
    const changeCalculatedCartItem = mockSuccess({});
    const cart = start({getCart, changeCalculatedCartItem});
    await cart.dispatch(cartActions.cartRequest({page: 1}));
    expect(changeCalculatedCartItem).toHaveBeenCalledWith(undefined, true);
    expect(cart.getCartState().itemList).toHaveLength(2);
    expect(cart.getCartState().meta).toMatchObject({currentPage: 1, pageCount: 3});
  });

  test('if the server leaves cart rows unselected although the app asked to select all, the cart reloads only once', async () => {
    const getCart = mockSuccess(page([1], someUnselected));
    const cart = start({getCart, changeCalculatedCartItem: mockSuccess({})});
    await cart.dispatch(cartActions.cartRequest({page: 1}));
    expect(getCart).toHaveBeenCalledTimes(2);
    expect(cart.getCartState().itemList).toHaveLength(1);
  });

  test('if the app fails to select all cart rows, the cart counts as failed to load', async () => {
    const cart = start({
      getCart: mockSuccess(page([1], someUnselected)),
      changeCalculatedCartItem: mockClientError(),
    });
    await cart.dispatch(cartActions.cartRequest({page: 1}));
    expect(cart.getCartState()).toMatchObject({fetchingCart: false, failedPage: 1});
  });
});

test.each([
  {name: 'load if the cart has no other items', pageCount: 0, loads: true},
  {name: 'load after the only page of other items', pageCount: 1, loads: true},
  {name: 'do not load before the last page of other items', pageCount: 2, loads: false},
])('unavailable cart items $name', async ({pageCount, loads}) => {
  const info = {notAvailableItemsCount: 2};
  const data = {itemList: [], info, meta: {currentPage: 1, pageCount}};
  const cart = start({getCart: mockSuccess(data)});
  await cart.dispatch(cartActions.cartRequest({page: 1}));
  expect(cart.types().includes('GET_UNAVAILABLE_CART_REQUEST')).toBe(loads);
});

test('item badges get the colours that the cart response defines', async () => {
  const hit = {textColor: '#ff7200', fields: ['label']};
  const data = {...page([1]), meta: {badges: {'b-hit': hit}}};
  const cart = start({getCart: mockSuccess(data)});
  await cart.dispatch(cartActions.cartRequest({page: 1}));
  expect(cart.store.getState().catalog.typeBadges).toEqual({'b-hit': hit});
});

test('if the cart reloads right after the user has changed its sort order, the new order is kept', async () => {
  const getCart = mockSuccess(page([1]));
  const cart = start({getCart});
  const sort = {component: 'Cart', default: 'name', items: [{name: 'name'}]};
  await cart.dispatch(
    catalogActions.sortListSuccess([sort]),
    cartActions.cartRequest({page: 1, sort: '-price'}),
    cartActions.cartRequest(),
  );
  expect(getCart.mock.calls.map(([, sent]) => sent)).toEqual(['-price', '-price']);
  expect(sortSelector(cart.store.getState(), 'Cart')).toBe('-price');
});

test.each<{why: string; info: Partial<ApiResponse>; sessions: number; pages: number}>([
  {why: 'a cart with items is loaded', info: {}, sessions: 0, pages: 1},
  {
    why: 'an empty cart is not loaded',
    info: {data: {itemsCount: 0}} as never,
    sessions: 0,
    pages: 0,
  },
  {
    why: 'the cart loads with a new session if the old one has ended',
    info: {ok: false, status: 401} as never,
    sessions: 1,
    pages: 1,
  },
  {
    why: 'the cart is loaded if the number of its items is missing',
    info: {data: undefined},
    sessions: 0,
    pages: 1,
  },
  {
    why: 'the cart is loaded if the number of its items fails to load',
    info: {ok: false, status: 500} as never,
    sessions: 0,
    pages: 1,
  },
])('at startup, $why', async ({info, sessions, pages}) => {
  const success = {ok: true as const, status: 200, data: {itemsCount: 2, sum: 9}};
  const getCartInfo = jest.fn(async () => ({...success, ...info}) as typeof success);
  const getSession = mockSuccess({});
  const getCart = mockSuccess(page([1]));
  const cart = start({getCartInfo, getSession, getCart});
  await cart.dispatch(cartActions.getCartInfoRequest());
  expect(getSession).toHaveBeenCalledTimes(sessions);
  expect(getCartInfo).toHaveBeenCalledTimes(1 + sessions);
  expect(getCart).toHaveBeenCalledTimes(pages);
});

test.each([
  {why: 'the server is down', status: 500, outage: 5000},
  {why: 'the server is down for minutes', status: 500, outage: 300000},
  {why: 'a public Wi-Fi network responds with its own page', status: 200, outage: 5000},
])('if $why, the cart is requested until it loads', async ({status, outage}) => {
  const fail = () =>
    jest.fn(async () => ({ok: false as const, status, problem: 'UNKNOWN_ERROR' as const}));
  const failing = {getCartInfo: fail(), getCart: fail()};
  const cart = start(failing);
  await cart.dispatch(cartActions.getCartInfoRequest());
  expect(cart.getCartState()).toMatchObject({failedPage: 1, info: {}});
  await jest.advanceTimersByTimeAsync(outage);
  failing.getCart.mockImplementation(mockSuccess(page([1], {totalItemsCount: 5})) as never);
  await cart.dispatch(stuffActions.getInstallmentSuccess({}));
  await jest.advanceTimersByTimeAsync(5000);
  expect(cart.getCartState()).toMatchObject({failedPage: null, info: {totalItemsCount: 5}});
  const {length} = failing.getCart.mock.calls;
  await jest.advanceTimersByTimeAsync(60000);
  expect(failing.getCart).toHaveBeenCalledTimes(length);
});

test.each([{}, {_cart: null, _meta: null, items: null}, null])(
  'if a cart response has no data (%j), the loader disappears and the rows stay',
  async sent => {
    const data = cartResponseTransform(sent, {verb: 'get', path: '/cart-item/'}) ?? undefined;
    const api = mockSuccess(data as CartResponse);
    const getCart = mockSuccess(page([1]));
    const cart = start({getCart, getCartNoticeItems: api, getUnavailableCart: api});
    await cart.dispatch(cartActions.cartRequest({page: 1}));
    getCart.mockImplementation(api as typeof getCart);
    await cart.dispatch(
      cartActions.cartRequest({page: 1}),
      cartActions.cartNoticeItemsRequest({noticeType: 'qty', queryKey: 'all'}),
      cartActions.getUnavailableCartRequest(1),
    );
    expect(cart.getCartState()).toMatchObject({
      fetchingCart: false,
      failedPage: 1,
      itemList: [{id: 1}],
      noticeItems: {qty: {items: []}},
      unavailableLoad: null,
    });
  },
);

test.each([
  {what: 'the items of an order', method: 'repeatOrder', action: cartActions.repeatOrderRequest(9)},
  {
    what: 'selected favourites',
    method: 'massAdditionToCart',
    action: cartActions.massAdditionToCartRequest({items: [{item_sid: 11}]}),
  },
  {
    what: 'a collection of favourites',
    method: 'addItemsToCartFromCollection',
    action: wishActions.addItemsToCartFromCollectionRequest({id: 5}),
  },
])(
  'if the response to adding $what to the cart is lost, the user is asked to check the cart',
  async row => {
    const {store} = startTestStore(
      {[row.method]: mockServerError()},
      ...cartBindings,
      ...wishBindings,
    );
    store.dispatch(stuffActions.saveConnectionStatus(true));
    store.dispatch(row.action);
    await settle();
    expect(store.getState().stuff.toastMessages.map(({text}) => text)).toEqual([
      'Проверьте корзину: товары могли уже добавиться',
    ]);
  },
);

test.each([
  {outcome: 'reloads the cart', repeatOrder: mockSuccess({}), reloads: 1, successes: 1},
  {
    outcome: 'does not reload the cart if the server rejects the request',
    repeatOrder: mockClientError(),
    reloads: 0,
    successes: 0,
  },
  {
    outcome: 'reloads the cart if the response is lost',
    repeatOrder: mockServerError(),
    reloads: 1,
    successes: 0,
  },
])('repeating an order $outcome', async ({repeatOrder, reloads, successes}) => {
  const getCart = mockSuccess(page([1]));
  const onSuccess = jest.fn();
  await start({getCart, repeatOrder}).dispatch(cartActions.repeatOrderRequest(9, onSuccess));
  expect(repeatOrder).toHaveBeenCalledWith(9);
  expect(getCart).toHaveBeenCalledTimes(reloads);
  expect(onSuccess).toHaveBeenCalledTimes(successes);
});
