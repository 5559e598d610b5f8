import type {CartItem, CartNotice} from 'App/api/records/cart';
import {range} from 'es-toolkit/math/range';
import type {ActionsOf} from './actions';
import {
  type CartState,
  cartActions,
  cartDiscountsSelector,
  cartPageSelector,
  INITIAL_STATE,
  reducer,
  selectGiftRows,
  selectNextCartPage,
} from './cart';
import {cartNoticesSelector, getCartNoticeText} from './cart/notices';
import {selectIsAllSelected, selectIsRowSelected} from './cart/selection';
import {mutationActions} from './mutations';
import {rootReducer} from './rootReducer';
import {userActions} from './user';

const reduce = (
  state: Partial<CartState>,
  ...actions: ActionsOf<typeof cartActions>[]
): CartState => actions.reduce(reducer, {...INITIAL_STATE, ...state});

const row = (id: number, fields: Partial<CartItem> = {}): CartItem => ({
  id,
  price: 10,
  is_calculated_cart: true,
  ...fields,
});
const rows = (...ids: number[]) => ids.map(id => row(id));
const idsOf = ({itemList}: CartState) => itemList.map(({id}) => id);

/** Cart with these rows, as it is after the first page has loaded. */
const loaded = (...ids: number[]): Partial<CartState> => ({
  itemList: rows(...ids),
  meta: {currentPage: 1, perPage: 20, totalCount: ids.length},
  info: {
    totalItemsCount: ids.length,
    itemsCount: ids.length,
    enoughItemsCount: ids.length,
    sumCartNotCalculated: 0,
  },
});
const page = (ids: number[], totalCount = ids.length, currentPage = 1) => ({
  info: {itemsCount: totalCount},
  itemList: rows(...ids),
  meta: {currentPage, perPage: 20, totalCount, badges: []},
});
const {
  cartRequest,
  cartSuccess,
  cartRemoveItemRequest,
  cartRemoveItemFailure,
  cartUpdateItemSuccess,
  cartUpdateItemFailure,
  changeCalculatedItemRequest,
} = cartActions;

describe('cart pages', () => {
  test('the first page of the cart replaces all rows, and later pages add new rows', () => {
    const state = reduce(loaded(1, 2), cartSuccess({data: page([2, 3], 3, 2), page: 2}));
    expect(idsOf(state)).toEqual([1, 2, 3]);
    expect(state.meta).toEqual({currentPage: 2, perPage: 20, totalCount: 3});
    expect(idsOf(reduce(state, cartSuccess({data: page([3])})))).toEqual([3]);
  });

  test('unselected items appear in the cart only if the user can order a part of it', () => {
    const itemList = [row(1), row(2, {is_calculated_cart: false})];
    const shown = (partialPurchaseEnabled: boolean) =>
      idsOf(reduce({}, cartSuccess({data: {info: {partialPurchaseEnabled}, itemList}})));
    expect(shown(false)).toEqual([1]);
    expect(shown(true)).toEqual([1, 2]);
  });

  test('after items in the cart are selected or deselected, the reloaded page replaces the old one in place', () => {
    const ids = Array.from({length: 60}, (_, i) => i + 1);
    const state = reduce(
      loaded(...ids),
      cartSuccess({data: page([100], 60), page: 2, isChangeItems: true}),
    );
    expect(idsOf(state)).toEqual([...ids.slice(0, 20), 100, ...ids.slice(40)]);
    expect(state.meta?.totalCount).toBe(60);
  });

  test.each([
    {name: 'shorter', count: 5, ids: [101, 102, 103, 104, 105], next: undefined},
    {name: 'longer', count: 41, ids: [...range(101, 121), ...range(21, 41)], next: 3},
  ])(
    'after a reload, a cart that has become $name on another device shows its new rows',
    ({count, ids, next}) => {
      const data = page(range(101, 101 + Math.min(count, 20)), count);
      const state = reduce(
        {...loaded(...range(1, 41)), meta: {currentPage: 2, pageCount: 2, totalCount: 40}},
        cartSuccess({
          data: {...data, meta: {...data.meta, pageCount: Math.ceil(count / 20)}},
          isChangeItems: true,
        }),
      );
      expect(idsOf(state)).toEqual(ids);
      expect(selectNextCartPage({cart: state} as never)).toBe(next);
    },
  );

  test('an item removed from the cart stays hidden if a page loads before the server confirms the removal', () => {
    const removed = reduce(loaded(1, 2, 3), cartRemoveItemRequest({item: row(1)}));
    const stale = reduce(removed, cartSuccess({data: page([1, 2, 3])}));
    expect(idsOf(stale)).toEqual([2, 3]);
    expect(stale.meta?.totalCount).toBe(2);
    expect(stale.info.itemsCount).toBe(2);
    // Once the server has confirmed the removal, a page that contains the item shows it again.
    const answered = reduce(stale, cartActions.cartRemoveItemSuccess({item: row(1)}));
    expect(idsOf(reduce(answered, cartSuccess({data: page([1, 2, 3])})))).toEqual([1, 2, 3]);

    const refreshed = reduce(
      removed,
      cartRequest({page: 1, sort: 'name'}),
      cartSuccess({data: page([1, 2, 3])}),
    );
    expect(idsOf(refreshed)).toEqual([2, 3]);
    expect(refreshed.meta?.totalCount).toBe(2);
  });
});

