import type {ApiResponse} from 'App/api/ApiResponse';
import type {CartItemResponse, CartResponse} from 'App/api/records/cart';
import type {ItemStatus} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {cartActions} from 'App/store/cart';
import {selectIsSumPending} from 'App/store/cart/sums';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions, selectCartQty, selectItemStatus} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {itemStatusBindings} from 'App/workers/item/itemStatus';
import {createSeededRandom, startTestStore} from 'App/workers/testStore';
import {cartBindings} from './cartBindings';

const {cartUpdateItemRequest, cartRemoveItemRequest} = cartActions;

/**
 * Failed response. If `isDone` is true, the server has made the change and only the response is
 * lost.
 */
type Failure = Extract<ApiResponse, {ok: false}> & {isDone?: boolean};
const TIMEOUT: Failure = {ok: false, problem: 'TIMEOUT_ERROR'};
const BROKEN: Failure = {ok: false, status: 500, problem: 'SERVER_ERROR'};
const REFUSED: Failure = {
  ok: false,
  status: 422,
  problem: 'CLIENT_ERROR',
  data: [{field: 'qty', message: 'Больше нет'}] as never,
};
const TOO_MANY: Failure = {ok: false, status: 429, problem: 'CLIENT_ERROR'};
const LOST: Failure = {ok: false, problem: 'NETWORK_ERROR', isDone: true};

const ok = <Data>(data?: Data): ApiResponse<Data> => ({ok: true, status: 200, data});
const LATENCY = 100;

/** Starts the app with a mock server that has a cart and responds after a delay. */
const openShop = (status: ItemStatus = {}, initial: Record<number, number> = {}) => {
  let nextRow = 100;
  const cart = new Map(
    Object.entries(initial).map(([id, qty]) => [Number(id), {row: nextRow++, qty}]),
  );
  const requests: string[] = [];
  const failures: (Failure | undefined)[] = [];
  const server = {
    latency: LATENCY,
    isOffline: false,
    isDiscountReached: false,
    running: 0,
    mostAtOnce: 0,
    stock: Number(status.balance ?? Number.POSITIVE_INFINITY),
  };

  const exchange = async <Data>(name: string, work: () => ApiResponse<Data>) => {
    requests.push(name);
    server.mostAtOnce = Math.max(server.mostAtOnce, ++server.running);
    const failure = failures.shift();
    await new Promise(resolve => setTimeout(resolve, server.latency));
    server.running--;
    const answer = !failure || failure.isDone ? work() : undefined;
    return failure ?? (answer as ApiResponse<Data>);
  };
  const getInfo = () => ({
    sum: 0,
    partialPurchaseEnabled: true,
    volumeDiscount: {discounts: [{id: 1, isComplete: server.isDiscountReached}]},
  });
  const toRow = (id: number) => ({id, qty: cart.get(id)?.qty, is_calculated_cart: true});

  const api = {
    addOrUpdateItemInCart: (qty: number, id = 0) =>
      exchange<CartItemResponse>(`${id}=${qty}`, () => {
        const kept = Math.min(qty, server.stock);
        if (kept) {
          cart.set(id, {row: cart.get(id)?.row ?? nextRow++, qty: kept});
        } else {
          cart.delete(id);
        }
        return ok({qty: kept, item_id: id, item: toRow(id), info: getInfo()});
      }),
    removeItemFromCart: (rowId: number) =>
      exchange(`-${rowId}`, () => {
        const id = [...cart].find(([, {row}]) => row === rowId)?.[0];
        return id !== undefined && cart.delete(id)
          ? ok({})
          : {ok: false, status: 404, problem: 'CLIENT_ERROR'};
      }),
    changeCalculatedCartItem: jest.fn(async () => ok({})),
    getCartNotices: async () => ok([]),
    repeatOrder: () =>
      exchange('repeat', () => {
        for (let id = 1; id <= 25; id++) {
          cart.set(id, {row: nextRow++, qty: 3});
        }
        return ok({});
      }),
    clearCart: () =>
      exchange('clear', () => {
        cart.clear();
        return ok({});
      }),
    getItemStatus: jest.fn(async (ids: unknown) => {
      if (server.isOffline) {
        return {ok: false as const, problem: 'NETWORK_ERROR' as const};
      }
      const items = [ids].flat().map((value): ItemStatus => {
        const id = Number(value);
        const known = cart.get(id);
        return {...status, id, cart_item: known ? {id: known.row, qty: known.qty} : null};
      });
      return ok({items});
    }),
    getCart: jest.fn(async (page = 1): Promise<ApiResponse<CartResponse>> => {
      if (server.isOffline) {
        return BROKEN;
      }
      const ids = [...cart.keys()];
      const meta = {
        currentPage: page,
        perPage: 20,
        pageCount: Math.ceil(ids.length / 20),
        totalCount: ids.length,
      };
      const itemList = ids.slice((page - 1) * 20, page * 20).map(id => ({
        ...toRow(id),
        price: server.isDiscountReached ? 5 : 10,
      }));
      return ok({itemList, meta, info: getInfo()});
    }),
  };
  const {store, actions, types} = startTestStore(
    api as never,
    ...cartBindings,
    ...itemStatusBindings,
  );
  const {dispatch} = store;
  const visibleQty = (id = 5) => selectItemStatus(store.getState(), id).cart_item?.qty ?? 0;
  const show = (...ids: number[]) =>
    dispatch(
      itemStatusActions.itemStatusSuccess(
        {
          items: ids.map(id => {
            const known = cart.get(id);
            return {...status, id, cart_item: known && {id: known.row, qty: known.qty}};
          }),
        },
        'cart',
      ),
    );
  show(5, 6);
  return {
    api,
    server,
    requests,
    failures,
    dispatch,
    getState: store.getState,
    actions,
    types,
    show,
    visibleQty,
    serverQty: (id = 5) => cart.get(id)?.qty ?? 0,
    toasts: () => store.getState().stuff.toastMessages.map(({text}) => text),
    rows: () => store.getState().cart.itemList.map(({id}) => id),
    settle: () => jest.advanceTimersByTimeAsync(5000),
  };
};

