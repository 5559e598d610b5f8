import type {CartItem, CartNotice} from 'App/api/records/cart';
import type {UserRecord} from 'App/api/records/user';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {cartActions} from 'App/store/cart';
import {jpActions} from 'App/store/jp';
import {locationActions} from 'App/store/location';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {
  flushPromises,
  mockClientError,
  mockServerError,
  mockSuccess,
  startTestStore,
} from 'App/workers/testStore';
import {userBindings} from 'App/workers/user/userBindings';
import {cartBindings} from './cartBindings';

const notice = (id: string, fields: Partial<CartNotice> = {}): CartNotice => ({
  id,
  text: id,
  screenTitle: id,
  isPreOrder: true,
  ...fields,
});

type Case = {
  notices?: CartNotice[];
  /** Earlier orders that can still take more items. */
  orders?: object[];
  conditions?: object;
  isGuest?: boolean;
  api?: object;
};

const ALLOWED = {checkout_allowed: true};
const TOO_LITTLE = {checkout_allowed: false, min_order_sum: 500, order_sum: 300};

/** Key of the open page. */
let page = 'cart';

const start = async ({notices = [], orders = [], conditions = ALLOWED, isGuest, api}: Case) => {
  const opened: string[] = [];
  const open = (name: string, params?: {screen?: string; listType?: string}) =>
    void opened.push(params?.screen ?? params?.listType ?? name);
  setInstance({
    push: open,
    navigate: open,
    prepare: () => undefined,
    getCurrentRoute: () => ({key: page}),
  } as unknown as NavigationHandle);
  const {store} = startTestStore(
    {
      getOrderAdditional: mockSuccess({items: orders}) as never,
      orderCondition: mockSuccess(conditions),
      ...api,
    },
    ...cartBindings,
    ...orderBindings,
    ...userBindings,
  );
  if (!isGuest) {
    store.dispatch(userActions.userSuccess({id: 1} as UserRecord));
  }
  store.dispatch(locationActions.setCitySuccess({id: 1, min_order_sum: 500}));
  store.dispatch(cartActions.getCartNoticesSuccess(notices));
  const press = async (...request: Parameters<typeof cartActions.checkoutRequest>) => {
    opened.length = 0;
    store.dispatch(cartActions.checkoutRequest(...request));
    expect(store.getState().cart.isCheckingOut).toBe(true);
    // Wait until the saga's module has loaded.
    await flushPromises();
    await flushPromises();
    expect(store.getState().cart.isCheckingOut).toBe(false);
    const {type: sheet} = store.getState().stuff.swipeModal;
    return sheet ? [...opened, sheet] : opened;
  };
  return {press, store};
};

afterEach(() => {
  page = 'cart';
  setInstance();
});

test.each<Case & {name: string; leadsTo: string}>([
  {name: 'opens the checkout if there are no notices and no earlier orders', leadsTo: 'OrderSteps'},
  {
    name: 'offers to add the items to an earlier order if there is one',
    orders: [{id: 5}],
    leadsTo: 'ActiveOrders',
  },
  {
    name: 'opens the checkout for a guest without looking for earlier orders',
    orders: [{id: 5}],
    isGuest: true,
    leadsTo: 'OrderSteps',
  },
  {
    name: "opens the checkout if the server allows it only for partners' items",
    conditions: {remote_allowed: true},
    leadsTo: 'OrderSteps',
  },
  {
    name: 'shows the minimum sum if the total is too low',
    conditions: TOO_LITTLE,
    leadsTo: 'MinimumSum',
  },
  {
    name: 'shows an error if the server allows no checkout',
    conditions: {checkout_allowed: false},
    leadsTo: 'CheckoutFailure',
  },
  {
    name: 'shows an error if the earlier orders fail to load',
    api: {getOrderAdditional: mockClientError()},
    leadsTo: 'CheckoutFailure',
  },
  {
    name: 'shows an error if the conditions for the checkout fail to load',
    api: {orderCondition: mockClientError()},
    leadsTo: 'CheckoutFailure',
  },
])('the checkout button $name', async ({leadsTo, ...given}) => {
  const {press} = await start(given);
  expect(await press()).toEqual([leadsTo]);
});

test.each([
  {name: 'checkout allowed'},
  {name: 'total too low', conditions: TOO_LITTLE},
  {name: 'earlier order available', orders: [{id: 5}]},
])(
  'if the user leaves the cart while the checkout is being prepared, nothing opens ($name)',
  async ({orders = [], conditions = ALLOWED}) => {
    const getOrderAdditional = jest.fn(async () => {
      page = 'catalogue';
      return {ok: true, status: 200, data: {items: orders}};
    });
    const {press} = await start({conditions, api: {getOrderAdditional}});
    expect(await press()).toEqual([]);
  },
);

