import {MutableConstants} from 'App/config/MutableConstants';
import {catalogActions} from 'App/store/catalog';
import {WISH_LIST} from 'App/store/catalog/state';
import {itemStatusActions, selectItemStatus} from 'App/store/itemStatus';
import {userActions} from 'App/store/user';
import {selectIsWished, selectWishRevision, wishActions} from 'App/store/wish';
import {itemStatusBindings} from 'App/workers/item/itemStatus';
import {startTestStore} from 'App/workers/testStore';
import {wishBindings} from './wishBindings';

const {addOrRemoveItemRequest} = wishActions;
const BROKEN = {ok: false as const, status: 500, problem: 'SERVER_ERROR' as const};
/** The server has processed the request, but the response is lost. */
const LOST = {ok: false as const, problem: 'NETWORK_ERROR' as const};
/** Like `LOST`, but a gateway responds that the server took too long. */
const LATE = {ok: false as const, status: 504, problem: 'SERVER_ERROR' as const};

/** Starts the app with a mock server that stores favourites and takes 100 ms for each response. */
const openShop = (wishedIds: number[] = [], user: object | null = {id: 1}) => {
  const entries = new Set(wishedIds);
  const requests: string[] = [];
  const failures: (typeof BROKEN | typeof LOST | typeof LATE | undefined)[] = [];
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
    addFromCartToWish: () => exchange('cart', 200, () => entries.add(3)),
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
    addItemsToCollection: jest.fn(async (ids: unknown) => ({
      ok: true,
      status: 200,
      data: {wish_item_id: String(ids).split(',')},
    })),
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
    hearts: () => [1, 2, 3].filter(id => selectIsWished(getState(), id)),
    press: (...ids: number[]) => {
      for (const id of ids) {
        const isWished = !selectIsWished(getState(), id);
        dispatch(addOrRemoveItemRequest({item: {id, sid: id}, isWished}));
      }
    },
    entries: () => [...entries].sort(),
    listed: () => getState().catalog.itemLists[WISH_LIST]?.items?.map(({id}) => id),
    settle: () => jest.advanceTimersByTimeAsync(5000),
  };
};

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(MutableConstants.screens, {activeScreen: 'main', lastCleared: ''});
});
afterEach(() => jest.useRealTimers());