const NOT_CHANGED = 'Не удалось изменить количество. Попробуйте еще раз';

const set = (qty: number, id = 5) => cartUpdateItemRequest({item: {id}, qty});
const remove = (id = 5) => cartRemoveItemRequest({item: {id, is_calculated_cart: true}});

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(MutableConstants.screens, {activeScreen: 'cart', cart: 'cart', lastCleared: ''});
  MutableConstants.idsUpdateItemStatus = [];
});
afterEach(() => jest.useRealTimers());

test('ten quick quantity changes appear immediately, but are sent one after another', async () => {
  const shop = openShop({is_enough: true});
  const shown: number[] = [];
  for (let press = 1; press <= 10; press++) {
    shop.dispatch(set(shop.visibleQty() + 1));
    await jest.advanceTimersByTimeAsync(30);
    shown.push(shop.visibleQty());
  }
  while (shop.requests.length < 10 || shop.server.running) {
    expect(shop.visibleQty()).toBe(10);
    await jest.advanceTimersByTimeAsync(LATENCY / 2);
  }
  await shop.settle();
  expect(shown).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  expect(shop.requests).toEqual(shown.map(qty => `5=${qty}`));
  expect(shop.server.mostAtOnce).toBe(1);
  expect([shop.visibleQty(), shop.serverQty()]).toEqual([10, 10]);
  expect(shop.api.getItemStatus).toHaveBeenCalledTimes(1);
  expect(shop.rows()).toEqual([5]);
});

