import type {Item} from 'App/api/records/item';
import type {ActionsOf} from './actions';
import {rootReducer} from './rootReducer';
import {userActions} from './user';
import {
  INITIAL_STATE,
  reducer,
  selectCurrentPage,
  selectItemListSize,
  type WishState,
  wishActions,
} from './wish';

const reduce = (state: Partial<WishState>, ...actions: ActionsOf<typeof wishActions>[]) =>
  actions.reduce(reducer, {...INITIAL_STATE, ...state});

const items = (...ids: number[]): Item[] => ids.map(id => ({id}));
const idsOf = (state: WishState, key: string) => state.itemList[key]?.map(({id}) => id);
const total = (totalCount: number, currentPage = 1) => ({totalCount, currentPage, perPage: 20});
const {
  wishListSuccess,
  updateWishItemList,
  setActiveCollection,
  setWishQuery,
  wishCollectionsSuccess,
  addItemsToCollectionSuccess,
} = wishActions;

const whole = {itemList: {all: items(1, 2)}, meta: {all: total(42)}};
const opened: Partial<WishState> = {
  itemList: {all: items(1, 2), 12: items(1)},
  meta: {all: total(42), 12: total(7)},
  collections: [{id: 12, items_count: 7}],
  activeCollection: 12,
};

describe('the wish list', () => {
  test('grows page by page until its first page comes again', () => {
    const state = reduce(whole, wishListSuccess({data: {items: items(3), meta: total(42, 2)}}));
    expect(idsOf(state, 'all')).toEqual([1, 2, 3]);
    const first = reduce(state, wishListSuccess({data: {items: items(4), meta: total(1)}}));
    expect(idsOf(first, 'all')).toEqual([4]);
  });

  test.each([
    {totalCount: 42, expected: {totalCount: 41, pageCount: 3}},
    {totalCount: 21, expected: {totalCount: 20, pageCount: 1}},
    {totalCount: 1, expected: {totalCount: 0, pageCount: 0}},
  ])('of $totalCount items without one has $expected', ({totalCount, expected}) => {
    const state = reduce(
      {...whole, meta: {all: total(totalCount)}},
      updateWishItemList({item: {id: 1}, isAdded: false}),
    );
    expect(state.meta?.all).toMatchObject(expected);
    expect(idsOf(state, 'all')).toEqual([2]);
  });

  test('on its own screen keeps a removed item, which a late page does not bring again', () => {
    const removed = reduce(
      whole,
      updateWishItemList({item: {id: 1}, isAdded: false, isScreen: true}),
    );
    expect(idsOf(removed, 'all')).toEqual([1, 2]);
    const late = wishListSuccess({data: {items: items(1, 3), meta: total(42)}});
    expect(idsOf(reduce(removed, late), 'all')).toEqual([3]);
    const restored = reduce(removed, updateWishItemList({item: {id: 1}, isAdded: true}), late);
    expect(idsOf(restored, 'all')).toEqual([1, 3]);
  });

  test('leaves nothing for the next user of the device', () => {
    expect(reducer(reduce(opened), userActions.logoutSuccess())).toBe(INITIAL_STATE);
  });
});

describe('a collection', () => {
  test('is forgotten when the whole list shows again, not when another one opens', () => {
    expect(reduce(opened, setActiveCollection(15)).itemList).toHaveProperty('12');
    const closed = reduce(opened, setActiveCollection(null));
    expect(closed.itemList).toEqual({all: items(1, 2)});
    expect(closed.meta).toEqual({all: total(42)});
  });

  test('counts what is removed from the wish list, and keeps it on screen', () => {
    const state = reduce(
      opened,
      updateWishItemList({item: {id: 1}, isAdded: false, isScreen: true}),
    );
    expect([idsOf(state, '12'), idsOf(state, 'all')]).toEqual([[1], [2]]);
    expect(state.meta?.[12]?.totalCount).toBe(6);
    expect(state.collections[0]?.items_count).toBe(6);
  });

  test('gives and takes items', () => {
    const moved = reduce(
      opened,
      addItemsToCollectionSuccess({
        collectionId: 15,
        oldCollectionId: 12,
        itemIds: [1],
        sizeWishItems: 1,
      }),
    );
    expect([idsOf(moved, '12'), moved.meta?.[12]?.totalCount]).toEqual([[], 6]);
    const added = reduce(
      opened,
      addItemsToCollectionSuccess({collectionId: 12, sizeWishItems: 1, itemId: 2}),
    );
    expect([idsOf(added, '12'), added.meta?.[12]?.totalCount]).toEqual([[2, 1], 8]);
  });

  test('that a later page repeats stands once', () => {
    const page = {items: [{id: 12, name: 'Новое'}, {id: 13}], _meta: {currentPage: 2}};
    const {collections} = reduce(opened, wishCollectionsSuccess(page));
    expect(collections).toEqual([{id: 12, items_count: 7}, {id: 13}]);
  });

  test('gives page and size, also while a search is on', () => {
    const wish = reduce(
      opened,
      setWishQuery('кружка'),
      wishListSuccess({data: {items: items(1, 2, 3), meta: total(3)}}),
      wishListSuccess({data: {items: items(8), meta: total(30, 2)}, collectionId: 12}),
    );
    const state = {...rootReducer(undefined, {type: 'START'}), wish};
    expect([selectCurrentPage(state), selectItemListSize(state)]).toEqual([2, 2]);
  });
});