describe('hearts', () => {
  test('hearts of items change immediately, and their changes are sent one after another', async () => {
    const shop = openShop([2]);
    shop.press(1, 2, 3);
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

  test('after several quick presses, a heart ends in the state of the last press, even if a request fails', async () => {
    const shop = openShop();
    shop.failures.push(BROKEN);
    shop.press(1, 1, 1);
    await shop.settle();
    expect(shop.requests).toEqual(['+1', '-1', '+1']);
    expect([shop.hearts(), shop.entries()]).toEqual([[1], [1]]);
  });

  test('a pressed heart keeps its new state if an older item status arrives', async () => {
    const shop = openShop([2]);
    shop.press(1, 2);
    shop.dispatch(itemStatusActions.itemStatusRequest({ids: [1, 2]}));
    for (let time = 0; time < 2000; time += 20) {
      await jest.advanceTimersByTimeAsync(20);
      expect(shop.hearts()).toEqual([1]);
    }
    expect(shop.entries()).toEqual([1]);
  });

  test('if the user presses a heart twice and both requests fail, the heart matches the server', async () => {
    const shop = openShop();
    shop.failures.push(BROKEN, BROKEN);
    shop.press(1, 1);
    await shop.settle();
    expect(shop.hearts()).toEqual([]);
    expect(shop.getState().stuff.toastMessages).toEqual([]);
  });

  test('hearts change back if their requests fail, and the favourites do not reload', async () => {
    const shop = openShop([2]);
    shop.failures.push(BROKEN, BROKEN);
    shop.press(1, 2);
    expect(shop.hearts()).toEqual([1]);
    await shop.settle();
    expect(shop.hearts()).toEqual([2]);
    expect(shop.getState().stuff.toastMessages).toHaveLength(2);
    expect(selectWishRevision(shop.getState())).toBe(0);
  });

  test('hearts keep their new state if only the response is lost', async () => {
    const shop = openShop([2]);
    shop.failures.push(LOST, LATE);
    shop.press(1, 2);
    await shop.settle();
    expect([shop.hearts(), shop.entries()]).toEqual([[1], [1]]);
    expect(shop.getState().stuff.toastMessages).toEqual([]);
  });

  test('after a heart was pressed, the list of favourites reloads', async () => {
    const shop = openShop([2]);
    shop.press(1);
    await shop.settle();
    expect(selectWishRevision(shop.getState())).toBe(1);
  });

  test('if the user presses a heart twice in a collection, the item returns to the collection, and the favourites do not reload', async () => {
    const shop = openShop([2]);
    const inCollection = {item: {id: 2, sid: 2}, wishList: {collectionId: 12}};
    shop.dispatch(addOrRemoveItemRequest({...inCollection, isWished: false}));
    await shop.settle();
    expect(shop.api.addItemsToCollection).not.toHaveBeenCalled();
    shop.dispatch(addOrRemoveItemRequest({...inCollection, isWished: true}));
    await shop.settle();
    expect(shop.api.addItemsToCollection).toHaveBeenCalledWith('5000', 12, undefined);
    expect(selectWishRevision(shop.getState())).toBe(0);
  });

  test('a guest cannot change hearts, and after a sign-out, pending changes of hearts are not sent', async () => {
    const guest = openShop([], null);
    guest.press(1);
    expect(guest.hearts()).toEqual([]);

    const shop = openShop();
    shop.press(1, 2);
    shop.dispatch(userActions.logoutSuccess());
    await shop.settle();
    expect([guest.requests, shop.requests]).toEqual([[], ['+1']]);
    expect(shop.hearts()).toEqual([]);
  });
});

test('a pressed heart changes immediately, even if the app has only the id of the item, and changes back if the item does not exist', async () => {
  const shop = openShop([2]);
  for (const id of [1, 2, 3]) {
    shop.dispatch(wishActions.addShortWishItemRequest({itemId: id, isWished: id !== 2}));
  }
  expect(shop.hearts()).toEqual([1, 3]);
  await shop.settle();
  expect([shop.hearts(), shop.requests]).toEqual([[1], ['+1', '-2']]);
});

test.each([
  {
    name: 'deleting a collection keeps its items as favourites',
    isDeleteFromWishItem: false,
    hearts: [1, 2],
  },
  {
    name: 'deleting a collection can also remove its items from the favourites',
    isDeleteFromWishItem: true,
    hearts: [1],
  },
])('$name', async ({isDeleteFromWishItem, hearts}) => {
  const shop = openShop([1, 2]);
  const onSuccess = jest.fn();
  shop.dispatch(
    wishActions.removeWishCollectionRequest({id: 145, isDeleteFromWishItem, onSuccess}),
  );
  await shop.settle();
  expect(onSuccess).toHaveBeenCalledTimes(1);
  expect(shop.hearts()).toEqual(hearts);
});

describe('removing several favourites', () => {
  const openList = (ids: number[]) => {
    const shop = openShop(ids);
    shop.dispatch(catalogActions.itemListRequest({itemListID: WISH_LIST, queryKey: 'all'}));
    const items = ids.map(id => ({id}));
    shop.dispatch(catalogActions.itemListSuccess({items}, WISH_LIST));
    return shop;
  };

  test.each([
    {
      name: 'updates the list after the response',
      failure: undefined,
      called: 'onSuccess',
      left: [3],
    },
    {
      name: 'changes nothing if the request fails',
      failure: BROKEN,
      called: 'onFailure',
      left: [1, 2, 3],
    },
  ])('removing several favourites $name', async row => {
    const shop = openList([1, 2, 3]);
    shop.failures.push(row.failure);
    const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
    shop.dispatch(wishActions.massRemoveFromWishRequest({itemIds: [1, 2], ...reply}));
    expect(shop.listed()).toEqual([1, 2, 3]);
    await shop.settle();
    expect([shop.listed(), shop.hearts()]).toEqual([row.left, row.left]);
    const calls = Object.entries(reply).filter(([, {mock}]) => mock.calls.length);
    expect(calls.map(([name]) => name)).toEqual([row.called]);
    expect(shop.getState().stuff.toastMessages).toHaveLength(row.failure ? 1 : 0);
  });
});

test.each([
  {name: 'succeeds without a message', failure: undefined, messageCount: 0, calls: 1},
  {name: 'shows a message if it fails', failure: BROKEN, messageCount: 1, calls: 0},
])('adding the whole cart to the favourites $name', async ({failure, messageCount, calls}) => {
  const shop = openShop();
  shop.failures.push(failure);
  const onSuccess = jest.fn();
  shop.dispatch(wishActions.addFromCartRequest(onSuccess));
  await shop.settle();
  expect(onSuccess).toHaveBeenCalledTimes(calls);
  expect(shop.getState().stuff.toastMessages).toHaveLength(messageCount);
});

test.each([LOST, LATE])(
  'if the response to removing favourites is lost, the favourites reload ($problem)',
  async lost => {
    const shop = openShop([1, 2]);
    shop.failures.push(lost);
    shop.dispatch(wishActions.massRemoveFromWishRequest({itemIds: [1]}));
    await shop.settle();
    expect([shop.hearts(), selectWishRevision(shop.getState())]).toEqual([[2], 1]);
  },
);

test.each([LOST, LATE])(
  'after a lost response, creating a collection succeeds only if the server lists a new collection ($problem)',
  async lost => {
    const shop = openShop();
    const addWishCollection = jest.fn(async () => lost);
    Object.assign(shop.api, {addWishCollection});
    const answerWith = (...items: object[]) =>
      shop.api.getWishCollections.mockResolvedValue({ok: true, status: 200, data: {items}});
    answerWith({id: 70, name: 'Детям'});
    shop.dispatch(wishActions.wishCollectionsRequest());
    await shop.settle();
    const reply = {onSuccess: jest.fn(), onFailure: jest.fn()};
    shop.dispatch(wishActions.createWishCollectionRequest({name: 'Детям', ...reply}));
    await shop.settle();
    expect(reply.onFailure).toHaveBeenCalledTimes(1);
    answerWith({id: 71, name: 'Детям'}, {id: 70, name: 'Детям'});
    shop.dispatch(wishActions.createWishCollectionRequest({name: 'Детям', ...reply}));
    await shop.settle();
    expect(reply.onSuccess.mock.calls).toEqual([[71]]);
  },
);

test('all loaded pages of the collection list reload together, and stay if the reload fails', async () => {
  const shop = openShop();
  const answerPage = async (currentPage = 1) => ({
    ok: true,
    status: 200,
    data: {items: [{id: currentPage}], _meta: {currentPage, pageCount: 3}},
  });
  shop.api.getWishCollections.mockImplementation(answerPage as never);
  const read = () => shop.getState().wish.collections;
  const ids = () => read().items?.map(({id}) => id);
  shop.dispatch(wishActions.wishCollectionsRequest());
  await shop.settle();
  shop.dispatch(wishActions.wishCollectionsRequest(2));
  await shop.settle();
  shop.api.getWishCollections.mockClear();
  shop.dispatch(wishActions.wishCollectionsRequest());
  await shop.settle();
  expect([ids(), shop.api.getWishCollections.mock.calls]).toEqual([
    [1, 2],
    [[1], [2]],
  ]);

  shop.api.getWishCollections.mockResolvedValueOnce(BROKEN as never);
  shop.dispatch(wishActions.wishCollectionsRequest());
  await shop.settle();
  expect([ids(), !!read().failure]).toEqual([[1, 2], true]);

  // The second page no longer exists. The server may return the first one instead.
  const first = {items: [{id: 1}], _meta: {currentPage: 1, pageCount: 1}};
  shop.api.getWishCollections.mockResolvedValue({ok: true, status: 200, data: first});
  shop.dispatch(wishActions.wishCollectionsRequest());
  await shop.settle();
  expect(ids()).toEqual([1]);
});