test.each([
  {
    name: 'the item is added to an empty cart',
    inCart: 0,
    newQty: 2,
    sent: ['9=2'],
    result: 2,
  },
  {
    name: 'a higher quantity in the cart stays',
    inCart: 5,
    newQty: 1,
    sent: [],
    result: 5,
  },
  {
    name: 'a lower quantity in the cart is increased',
    inCart: 5,
    newQty: 7,
    sent: ['9=7'],
    result: 7,
  },
])(
  'if the user adds an item whose cart quantity has not loaded, $name',
  async ({inCart, newQty, sent, result}) => {
    const shop = openShop({is_enough: true}, inCart ? {9: inCart} : {});
    shop.server.isOffline = true;
    shop.dispatch(set(newQty, 9));
    await shop.settle();
    expect([shop.requests, shop.toasts()]).toEqual([[], [NOT_CHANGED]]);
    shop.server.isOffline = false;
    shop.dispatch(set(newQty, 9));
    await shop.settle();
    expect([shop.requests, shop.visibleQty(9), shop.serverQty(9)]).toEqual([sent, result, result]);
  },
);

test('a cart row with the quantity 0 disappears after the response, unless the user adds the item again', async () => {
  const shop = openShop({is_enough: true}, {5: 1, 6: 1});
  shop.dispatch(cartActions.cartRequest({page: 1}));
  await shop.settle();
  shop.dispatch(set(0));
  shop.dispatch(set(1));
  await shop.settle();
  expect(shop.rows()).toHaveLength(2);
  shop.dispatch(set(0));
  expect(shop.rows()).toHaveLength(2);
  await jest.advanceTimersByTimeAsync(LATENCY);
  expect(shop.rows()).toEqual([6]);
  expect(shop.getState().cart.meta?.totalCount).toBe(1);
});

test('an item added while the cart is loading stays visible, even if the response does not include it', async () => {
  const shop = openShop({is_enough: true}, {6: 1});
  const stale = await shop.api.getCart(1);
  shop.api.getCart.mockImplementationOnce(async () => {
    await new Promise(resolve => setTimeout(resolve, 2 * LATENCY));
    return stale;
  });
  shop.dispatch(cartActions.cartRequest({page: 1}));
  shop.dispatch(set(1));
  await shop.settle();
  expect(shop.rows().sort()).toEqual([5, 6]);
});

test('after a failed quantity change, the old quantity returns, even if the item status loads in the meantime', async () => {
  const shop = openShop({is_enough: true}, {5: 2});
  shop.failures.push(TOO_MANY);
  shop.dispatch(set(3));
  shop.dispatch(itemStatusActions.itemStatusRequest({ids: [5]}));
  await shop.settle();
  expect(shop.visibleQty()).toBe(2);
});

test.each([
  {why: 'is rejected', failure: REFUSED, text: 'Больше нет'},
  {why: 'causes a server error', failure: BROKEN, text: NOT_CHANGED},
  {why: 'exceeds the request limit', failure: TOO_MANY, text: NOT_CHANGED},
  {why: 'times out', failure: TIMEOUT, text: NOT_CHANGED},
])(
  'after a quantity change that $why, the last saved quantity and a message appear',
  async ({failure, text}) => {
    const shop = openShop({is_enough: true}, {5: 2});
    shop.failures.push(undefined, failure);
    shop.dispatch(set(3));
    shop.dispatch(set(4));
    expect(shop.visibleQty()).toBe(4);
    await shop.settle();
    expect([shop.visibleQty(), shop.serverQty()]).toEqual([3, 3]);
    expect(shop.toasts()).toEqual([text]);
    expect(shop.getState().itemStatus.pendingChanges).toEqual({});
  },
);

test('if the server reduces a new quantity to the remaining stock, a message says so', async () => {
  const shop = openShop({is_enough: true}, {5: 2});
  shop.server.stock = 3;
  shop.dispatch(set(5));
  await shop.settle();
  expect(shop.visibleQty()).toBe(3);
  expect(shop.toasts()).toEqual([
    'Добавлено 3 в корзину. Максимальное количество товара на складе',
  ]);
});

