/*
 * Tests how favourites load page by page while hearts are being removed. A mock server holds the
 * ids 1 to `count`, and real store actions drive the loading. `load` requests a page, stores the
 * statuses of the listed items, and returns the number of listed items with the total.
 * `emptyHearts` changes both server and store, so later requests see shifted pages.
 */
import type {Item} from 'App/api/records/item';
import {catalogActions} from 'App/store/catalog';
import {WISH_LIST} from 'App/store/catalog/state';
import {itemStatusActions} from 'App/store/itemStatus';
import {toQueryKey} from 'App/store/pagedList';
import {itemListBindings} from 'App/workers/catalog/itemLists';
import {flushPromises, startTestStore} from 'App/workers/testStore';
import {range} from 'es-toolkit/math/range';

const PER_PAGE = 20;

/**
 * Starts the app with mock favourites. When items are removed, the following ones move up to
 * earlier pages.
 */
const openList = (count: number) => {
  let entries = range(1, count + 1);
  // Reads `entries` at each call, so pages shift as soon as `emptyHearts` has replaced the array.
  const getWishItems = jest.fn(async (page = 1) => ({
    ok: true,
    status: 200,
    data: {
      items: entries.slice((page - 1) * PER_PAGE, page * PER_PAGE).map((id): Item => ({id})),
      meta: {
        currentPage: page,
        pageCount: Math.ceil(entries.length / PER_PAGE),
        totalCount: entries.length,
      },
    },
  }));
  const {store} = startTestStore({getWishItems} as never, ...itemListBindings);
  const {dispatch, getState} = store;
  const ask = async (itemListID: string, page: number, revision = 0) => {
    const queryKey = toQueryKey({refreshOn: revision});
    dispatch(catalogActions.itemListRequest({itemListID, isWish: true, page, queryKey}));
    await flushPromises();
    await flushPromises();
    return getState().catalog.itemLists[itemListID] ?? {};
  };
  const load = async (page: number, revision?: number) => {
    const {items: listed = [], meta} = await ask(WISH_LIST, page, revision);
    // Removed items that are still listed get `wish_item` 0, which keeps them out of the count
    // that picks the next page.
    const items = listed.map(({id}) => ({
      id,
      wish_item: entries.includes(id) ? id : 0,
    }));
    dispatch(itemStatusActions.itemStatusSuccess({items}, WISH_LIST));
    return [items.length, meta?.totalCount];
  };
  const emptyHearts = (...ids: number[]) => {
    entries = entries.filter(id => !ids.includes(id));
    for (const id of ids) {
      dispatch(itemStatusActions.updateWish(id, 0));
    }
  };
  return {ask, load, emptyHearts, getWishItems};
};

test('every favourite loads exactly once, even if others are removed in the meantime', async () => {
  const {load, emptyHearts} = openList(65);
  expect(await load(1)).toEqual([20, 65]);
  emptyHearts(3, 5, 8);
  // Two of the server's pages load together, because 17 items of the first one were already in the
  // list.
  expect(await load(2)).toEqual([43, 65]);
  // Of the 43 listed items 40 are still favourites, so the server's third page is next and adds
  // 20.
  expect(await load(3)).toEqual([63, 65]);
  expect(await load(4)).toEqual([65, 65]);
});

test('if two pages of favourites load together and one of them fails, the next request loads both again', async () => {
  const {load, emptyHearts, getWishItems} = openList(45);
  await load(1);
  emptyHearts(1);
  const respond = getWishItems.getMockImplementation();
  const rejected = {ok: false, status: 400, problem: 'CLIENT_ERROR'};
  // The two one-time answers are used in order: the first page succeeds, the second is rejected,
  // and later calls use the normal mock again.
  getWishItems.mockImplementationOnce(respond as never).mockResolvedValueOnce(rejected as never);
  expect(await load(2)).toEqual([20, 45]);
  // With 19 favourites left in the list, pages 1 and 2 load: ids 2 to 41, of which 21 are new.
  expect(await load(2)).toEqual([41, 45]);
});

test('the only favourite on the second page loads, even if a favourite from the first page was removed', async () => {
  const {load, emptyHearts} = openList(21);
  await load(1);
  emptyHearts(1);
  // The server now has a single page, ids 2 to 21. Its total of 20 plus the removed item gives 21.
  expect(await load(2)).toEqual([21, 21]);
});

test('after a reload, the list contains all favourites except the removed ones', async () => {
  const {load, emptyHearts} = openList(45);
  await load(1);
  await load(2);
  expect(await load(3)).toEqual([45, 45]);
  emptyHearts(7);
  // The new revision changes the query key. The list starts again from page 1, so item 7 is
  // neither listed nor counted.
  await load(1, 1);
  await load(2, 1);
  expect(await load(3, 1)).toEqual([44, 44]);
});

test('the next page of a collection of favourites loads even if no item status has loaded', async () => {
  const {ask} = openList(45);
  await ask('own', 1);
  // Items without a status must count as favourites. If they counted as removed, page 1 would load
  // again and the list would stay at 20.
  expect((await ask('own', 2)).items).toHaveLength(40);
});
