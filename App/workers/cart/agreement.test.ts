import type {ApiResponse} from 'App/api/ApiResponse';
import {MutableConstants} from 'App/config/MutableConstants';
import {respond} from 'App/fixtures/respond';
import {getTotals} from 'App/fixtures/responses/cart';
import {sampleItems} from 'App/fixtures/shop/items';
import {createId, memory, resetMemory} from 'App/fixtures/shop/memory';
import {isInStock} from 'App/fixtures/shop/records';
import {cartActions, selectNextCartPage} from 'App/store/cart';
import {selectIsRowSelected} from 'App/store/cart/selection';
import {selectIsSumPending} from 'App/store/cart/sums';
import {selectCartQty} from 'App/store/itemStatus';
import {itemStatusBindings} from 'App/workers/item/itemStatus';
import {createSeededRandom, startTestStore} from 'App/workers/testStore';
import {sortBy} from 'es-toolkit/array/sortBy';
import {cartBindings} from './cartBindings';

const ROWS = 45;
const CHANGES = 1000;

type Outcome = {
  /** Whether the server makes the change. */
  isDone: boolean;
  /** Error that the app gets. The server may have made the change anyway. */
  failure?: ApiResponse;
};
const OUTCOMES: Outcome[] = [
  {isDone: true},
  {isDone: true},
  {isDone: true},
  {isDone: false, failure: {ok: false, status: 422, problem: 'CLIENT_ERROR'}},
  {isDone: false, failure: {ok: false, status: 500, problem: 'SERVER_ERROR'}},
  {isDone: false, failure: {ok: false, problem: 'TIMEOUT_ERROR'}},
  {isDone: true, failure: {ok: false, problem: 'NETWORK_ERROR'}},
];

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(MutableConstants.screens, {activeScreen: 'cart', cart: 'cart', lastCleared: ''});
  MutableConstants.idsUpdateItemStatus = [];
  memory.cart = sampleItems
    .filter(isInStock)
    .slice(0, ROWS)
    .map(({id, step, isSoldByWeight}) => ({
      id: createId(),
      itemId: id,
      qty: isSoldByWeight ? 3 : step,
      isSelected: true,
    }));
});
afterEach(() => {
  resetMemory();
  jest.useRealTimers();
});

test('after 1,000 random changes and many failures, rows, selection and total of the cart match the server', async () => {
  const random = createSeededRandom(7);
  const shop = {isUnsteady: false};
  const request = async (name: string, args: unknown[]) => {
    const {isDone, failure} = OUTCOMES[shop.isUnsteady ? random(OUTCOMES.length) : 0] as Outcome;
    const response = isDone ? await respond(name, args) : undefined;
    await new Promise(resolve => setTimeout(resolve, shop.isUnsteady ? random(900) : 100));
    return failure ?? response;
  };
  const api = new Proxy(
    {},
    {
      get:
        (_methods, name) =>
        (...args: unknown[]) =>
          request(String(name), args),
    },
  );
  const {store} = startTestStore(api, ...cartBindings, ...itemStatusBindings);
  const {dispatch, getState} = store;
  const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);
  const loadMore = () => {
    const page = selectNextCartPage(getState());
    if (page && !getState().cart.fetchingCart) {
      dispatch(cartActions.cartRequest({page}));
    }
  };

  dispatch(cartActions.cartRequest({page: 1}));
  await wait(1000);
  shop.isUnsteady = true;
  for (let change = 0; change < CHANGES; change++) {
    const rows = getState().cart.itemList;
    const item = rows[random(rows.length)];
    const kind = random(40);
    if (!item || kind === 0) {
      loadMore();
    } else if (kind === 1) {
      dispatch(cartActions.changeCalculatedItemRequest({isSelected: random(2) > 0}));
    } else if (kind === 2) {
      dispatch(cartActions.cartRemoveItemRequest({item}));
    } else if (kind < 20) {
      const isSelected = !selectIsRowSelected(getState(), item);
      dispatch(cartActions.changeCalculatedItemRequest({itemId: item.id, isSelected}));
    } else {
      const qty = selectCartQty(getState(), item.id) + 1;
      dispatch(cartActions.cartUpdateItemRequest({item, qty}));
    }
    await wait(random(600));
  }
  shop.isUnsteady = false;
  await wait(600_000);
  while (selectNextCartPage(getState())) {
    loadMore();
    await wait(1000);
  }

  const {itemList, info} = getState().cart;
  const visibleRows = itemList.map(row => ({
    itemId: row.id,
    qty: selectCartQty(getState(), row.id),
    isSelected: selectIsRowSelected(getState(), row),
  }));
  const serverRows = memory.cart.map(({itemId, qty, isSelected}) => ({itemId, qty, isSelected}));
  expect(sortBy(visibleRows, ['itemId'])).toEqual(sortBy(serverRows, ['itemId']));
  expect(info.cart_summary_blocks?.cartTotalSum).toBe(getTotals().sum);
  expect(selectIsSumPending(getState())).toBe(false);
});