test.each([
  {name: 'item status loaded', id: 5, statusLists: ['next']},
  {name: 'item status not loaded', id: 9, statusLists: ['list', 'next']},
])(
  'if the user adds an item to the cart and leaves the page, its delivery date loads for that page and the cart ($name)',
  async ({id, statusLists}) => {
    const shop = openShop({is_enough: true});
    const actionCount = shop.actions.length;
    MutableConstants.screens.activeScreen = 'list';
    shop.dispatch(set(1, id));
    MutableConstants.screens.activeScreen = 'next';
    await shop.settle();
    const getLists = (type: string) =>
      shop.actions
        .slice(actionCount)
        .flatMap(action => (action.type === type ? action.listId : []));
    expect(getLists(itemStatusActions.itemStatusSuccess.type)).toEqual(statusLists);
    expect(getLists(catalogActions.itemsDeliveryRequest.type)).toEqual(['list', 'cart']);
  },
);

test('no message appears about a failed quantity change if the next change succeeds', async () => {
  const shop = openShop({is_enough: true}, {5: 2});
  shop.failures.push(BROKEN);
  shop.dispatch(set(3));
  shop.dispatch(set(4));
  await shop.settle();
  expect([shop.visibleQty(), shop.serverQty()]).toEqual([4, 4]);
  expect(shop.toasts()).toEqual([]);
});

test.each([
  {name: 'the connection breaks', failure: LOST},
  {name: 'the request times out', failure: {...TIMEOUT, isDone: true}},
  {name: 'the server reports an error', failure: {...BROKEN, isDone: true}},
])(
  'if $name after the server has saved a cart change, the change stays, without a message',
  async ({failure}) => {
    const shop = openShop({is_enough: true}, {5: 2});
    shop.failures.push(failure, failure, failure);
    shop.dispatch(set(3));
    await shop.settle();
    shop.dispatch(set(1, 6));
    await shop.settle();
    expect([shop.visibleQty(), shop.visibleQty(6)]).toEqual([3, 1]);
    expect(shop.rows()).toEqual([5, 6]);
    shop.dispatch(remove());
    await shop.settle();
    expect([shop.visibleQty(), shop.rows()]).toEqual([0, [6]]);
    expect(shop.toasts()).toEqual([]);
  },
);

test.each([
  {name: 'the response is lost', failure: LOST},
  {name: 'the server rejects the change', failure: REFUSED},
])(
  'after a quantity change on the second cart page, all loaded rows stay, even if $name',
  async ({failure}) => {
    const ids = Array.from({length: 45}, (_, index) => index + 1);
    const shop = openShop({}, Object.fromEntries(ids.map(id => [id, 1])));
    for (const page of [1, 2]) {
      shop.dispatch(cartActions.cartRequest({page}));
      await shop.settle();
    }
    shop.show(30);
    shop.failures.push(failure);
    shop.dispatch(set(3, 30));
    await shop.settle();
    expect(shop.rows()).toEqual(ids.slice(0, 40));
    expect(shop.getState().cart.itemList[29]?.qty).toBe(shop.serverQty(30));
    expect(shop.getState().cart.isSumStale).toBe(false);
  },
);

test('a quantity change that the server has saved stays, even if the connection breaks for a second', async () => {
  const shop = openShop({is_enough: true}, {5: 2});
  shop.server.isOffline = true;
  shop.failures.push(LOST);
  shop.dispatch(set(3));
  await jest.advanceTimersByTimeAsync(1000);
  shop.server.isOffline = false;
  await shop.settle();
  expect([shop.visibleQty(), shop.serverQty()]).toEqual([3, 3]);
});

test('a quantity change that never reached the server is undone when the connection returns', async () => {
  const shop = openShop({is_enough: true}, {5: 2});
  shop.failures.push(TIMEOUT);
  shop.server.isOffline = true;
  shop.dispatch(stuffActions.saveConnectionStatus(false));
  shop.dispatch(set(7));
  await shop.settle();
  expect(shop.visibleQty()).toBe(7);
  shop.server.isOffline = false;
  shop.dispatch(stuffActions.saveConnectionStatus(true));
  await shop.settle();
  expect(shop.visibleQty()).toBe(2);
});

