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

describe('the statuses of items', () => {
  test('are renewed in every list, and added to the one that asked', () => {
    const newer = {id: 5, balance: 2};
    const {list} = reduce(listed, itemStatusSuccess(answer(newer), 'c'));
    expect(list).toEqual({a: {5: newer, 6: {id: 6}}, b: {5: newer}, c: {5: newer}});
    expect(reduce(listed, itemStatusSuccess({}, 'c')).list.c).toEqual({});
  });

  test('follow hearts and comparisons wherever the item is listed', () => {
    const {list} = reduce(
      listed,
      itemStatusActions.updateWish(5, 1),
      itemStatusActions.updateCompare([{itemId: 5, value: 12}]),
    );
    expect(list.a?.[5]).toEqual({...mug, wish_item: 1, comparison_category_id: 12});
    expect(list.b?.[5]).toEqual(list.a?.[5]);
    expect(reducer(listed, itemStatusActions.updateWish(99, 1))).toBe(listed);
  });

  test('are empty for an item that no list holds', () => {
    const state = rootReducer(undefined, {type: 'START'});
    expect(selectItemStatus(state, 5)).toEqual({});
    expect(selectItemStatus(state, 5)).toBe(selectItemStatus(state, 6));
  });

  test.each<[ItemStatus | undefined, boolean]>([
    [undefined, true],
    [{}, true],
    [{is_available_in_settlement: false, is_enough: true}, false],
    [{is_available_in_settlement: true, is_enough: false, balance: '0'}, false],
    [{is_available_in_settlement: true, balance: '2'}, true],
  ])('%j: in stock is %s', (status, expected) => {
    expect(itemInStockSelector(status)).toBe(expected);
  });
});

describe('the quantity in the cart', () => {
  test("is the buyer's last wish until the server's answer to that wish", () => {
    const [two, five] = [set(2), set(5)];
    const pressed = reduce(listed, two, five);
    expect(cartItems(pressed)).toEqual(both({id: 7, qty: 5}));
    expect(pressed.pendingChanges[5]?.serverQty).toBe(3);

    const olderAnswered = reduce(pressed, update(two, 2), itemStatusSuccess(answer(mug), 'a'));
    expect(cartItems(olderAnswered)).toEqual(both({id: 7, qty: 5}));

    // There were only four.
    const answered = reduce(olderAnswered, update(five, 4));
    expect(cartItems(answered)).toEqual(both({id: 7, qty: 4}));
    expect(answered.pendingChanges).toEqual({});
  });

  test.each([
    {there: 0, shown: 2, isAwaited: false},
    {there: 5, shown: 0, isAwaited: true},
  ])(
    'that nobody knew at the press shows once it is certain that none of $there are lost',
    ({there, shown, isAwaited}) => {
      const change = set(2);
      const status = {id: 5, cart_item: {id: 7, qty: there}};
      const show = (...actions: Parameters<typeof rootReducer>[1][]) => {
        const state = actions.reduce(rootReducer, rootReducer(undefined, change));
        return [selectCartQty(state, 5), selectIsQtyPending(state, 5)];
      };
      expect(show()).toEqual([0, true]);
      const arrival = itemStatusSuccess(answer(status), 'a');
      expect(show(arrival)).toEqual([shown, isAwaited]);
      expect(show(arrival, update(change))).toEqual([there || 2, false]);
    },
  );

  test('stays as wished after a time-out, until the next status', () => {
    const change = set(2);
    const state = reduce(listed, change, update(change));
    expect(cartItems(state)).toEqual(both({id: 7, qty: 2}));
    expect(cartItems(reduce(state, itemStatusSuccess(answer(mug))))).toEqual(both(mug.cart_item));
  });

  test('goes with the item, and returns when the server refuses to remove it', () => {
    const removal = cartActions.cartRemoveItemRequest({item: {id: 5}});
    const removed = reduce(listed, removal);
    expect(cartItems(removed)).toEqual(both({id: 7}));
    expect(cartItems(reduce(removed, update(removal, 3)))).toEqual(both(mug.cart_item));
  });

  test('goes with the rows that are cleared, unless the buyer has wished anew', () => {
    const {clearCartSuccess} = cartActions;
    expect(cartItems(reduce(listed, clearCartSuccess([8])))).toEqual(both(mug.cart_item));
    expect(cartItems(reduce(listed, clearCartSuccess([7])))).toEqual(both(null));
    const wished = reduce(listed, set(4), clearCartSuccess());
    expect(cartItems(wished)).toEqual(both({id: 7, qty: 4}));
    expect(wished.pendingChanges[5]?.serverQty).toBe(0);
  });
});