test('the checkout button shows each cart notice once, then the earlier orders, then the checkout', async () => {
  const {press} = await start({
    notices: [notice('a'), notice('temperature'), notice('b', {isPreCheckoutNotice: true})],
    orders: [{id: 5}],
  });
  expect(await press()).toEqual(['b']);
  expect(await press({accepted: ['b']})).toEqual(['a']);
  expect(await press({accepted: ['b', 'a']})).toEqual(['temperature']);
  expect(await press({accepted: ['b', 'a', 'temperature']})).toEqual(['ActiveOrders']);
  expect(await press({isNewOrder: true})).toEqual(['OrderSteps']);
});

test('a cart notice that arrives while the checkout is being prepared is shown before the checkout', async () => {
  const orderCondition = jest.fn(async () => {
    store.dispatch(cartActions.getCartNoticesSuccess([notice('a')]));
    return {ok: true, status: 200, data: ALLOWED};
  });
  const {press, store} = await start({api: {orderCondition}});
  expect(await press()).toEqual(['a']);
  expect(await press({accepted: ['a']})).toEqual(['OrderSteps']);
});

test('the checkout button sends the confirmation of age again until the server has saved it', async () => {
  const setIsMature = mockSuccess().mockImplementationOnce(mockClientError());
  const {press, store} = await start({api: {setIsMature, orderCondition: mockClientError()}});
  store.dispatch(cartActions.cartSuccess({data: {info: {hasAdultGoods: true}}}));
  await press();
  await press({accepted: []});
  await press({accepted: []});
  expect(setIsMature).toHaveBeenCalledTimes(2);
});

test.each([
  {case: 'is added to the joint purchase', createOrder: mockSuccess({id: 5}), leadsTo: ['JPMain']},
  {
    case: 'is added to the joint purchase even if the response is lost',
    createOrder: mockServerError(),
    leadsTo: ['JPMain'],
  },
  {
    case: 'is added to the joint purchase without opening a page if the organiser has left the cart',
    createOrder: mockSuccess({id: 5}),
    openPage: 'Item',
    leadsTo: [],
  },
  {
    case: 'stays as it is, with a message, if the server rejects its addition to the joint purchase',
    createOrder: jest.fn(async () => ({
      ok: false,
      status: 422,
      data: [{field: 'cart', message: '!'}],
    })),
    leadsTo: [],
    reloadsCart: false,
  },
])(
  "an organiser's cart $case",
  async ({createOrder, openPage = 'Cart', leadsTo, reloadsCart = true}) => {
    jest.useFakeTimers();
    const opened: string[] = [];
    let currentPage = 'Cart';
    const navigate = (_flow: string, {screen}: {screen: string}) => void opened.push(screen);
    setInstance({
      navigate,
      getCurrentRoute: () => ({key: currentPage}),
    } as unknown as NavigationHandle);
    const api = {
      createOrder,
      getItemStatus: mockSuccess({items: [{id: 3, cart_item: null}]}),
    } as never;
    const {store, types} = startTestStore(api, ...cartBindings, ...orderBindings);
    const user = {id: 1, active_jp_purchase: {id: 8}} as UserRecord;
    store.dispatch(userActions.userSuccess(user));
    const itemList = [{id: 3, is_calculated_cart: true}] as CartItem[];
    store.dispatch(cartActions.cartSuccess({data: {itemList}}));
    store.dispatch(jpActions.setRequestTab('declined'));
    store.dispatch(cartActions.addToPurchaseRequest());
    currentPage = openPage;
    await jest.advanceTimersByTimeAsync(10000);
    jest.useRealTimers();
    expect(createOrder).toHaveBeenCalledTimes(1);
    expect(opened).toEqual(leadsTo);
    // The list must show all requests, so that the added items are visible.
    expect(store.getState().jp.filter).toBe(leadsTo.length ? 'all' : 'declined');
    expect(store.getState().stuff.toastMessages).toHaveLength(leadsTo.length ? 0 : 1);
    // The cart must reload, because the ordered items are no longer in it.
    expect(types().includes('ORDER_CHANGED')).toBe(reloadsCart);
    expect(store.getState().cart.isCheckingOut).toBe(false);
  },
);