describe('cart rows', () => {
  test.each([
    {from: 'the cart screen', item: row(2)},
    {from: 'an item card', item: {id: 2}},
  ])(
    "removing an item on $from lowers the cart's counts, and a rejected removal restores them",
    ({item}) => {
      const state = reduce(loaded(1, 2, 3), cartRemoveItemRequest({item}));
      expect(state.info).toMatchObject({totalItemsCount: 2, itemsCount: 2, enoughItemsCount: 2});
      const restored = reduce(state, cartRemoveItemFailure(item));
      expect(restored).toEqual({...reduce(loaded(1, 2, 3)), isSumStale: true});
    },
  );

  test.each([
    {loadedRows: 'all rows', total: 1},
    {loadedRows: 'the first page', total: 30},
  ])(
    'with $loadedRows loaded, an item that is removed while it is being added appears in the cart only if the removal fails',
    ({total}) => {
      const answer = {item_id: 9, item: row(9), info: {totalItemsCount: total + 1}};
      const removed = reduce(
        {...loaded(1), meta: {totalCount: total}, info: {totalItemsCount: total}},
        cartRemoveItemRequest({item: row(9), isBeingAdded: true}),
      );
      const added = reduce(removed, cartUpdateItemSuccess(answer, true));
      for (const {meta, info, itemList} of [removed, added]) {
        expect([meta?.totalCount, info.totalItemsCount, itemList.length]).toEqual([
          total,
          total,
          1,
        ]);
      }
      expect(idsOf(reduce(added, cartRemoveItemFailure(row(9))))).toEqual([9, 1]);
    },
  );

  test('if the server rejects the removal of an unavailable item, it returns to the unavailable items', () => {
    const unavailable = {unavailableList: rows(4), unavailableMeta: {totalCount: 1}};
    expect(
      reduce(unavailable, cartRemoveItemRequest({item: row(4)}), cartRemoveItemFailure(row(4))),
    ).toMatchObject(unavailable);
  });

  test('a new item appears at the top of the cart, and is counted once even if the response is repeated', () => {
    const answer = {item_id: 9, item: row(9)};
    const added = reduce(loaded(1), cartUpdateItemSuccess(answer, true));
    expect(idsOf(added)).toEqual([9, 1]);
    expect(added.meta?.totalCount).toBe(2);
    const repeated = reduce(added, cartUpdateItemSuccess(answer, true));
    expect(idsOf(repeated)).toEqual([9, 1]);
    expect(repeated.meta?.totalCount).toBe(2);
  });

  test('if the server refuses to add an item, the cart stays unchanged', () => {
    const failed = reduce(loaded(1), cartUpdateItemFailure({item: row(9), oldQty: 0}));
    expect(failed).toEqual(reduce(loaded(1)));
  });

  test("an item's new price appears in the cart and its notices, and the other rows keep their references", () => {
    const notice = {items: rows(2), refreshed: {items: rows(2)}};
    const state = reduce({...loaded(1, 2), noticeItems: {qty: notice}});
    const changed = reducer(state, cartUpdateItemSuccess({item_id: 2, price: 7}));
    expect(changed.itemList[1]?.price).toBe(7);
    const {items, refreshed} = changed.noticeItems.qty ?? {};
    expect([items?.[0]?.price, refreshed?.items?.[0]?.price]).toEqual([7, 7]);
    expect(changed.itemList[0]).toBe(state.itemList[0]);
  });
});

test("a cart item's checkbox changes at once, and changes back unless the server confirms the change", () => {
  const read = (cart: Partial<CartState>, ...actions: Parameters<typeof rootReducer>[1][]) => {
    const start = {...rootReducer(undefined, {type: 'START'}), cart: reduce(cart)};
    const state = actions.reduce(rootReducer, start);
    const ticks = state.cart.itemList.map(item => selectIsRowSelected(state, item));
    return [...ticks, selectIsAllSelected(state)];
  };
  const {mutationStarted, mutationSettled} = mutationActions;
  const first = changeCalculatedItemRequest({itemId: 1, isSelected: false});
  const all = changeCalculatedItemRequest({isSelected: true});
  const cart = loaded(1, 2);
  const ticked = mutationStarted(first, 'cart');
  expect(read(cart, ticked)).toEqual([false, true, false]);
  expect(read(cart, ticked, mutationSettled(first))).toEqual([true, true, true]);
  const accepted = [
    ticked,
    mutationStarted(all, 'cart'),
    cartActions.changeCalculatedItemSuccess(first),
    mutationSettled(first),
  ];
  expect(read(cart, ...accepted)).toEqual([true, true, true]);
  expect(read(cart, ...accepted, mutationSettled(all))).toEqual([false, true, false]);
  // All loaded rows are selected, but `sumCartNotCalculated` shows that later pages contain
  // unselected ones.
  const long = {...cart, meta: {totalCount: 45}, info: {sumCartNotCalculated: 5}};
  expect(read(long)).toEqual([true, true, false]);
  // This also applies to the rows on later pages, even before the cart has reloaded.
  const allTicked = mutationStarted(all, 'cart');
  expect(read(long, allTicked)).toEqual([true, true, true]);
  const confirmed = [cartActions.changeCalculatedItemSuccess(all), mutationSettled(all)];
  expect(read(long, allTicked, ...confirmed)).toEqual([true, true, true]);
});