describe('removals from the cart', () => {
  test('the removal of a cart item is sent after earlier changes of its quantity and before later ones', async () => {
    const shop = openShop({is_enough: true});
    for (const change of [set(1), set(2), remove(), set(3)]) {
      shop.dispatch(change);
    }
    await shop.settle();
    expect(shop.requests).toEqual(['5=1', '5=2', '-100', '5=3']);
    expect([shop.visibleQty(), shop.serverQty()]).toEqual([3, 3]);
    expect(shop.rows()).toEqual([5]);

    shop.dispatch(set(4));
    shop.dispatch(remove());
    await shop.settle();
    expect([shop.visibleQty(), shop.serverQty()]).toEqual([0, 0]);
    expect(shop.rows()).toEqual([]);
  });

  test.each([
    {name: 'the server reports an error', failure: BROKEN},
    {name: 'the request times out', failure: TIMEOUT},
  ])('the removal of a cart item is undone if $name', async ({failure}) => {
    const shop = openShop({is_enough: true}, {5: 2, 6: 1});
    shop.dispatch(cartActions.cartRequest({page: 1}));
    await shop.settle();
    shop.failures.push(failure);
    shop.dispatch(remove());
    expect(shop.visibleQty()).toBe(0);
    await shop.settle();
    expect([shop.visibleQty(), shop.serverQty()]).toEqual([2, 2]);
    expect(shop.rows()).toEqual([5, 6]);
  });

  test.each([
    {way: 'the remove button', takeOut: () => remove()},
    {way: 'the minus button', takeOut: () => set(0)},
  ])(
    'an item removed with $way of the cart can be restored with the undo button',
    async ({takeOut}) => {
      setInstance({getCurrentRoute: () => ({name: 'Cart'})} as NavigationHandle);
      const shop = openShop({is_enough: true, is_available_in_settlement: true}, {5: 2});
      shop.dispatch(cartActions.cartRequest({page: 1}));
      await shop.settle();
      shop.dispatch(takeOut());
      await jest.advanceTimersByTimeAsync(2000);
      expect(shop.serverQty()).toBe(0);
      shop.getState().stuff.snackbarData?.buttonParams?.onPress?.();
      await shop.settle();
      expect([shop.serverQty(), shop.visibleQty()]).toEqual([2, 2]);
      setInstance();
    },
  );

  test('an unselected item that is removed from the cart and restored is unselected again', async () => {
    setInstance({getCurrentRoute: () => ({name: 'Cart'})} as NavigationHandle);
    const shop = openShop({is_enough: true, is_available_in_settlement: true}, {5: 2});
    shop.dispatch(cartRemoveItemRequest({item: {id: 5, is_calculated_cart: false}}));
    await jest.advanceTimersByTimeAsync(2000);
    shop.getState().stuff.snackbarData?.buttonParams?.onPress?.();
    await shop.settle();
    expect(shop.api.changeCalculatedCartItem).toHaveBeenCalledWith(101, false);
    setInstance();
  });

  test('if the app cannot load the row id that it needs to remove an item, the item stays in the cart', async () => {
    const shop = openShop({}, {9: 1});
    shop.dispatch(cartActions.cartRequest({page: 1}));
    shop.server.isOffline = true;
    await shop.settle();
    shop.dispatch(remove(9));
    await jest.advanceTimersByTimeAsync(LATENCY);
    expect(shop.rows()).toEqual([9]);
  });

  test('two quick removals of items reload the cart only once', async () => {
    const shop = openShop({}, {5: 1, 6: 1});
    shop.dispatch(remove(5));
    shop.dispatch(remove(6));
    await shop.settle();
    expect(shop.requests).toEqual(['-100', '-101']);
    expect(shop.api.getCart).toHaveBeenCalledTimes(1);
  });

  test('removing an item reloads the cart, even while a cart notice is open', async () => {
    const shop = openShop({}, {5: 1});
    shop.dispatch(cartActions.setCurrentNoticeType('qty'));
    shop.dispatch(remove(5));
    await shop.settle();
    expect(shop.api.getCart).toHaveBeenCalledTimes(1);
    expect(selectIsSumPending(shop.getState())).toBe(false);
  });
});

