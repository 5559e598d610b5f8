import type {ApiResponse} from 'App/api/ApiResponse';
import type {Item} from 'App/api/records/item';
import {MutableConstants} from 'App/config/MutableConstants';
import {itemStatusActions, selectItemStatus} from 'App/store/itemStatus';
import {userActions} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {itemStatusBindings} from 'App/workers/itemStatus';
import {startTestStore} from 'App/workers/testStore';
import {wishBindings} from './wishBindings';

const {addOrRemoveItemRequest, wishListRequest} = wishActions;
const BROKEN = {ok: false as const, status: 500, problem: 'SERVER_ERROR' as const};
/** The server has done what it was asked, but its answer doesn't arrive. */
const LOST = {ok: false as const, problem: 'NETWORK_ERROR' as const};

/** A marketplace that keeps a wish list and takes a tenth of a second for each answer. */
const openShop = (listed: number[] = [], user: object | null = {id: 1}) => {
  const entries = new Set(listed);
  const requests: string[] = [];
  const failures: (typeof BROKEN | typeof LOST | undefined)[] = [];
  const exchange = async (name: string, status: number, work: () => void) => {
    requests.push(name);
    const failure = failures.shift();
    await new Promise(resolve => setTimeout(resolve, 100));
    if (failure !== BROKEN) {
      work();
    }
    return failure ?? {ok: true as const, status, data: {id: 5000}};
  };
  const api = {
    addItemToWishList: (id: number) => exchange(`+${id}`, 201, () => entries.add(id)),
    removeItemsFromWishList: (ids: unknown) =>
      exchange(`-${ids}`, 204, () => {
        for (const id of String(ids).split(',')) {
          entries.delete(Number(id));
        }
      }),
    getItemStatus: async (ids: unknown) => ({
      ok: true,
      status: 200,
      data: {
        items: [ids].flat().map(id => ({
          id: Number(id),
          wish_item: entries.has(Number(id)) ? 5000 + Number(id) : null,
        })),
      },
    }),
    getItemsByField: async (_field: string, id: string) => ({
      ok: true,
      status: 200,
      data: {items: id === '3' ? [] : [{id: Number(id)}]},
    }),
    removeWishCollection: async (_id: number, isWithItems?: boolean) => {
      if (isWithItems) {
        entries.delete(2);
      }
      return {ok: true, status: 204};
    },
    getWishCollections: jest.fn(async () => ({ok: true, status: 200, data: {}})),
    getWishItems: jest.fn<Promise<ApiResponse<{items: Item[]}>>, unknown[]>(async () => BROKEN),
  };
  const {store, types} = startTestStore(api as never, ...wishBindings, ...itemStatusBindings);
  const {dispatch, getState} = store;
  if (user) {
    dispatch(userActions.userSuccess(user as never));
  }
  const items = [1, 2, 3].map(id => ({id, wish_item: entries.has(id) ? 5000 + id : null}));
  dispatch(itemStatusActions.itemStatusSuccess({items}, 'main'));
  return {
    api,
    requests,
    failures,
    dispatch,
    getState,
    types,
    hearts: () => [1, 2, 3].filter(id => selectItemStatus(getState(), id).wish_item),
    entries: () => [...entries].toSorted(),
    listed: (key = 'all') => getState().wish.itemList[key]?.map(({id}) => id),
    settle: () => jest.advanceTimersByTimeAsync(5000),
  };
};

const press = (id: number) => addOrRemoveItemRequest({item: {id}});

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(MutableConstants.screens, {activeScreen: 'main', lastCleared: ''});
});
afterEach(() => jest.useRealTimers());

describe('hearts', () => {
  test('change at the press and are sent in order; the collections count once', async () => {
    const shop = openShop([2]);
    for (const id of [1, 2, 3]) {
      shop.dispatch(press(id));
    }
    expect(shop.hearts()).toEqual([1, 3]);
    await jest.advanceTimersByTimeAsync(50);
    expect(shop.requests).toEqual(['+1']);
    await shop.settle();
    expect(shop.requests).toEqual(['+1', '-2', '+3']);
    expect([shop.hearts(), shop.entries()]).toEqual([
      [1, 3],
      [1, 3],
    ]);
    expect(selectItemStatus(shop.getState(), 1).wish_item).toBe(5001);
    expect(shop.api.getWishCollections).toHaveBeenCalledTimes(1);
  });

  test('pressed again end as the last press wants, also when the first one fails', async () => {
    const shop = openShop();
    shop.failures.push(BROKEN);
    shop.dispatch(press(1));
    shop.dispatch(press(1));
    shop.dispatch(press(1));
    await shop.settle();
    expect(shop.requests).toEqual(['+1', '-1', '+1']);
    expect([shop.hearts(), shop.entries()]).toEqual([[1], [1]]);
  });

  test('keep to the press though a status from before it arrives', async () => {
    const shop = openShop([2]);
    shop.dispatch(press(1));
    shop.dispatch(press(2));
    shop.dispatch(itemStatusActions.itemStatusRequest({ids: [1, 2]}));
    for (let time = 0; time < 2000; time += 20) {
      await jest.advanceTimersByTimeAsync(20);
      expect(shop.hearts()).toEqual([1]);
    }
    expect(shop.entries()).toEqual([1]);
  });

  test('and lists agree with the server when two presses in a row fail', async () => {
    const shop = openShop();
    shop.failures.push(BROKEN, BROKEN);
    shop.dispatch(press(1));
    shop.dispatch(press(1));
    await shop.settle();
    expect([shop.hearts(), shop.listed()]).toEqual([[], []]);
    expect(shop.getState().stuff.toastMessages).toEqual([]);
  });

  test('go back with the lists when the server refuses', async () => {
    const shop = openShop([2]);
    shop.dispatch(wishActions.wishListSuccess({data: {items: [{id: 2}], meta: {totalCount: 1}}}));
    shop.failures.push(BROKEN, BROKEN);
    shop.dispatch(press(1));
    shop.dispatch(addOrRemoveItemRequest({item: {id: 2}, isScreen: true, deleteItem: true}));
    expect([shop.hearts(), shop.listed()]).toEqual([[1], [1]]);
    await shop.settle();
    expect([shop.hearts(), shop.listed()]).toEqual([[2], [2]]);
    expect(shop.getState().wish.fetching).toBe(false);
    expect(shop.getState().stuff.toastMessages).toHaveLength(2);
  });

  test('stand when only the answer is lost', async () => {
    const shop = openShop([2]);
    shop.failures.push(LOST, LOST);
    shop.dispatch(press(1));
    shop.dispatch(press(2));
    await shop.settle();
    expect([shop.hearts(), shop.listed(), shop.entries()]).toEqual([[1], [1], [1]]);
    expect(shop.getState().stuff.toastMessages).toEqual([]);
  });

  test('of a guest, or of a user who has left, send nothing', async () => {
    const guest = openShop([], null);
    guest.dispatch(press(1));
    expect([guest.hearts(), guest.getState().wish.fetching]).toEqual([[], false]);

    const shop = openShop();
    shop.dispatch(press(1));
    shop.dispatch(press(2));
    shop.dispatch(userActions.logoutSuccess());
    await shop.settle();
    expect([guest.requests, shop.requests]).toEqual([[], ['+1']]);
    expect(shop.hearts()).toEqual([]);
  });

  test('know an item without a status by its entry', async () => {
    const shop = openShop([9]);
    shop.dispatch(addOrRemoveItemRequest({item: {id: 9}, wishItemId: 5009}));
    await shop.settle();
    expect(shop.requests).toEqual(['-9']);
  });
});