test('after an item is removed from the cart, the last loaded page loads again, so that no item is skipped', () => {
  const ids = Array.from({length: 20}, (_, i) => i + 1);
  const next = (...actions: ActionsOf<typeof cartActions>[]) => {
    const info = {partialPurchaseEnabled: true};
    const meta = {currentPage: 1, pageCount: 3, perPage: 20, totalCount: 45};
    const cart = reduce({...loaded(...ids), info, meta}, ...actions);
    return selectNextCartPage({...rootReducer(undefined, {type: 'START'}), cart});
  };
  expect(next()).toBe(2);
  expect(next(cartRemoveItemRequest({item: row(3)}))).toBe(1);
});

test('items that a guest adds after a failed sign-in are not mistaken for items from the account', () => {
  const items = (totalItemsCount: number) => cartSuccess({data: {info: {totalItemsCount}}});
  const actions = [
    items(1),
    userActions.loginRequest({entity: '', password: ''}),
    items(3),
    userActions.signUpRequest({user: {}}),
    userActions.guestSignedIn(),
    items(3),
  ];
  expect(actions.reduce(reducer, INITIAL_STATE).hasMergedItems).toBe(false);
});

test("reloading the cart's totals doesn't change the current page of the cart", () => {
  const cart = reduce({meta: {currentPage: 3}}, cartActions.getCartInfoSuccess({itemsCount: 70}));
  expect(cart.meta).toEqual({currentPage: 3, totalCount: 70});
});

test('the cart is empty after a sign-out or a lost session', () => {
  const state = reduce({...loaded(1), cartDiscountInfo: {}, retailToastsData: [{id: 1, qty: 1}]});
  expect(reducer(state, userActions.logoutSuccess())).toBe(INITIAL_STATE);
  expect(reducer(state, userActions.sessionLost())).toBe(INITIAL_STATE);
});

describe('selectors', () => {
  const stateOf = (cart: Partial<CartState>) => ({
    ...rootReducer(undefined, {type: 'START'}),
    cart: reduce(cart),
  });

  test('cart notices are grouped by where they appear', () => {
    const notice = (id: string, fields: Partial<CartNotice> = {}): CartNotice => ({id, ...fields});
    const read = (...cartNotices: CartNotice[]) => {
      const notices = cartNoticesSelector(stateOf({cartNotices}));
      return Object.values(notices).map(list => list.map(({id}) => id));
    };
    const qty = notice('qty', {text: 'Меньше'});
    const temperature = notice('temperature', {text: 'Мороз'});
    expect(read(temperature, qty, notice('settlement', {text: 'Нет'}))).toEqual([
      ['temperature', 'changedNotices'],
      ['qty', 'settlement'],
      [],
    ]);
    expect(read(qty, notice('pyrotechnics'), notice('unavailable'))).toEqual([
      ['qty'],
      ['qty'],
      [],
    ]);
    const ordered = ['a', 'temperature', 'b'].map(id => notice(id, {isPreOrder: true}));
    expect(read(...ordered)[2]).toEqual(['b', 'a', 'temperature']);
  });

  test('a cart notice shows its description instead of its short text', () => {
    const cartNotices = [{id: 'qty', text: 'Меньше', description: 'Подробно'}];
    const state = stateOf({cartNotices});
    expect(getCartNoticeText(state, 'qty')).toBe('Подробно');
    expect(getCartNoticeText(state, 'jewelry')).toBeUndefined();
  });

  test('gifts, notices and discounts of the cart keep their references until their data changes', () => {
    const state = stateOf(loaded(1));
    const next = {...state, cart: reducer(state.cart, cartRequest())};
    expect(next.cart).not.toBe(state.cart);
    for (const select of [selectGiftRows, cartNoticesSelector, cartDiscountsSelector]) {
      expect(select(next)).toBe(select(state));
    }
  });

  test('the current page of a cart that has not loaded is 1', () =>
    expect(cartPageSelector(stateOf({}))).toBe(1));

  test('in the cart, a volume discount overrides the wholesale discount with the same id', () => {
    const info = {
      wholesale: {discounts: [{id: 1, isComplete: false}, {id: 2}]},
      volumeDiscount: {discounts: [{id: 1, isComplete: true}]},
    };
    const state = stateOf({...loaded(5), info});
    expect(cartDiscountsSelector(state)).toEqual({1: {id: 1, isComplete: true}, 2: {id: 2}});
    const withoutLists = {wholesale: {discounts: null as never}};
    expect(cartDiscountsSelector({cart: {info: withoutLists}})).toEqual({});
  });
});
