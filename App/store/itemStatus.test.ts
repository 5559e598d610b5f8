import type {ItemStatus} from 'App/api/records/item';
import {cartActions} from './cart';
import {
  INITIAL_STATE,
  type ItemStatusState,
  itemInStockSelector,
  itemStatusActions,
  reducer,
  selectCartQty,
  selectIsQtyPending,
  selectItemStatus,
} from './itemStatus';
import {rootReducer} from './rootReducer';

const {itemStatusSuccess, update} = itemStatusActions;
const reduce = (state: ItemStatusState, ...actions: Parameters<typeof reducer>[1][]) =>
  actions.reduce(reducer, state);
const answer = (...items: ItemStatus[]) => ({items});

const mug = {id: 5, cart_item: {id: 7, qty: 3}};
const listed = reduce(
  INITIAL_STATE,
  itemStatusSuccess(answer(mug, {id: 6}), 'a'),
  itemStatusSuccess(answer(mug), 'b'),
);
const cartItems = ({list}: ItemStatusState) => [list.a?.[5]?.cart_item, list.b?.[5]?.cart_item];
const both = (cartItem: ItemStatus['cart_item']) => [cartItem, cartItem];
const set = (qty: number) => cartActions.cartUpdateItemRequest({item: {id: 5}, qty});

describe('item statuses', () => {
  test('a new item status replaces the old one in every list, and is added to the list that requested it', () => {
    const newer = {id: 5, balance: 2};
    const {list} = reduce(listed, itemStatusSuccess(answer(newer), 'c'));
    expect(list).toEqual({a: {5: newer, 6: {id: 6}}, b: {5: newer}, c: {5: newer}});
    expect(reduce(listed, itemStatusSuccess({}, 'c')).list.c).toEqual({});
  });

  test('adding an item to the favourites or a comparison changes its status in every list', () => {
    const {list} = reduce(
      listed,
      itemStatusActions.updateWish(5, 1),
      itemStatusActions.updateCompare([{itemId: 5, value: 12}]),
    );
    expect(list.a?.[5]).toEqual({...mug, wish_item: 1, comparison_category_id: 12});
    expect(list.b?.[5]).toEqual(list.a?.[5]);
    expect(reducer(listed, itemStatusActions.updateWish(99, 1))).toBe(listed);
  });

  test("items without a status share one empty object, so that their cards don't re-render", () => {
    const state = rootReducer(undefined, {type: 'START'});
    expect(selectItemStatus(state, 5)).toEqual({});
    expect(selectItemStatus(state, 5)).toBe(selectItemStatus(state, 6));
  });

  test.each([
    {name: 'an item without a status is in stock', status: undefined, isInStock: true},
    {name: 'an item with an empty status is in stock', status: {}, isInStock: true},
    {
      name: "an item that isn't sold in the settlement is not in stock",
      status: {is_available_in_settlement: false, is_enough: true},
      isInStock: false,
    },
    {
      name: 'a sold-out item is not in stock',
      status: {is_available_in_settlement: true, is_enough: false, balance: '0'},
      isInStock: false,
    },
    {
      name: 'an item with a few pieces left is in stock',
      status: {is_available_in_settlement: true, balance: '2'},
      isInStock: true,
    },
  ])('$name', ({status, isInStock}) => {
    expect(itemInStockSelector(status)).toBe(isInStock);
  });
});

describe('quantity in the cart', () => {
  test('the last selected cart quantity is shown until the server responds to that change', () => {
    const [two, five] = [set(2), set(5)];
    const pressed = reduce(listed, two, five);
    expect(cartItems(pressed)).toEqual(both({id: 7, qty: 5}));
    expect(pressed.pendingChanges[5]?.serverQty).toBe(3);

    const olderAnswered = reduce(pressed, update(two, 2), itemStatusSuccess(answer(mug), 'a'));
    expect(cartItems(olderAnswered)).toEqual(both({id: 7, qty: 5}));

    // The server has added only four pieces, because no more were in stock.
    const answered = reduce(olderAnswered, update(five, 4));
    expect(cartItems(answered)).toEqual(both({id: 7, qty: 4}));
    expect(answered.pendingChanges).toEqual({});
  });

  test.each([
    {
      name: 'an item added before its status has loaded gets the chosen quantity if it was not in the cart',
      cartQty: 0,
      shownQty: 2,
      isPending: false,
    },
    {
      name: 'an item added before its status has loaded keeps its quantity if the cart already contains more',
      cartQty: 5,
      shownQty: 0,
      isPending: true,
    },
  ])('$name', ({cartQty, shownQty, isPending}) => {
    const change = set(2);
    const status = {id: 5, cart_item: {id: 7, qty: cartQty}};
    const show = (...actions: Parameters<typeof rootReducer>[1][]) => {
      const state = actions.reduce(rootReducer, rootReducer(undefined, change));
      return [selectCartQty(state, 5), selectIsQtyPending(state, 5)];
    };
    expect(show()).toEqual([0, true]);
    const arrival = itemStatusSuccess(answer(status), 'a');
    expect(show(arrival)).toEqual([shownQty, isPending]);
    expect(show(arrival, update(change))).toEqual([cartQty || 2, false]);
  });

  test('after a timeout, the selected cart quantity stays until the item status is reloaded', () => {
    const change = set(2);
    const state = reduce(listed, change, update(change));
    expect(cartItems(state)).toEqual(both({id: 7, qty: 2}));
    expect(cartItems(reduce(state, itemStatusSuccess(answer(mug))))).toEqual(both(mug.cart_item));
  });

  test('an item removed from the cart loses its quantity, and gets it back if the server rejects the removal', () => {
    const removal = cartActions.cartRemoveItemRequest({item: {id: 5}});
    const removed = reduce(listed, removal);
    expect(cartItems(removed)).toEqual(both({id: 7}));
    expect(cartItems(reduce(removed, update(removal, 3)))).toEqual(both(mug.cart_item));
  });

  test('clearing the cart removes the quantities of its items, except those that the user has changed since', () => {
    const {clearCartSuccess} = cartActions;
    expect(cartItems(reduce(listed, clearCartSuccess([8])))).toEqual(both(mug.cart_item));
    expect(cartItems(reduce(listed, clearCartSuccess([7])))).toEqual(both(null));
    const changed = reduce(listed, set(4), clearCartSuccess());
    expect(cartItems(changed)).toEqual(both({id: 7, qty: 4}));
    expect(changed.pendingChanges[5]?.serverQty).toBe(0);
  });
});