test('a heart that only knows the id of its item changes at the press too', async () => {
  const shop = openShop([2]);
  for (const id of [1, 2, 3]) {
    shop.dispatch(wishActions.addShortWishItemRequest({itemId: id}));
  }
  expect(shop.hearts()).toEqual([1, 3]);
  await shop.settle();
  expect([shop.hearts(), shop.requests]).toEqual([[1], ['+1', '-2']]);
});

test.each([
  {isDeleteFromWishItem: false, hearts: [1, 2]},
  {isDeleteFromWishItem: true, hearts: [1]},
])('a collection goes, with its goods: $isDeleteFromWishItem', async ({hearts, ...request}) => {
  const shop = openShop([1, 2]);
  shop.dispatch(wishActions.wishCollectionsSuccess({items: [{id: 145}]}));
  shop.dispatch(wishActions.removeWishCollectionRequest(145, request.isDeleteFromWishItem));
  await shop.settle();
  expect([shop.getState().wish.collections, shop.hearts()]).toEqual([[], hearts]);
});

describe('the wish list', () => {
  const answerAfter = (milliseconds: number, id: number) => async () => {
    await new Promise(resolve => setTimeout(resolve, milliseconds));
    return {ok: true as const, status: 200, data: {items: [{id}], meta: {currentPage: 1}}};
  };

  test('shows what was searched for last, and the whole list apart from it', async () => {
    const shop = openShop();
    shop.api.getWishItems
      .mockImplementationOnce(answerAfter(300, 1))
      .mockImplementationOnce(answerAfter(100, 2))
      .mockImplementationOnce(answerAfter(100, 3));
    shop.dispatch(wishActions.setWishQuery('чай'));
    shop.dispatch(wishListRequest({page: 1, sort: '', filters: {}, query: 'чай'}));
    await jest.advanceTimersByTimeAsync(10);
    shop.dispatch(wishActions.setWishQuery('чайник'));
    shop.dispatch(wishListRequest({page: 1, sort: '', filters: {}, query: 'чайник'}));
    await shop.settle();
    expect(shop.listed('query')).toEqual([2]);

    shop.dispatch(wishListRequest({page: 1, sort: '', filters: {}, query: ''}));
    shop.dispatch(wishActions.setWishQuery(''));
    await shop.settle();
    expect(shop.listed()).toEqual([3]);
  });

  test('that was loaded before the server had heard of a heart is loaded again', async () => {
    const shop = openShop([2]);
    shop.api.getWishItems.mockImplementation(async () => ({
      ok: true,
      status: 200,
      data: {items: shop.entries().map(id => ({id})), meta: {currentPage: 1}},
    }));
    shop.dispatch(press(1));
    shop.dispatch(wishListRequest({page: 1}));
    await shop.settle();
    expect(shop.listed()).toEqual([1, 2]);
  });

  test.each([null, {}, {items: null, meta: null}])('%j is an empty list', async data => {
    const shop = openShop();
    shop.api.getWishItems.mockResolvedValue({ok: true, status: 200, data: data as never});
    shop.dispatch(wishListRequest({page: 1}));
    await shop.settle();
    expect(shop.getState().wish).toMatchObject({error: null, fetchingItemList: false});
    expect(shop.listed()).toEqual([]);
  });

  test.each([
    {status: 401, error: false},
    {status: 500, error: true},
  ])('$status shows an error: $error', async ({status, error}) => {
    const shop = openShop();
    shop.api.getWishItems.mockResolvedValue({...BROKEN, status});
    shop.dispatch(wishListRequest({page: 1}));
    await shop.settle();
    expect(shop.getState().wish).toMatchObject({error, fetchingItemList: false});
  });
});