test('after an order is repeated, item cards show the new cart quantities, even of items on later cart pages', async () => {
  const shop = openShop({is_enough: true});
  shop.show(5, 25);
  shop.dispatch(cartActions.repeatOrderRequest(9));
  await shop.settle();
  expect([5, 25].map(shop.visibleQty)).toEqual([3, 3]);
});

test('the request to empty the cart is sent after all earlier quantity changes', async () => {
  const shop = openShop({is_enough: true}, {5: 1});
  shop.dispatch(set(2));
  shop.dispatch(set(1, 6));
  shop.dispatch(cartActions.clearCartRequest());
  await shop.settle();
  expect(shop.requests).toEqual(['5=2', '6=1', 'clear']);
  expect([shop.visibleQty(5), shop.visibleQty(6)]).toEqual([0, 0]);
});

test('after the cart is emptied, an item status that was requested earlier does not restore the old quantity', async () => {
  const shop = openShop({is_enough: true}, {5: 1});
  const stale = await shop.api.getItemStatus([5]);
  shop.api.getItemStatus.mockImplementationOnce(async () => {
    await new Promise(resolve => setTimeout(resolve, 2 * LATENCY));
    return stale;
  });
  shop.dispatch(itemStatusActions.itemStatusRequest({ids: [5]}));
  shop.dispatch(cartActions.clearCartRequest());
  await jest.advanceTimersByTimeAsync(LATENCY);
  expect(shop.visibleQty()).toBe(0);
  await shop.settle();
  expect(shop.visibleQty()).toBe(0);
});

test('after random quantity changes with failed and late responses, the cart in the app matches the server', async () => {
  const outcomes = [undefined, undefined, REFUSED, BROKEN, TOO_MANY, TIMEOUT, LOST];
  for (let seed = 1; seed <= 50; seed++) {
    const random = createSeededRandom(seed);
    const ids = [5, 6, 7, 8];
    const shop = openShop({is_enough: true}, {5: 2, 7: 1, 8: 3});
    shop.server.isOffline = random(2) > 0;
    shop.dispatch(cartActions.cartRequest({page: 1}));
    for (let press = 0; press < 20; press++) {
      const id = 5 + random(ids.length);
      const qty = selectCartQty(shop.getState(), id);
      shop.failures.push(outcomes[random(outcomes.length)]);
      shop.server.latency = (random(5) + 1) * LATENCY;
      shop.server.isOffline = !random(4);
      shop.dispatch(qty && !random(4) ? remove(id) : set(qty + 1, id));
      await jest.advanceTimersByTimeAsync(random(4) * LATENCY);
    }
    shop.failures.length = 0;
    shop.server.isOffline = false;
    await jest.advanceTimersByTimeAsync(60000);
    const serverQuantities = ids.map(id => [id, shop.serverQty(id)]);
    const quantities = ids.map(id => [id, selectCartQty(shop.getState(), id)]);
    expect({seed, quantities}).toEqual({seed, quantities: serverQuantities});
    const rows = shop.getState().cart.itemList.map(({id, qty}) => [id, qty]);
    const serverRows = serverQuantities.filter(([, qty]) => qty);
    expect({seed, rows: rows.sort()}).toEqual({seed, rows: serverRows});
  }
});

test('when the user signs out, quantity changes that are still waiting are dropped, but a request to empty the cart is still sent', async () => {
  const shop = openShop({is_enough: true});
  shop.dispatch(set(1));
  shop.dispatch(set(2));
  shop.dispatch(cartActions.clearCartRequest());
  shop.dispatch(userActions.logoutSuccess());
  await shop.settle();
  expect(shop.requests).toEqual(['5=1', 'clear']);
  expect(shop.rows()).toEqual([]);
});

test('when the session ends, pending cart changes report a failure, so that their buttons are enabled again', async () => {
  const shop = openShop({is_enough: true});
  shop.api.changeCalculatedCartItem.mockReturnValue(new Promise(() => undefined));
  const [onSentFailure, onQueuedFailure] = [jest.fn(), jest.fn()];
  const group = {group: 'marked', isSelected: false};
  shop.dispatch(cartActions.changeCalculatedOrderRequest({...group, onFailure: onSentFailure}));
  shop.dispatch(cartActions.massAdditionToCartRequest({items: [], onFailure: onQueuedFailure}));
  shop.dispatch(userActions.sessionLost());
  expect(onSentFailure).toHaveBeenCalledTimes(1);
  expect(onQueuedFailure).toHaveBeenCalledTimes(1);
});

test('if a cart change throws, it reports a failure, and the next change is still sent', async () => {
  jest.spyOn(console, 'error').mockImplementationOnce(() => undefined);
  const shop = openShop({is_enough: true});
  shop.api.changeCalculatedCartItem.mockRejectedValue(new Error('broken'));
  const onFailure = jest.fn();
  const group = {group: 'marked', isSelected: false};
  shop.dispatch(cartActions.changeCalculatedOrderRequest({...group, onFailure}));
  shop.dispatch(set(1));
  await shop.settle();
  expect(onFailure).toHaveBeenCalledTimes(1);
  expect(shop.serverQty()).toBe(1);
});

test('while the cart fails to load for minutes, quantity changes are still sent', async () => {
  const shop = openShop({is_enough: true});
  shop.dispatch(stuffActions.saveConnectionStatus(true));
  shop.server.isOffline = true;
  shop.dispatch(cartActions.changeCalculatedOrderRequest({group: 'marked', isSelected: false}));
  await jest.advanceTimersByTimeAsync(300000);
  shop.dispatch(set(2));
  await shop.settle();
  expect(shop.serverQty()).toBe(2);
});

test.each([
  {name: 'a new quantity', change: set(9)},
  {name: 'a removal', change: remove(9)},
])('if $name changes the discount, all loaded cart rows get their new prices', async ({change}) => {
  const initial = Object.fromEntries(Array.from({length: 45}, (_, i) => [i + 1, 1]));
  const shop = openShop({is_enough: true}, initial);
  for (const page of [1, 2, 3]) {
    shop.dispatch(cartActions.cartRequest({page}));
    await shop.settle();
  }
  shop.server.isDiscountReached = true;
  shop.dispatch(change);
  await shop.settle();
  const {itemList, meta} = shop.getState().cart;
  expect(new Set(itemList.map(({price}) => price))).toEqual(new Set([5]));
  expect(itemList).toHaveLength(meta?.totalCount ?? 0);
  expect(meta?.currentPage).toBe(3);
});

test('if the currency changes while a quantity is being saved, the cart reloads immediately and again after the save', async () => {
  const shop = openShop({is_enough: true}, {5: 1});
  shop.server.latency = 3000;
  shop.dispatch(set(2));
  shop.dispatch(userActions.setCurrencySuccess({...Constants.currencyRUB, name: 'BYN'}));
  shop.dispatch(cartActions.cartRequest({page: 1}));
  await jest.advanceTimersByTimeAsync(2999);
  expect(shop.api.getCart).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(2000);
  expect(shop.api.getCart).toHaveBeenCalledTimes(2);
});

test('several quick quantity changes show at most one message about the fee for small quantities', async () => {
  const shop = openShop({is_enough: true, retail_fee_markup: {count: 5, cost: 40}});
  shop.dispatch(set(1));
  await shop.settle();
  shop.dispatch(set(2));
  shop.dispatch(set(3));
  await shop.settle();
  expect(shop.toasts()).toHaveLength(2);
  expect(shop.toasts()[0]).toBe(
    '+ 40 ₽ за сборку товара. Чтобы не платить за сборку, увеличьте количество до\u00A05\u00A0шт.',
  );
  shop.dispatch(set(4));
  await jest.advanceTimersByTimeAsync(LATENCY - 1);
  shop.dispatch(set(6));
  await shop.settle();
  expect(shop.toasts()).toHaveLength(2);
  expect(shop.getState().cart.retailToastsData).toEqual([]);
});
