import type {ApiResponse} from 'App/api/ApiResponse';
import type {ItemListRequestParams} from 'App/api/records/itemList';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {catalogActions} from 'App/store/catalog';
import {locationActions} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {itemListBindings} from 'App/workers/catalog/itemLists';
import {flushPromises, mockClientError, startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {type ItemListData, useItemList} from './useItemList';

const {catalog} = Constants.sortType;

const Page = ({onRender}: {onRender: (list: ItemListData) => void}) => {
  onRender(useItemList('list', {categoryId: 5}, {sortType: catalog}));
  return null;
};

const openList = async (
  fails: (params: ItemListRequestParams) => boolean = () => false,
  getSortList?: () => Promise<ApiResponse<never>>,
) => {
  const requests: ItemListRequestParams[] = [];
  const getItemList = async (params: ItemListRequestParams) => {
    requests.push(params);
    const {page = 1, sort} = params;
    const id = sort === 'price' ? 100 + page : page;
    return fails(params)
      ? ({ok: false, problem: 'NETWORK_ERROR'} as const)
      : {ok: true as const, status: 200, data: {items: [{id}], meta: {pageCount: 3}}};
  };
  const {store} = startTestStore({getItemList, getSortList}, ...itemListBindings);
  const loadSorts = () =>
    store.dispatch(catalogActions.sortListSuccess([{component: catalog, default: 'rank'}]));
  if (getSortList) {
    store.dispatch(catalogActions.sortListRequest());
  } else {
    loadSorts();
  }
  let list = {} as ItemListData;
  renderInApp(<Page onRender={rendered => (list = rendered)} />, {store});
  await act(flushPromises);
  return {
    requests,
    getIds: () => list.items?.map(({id}) => id),
    getList: () => list,
    run: async (change: () => void) => {
      await act(async () => {
        change();
        await flushPromises();
      });
    },
    loadSorts,
    sort: (sort: string) => store.dispatch(catalogActions.setSort(sort, catalog)),
    dispatch: store.dispatch,
  };
};

test('the next page is added to the list, and another sort order loads a new first page', async () => {
  const {requests, getIds, getList, run, sort} = await openList();
  await run(() => getList().loadMore());
  expect(getIds()).toEqual([1, 2]);
  await run(() => sort('price'));
  expect(getIds()).toEqual([101]);
  expect(requests.map(({page, sort: by}) => [page, by])).toEqual([
    [1, 'rank'],
    [2, 'rank'],
    [1, 'price'],
  ]);
});

const moveTo = (id: number) => locationActions.setCitySuccess({id});
const setCurrency = (name: string) => userActions.setCurrencySuccess({id: 2, name, grapheme: name});

test.each([
  {
    change: 'a change of city',
    pages: 'only its first page',
    before: moveTo(1),
    after: moveTo(7),
    ids: [1],
  },
  {
    change: 'a change of currency',
    pages: 'only its first page',
    before: setCurrency('RUB'),
    after: setCurrency('USD'),
    ids: [1],
  },
  {
    change: 'a change of account',
    pages: 'only its first page',
    before: userActions.userSuccess({id: 5}),
    after: userActions.userSuccess({id: 6}),
    ids: [1],
  },
  {change: 'the city has loaded', pages: 'all loaded pages', after: moveTo(7), ids: [1, 2]},
  {
    change: 'the guest has signed in',
    pages: 'all loaded pages',
    after: userActions.userSuccess({id: 5}),
    ids: [1, 2],
  },
  {
    change: 'midnight',
    pages: 'all loaded pages',
    after: stuffActions.dayBegan('tomorrow'),
    ids: [1, 2],
  },
])('after $change, the list reloads $pages', async ({before, after, ids}) => {
  const {requests, dispatch, getIds, getList, run} = await openList();
  if (before) {
    await run(() => dispatch(before));
  }
  await run(() => getList().loadMore());
  requests.length = 0;
  act(() => void dispatch(after));
  // Pages that won't be reloaded disappear immediately. Otherwise the user could scroll on in them,
  // and lose their place when the response arrives.
  expect(getIds()).toEqual(ids);
  await act(flushPromises);
  expect(getIds()).toEqual(ids);
  expect(requests.map(({page}) => page)).toEqual(ids);
  await run(() => getList().loadMore());
  expect(getIds()).toEqual([...ids, ids.length + 1]);
});

test('a user who buys for a company keeps their place in the list when their session is lost and when they sign in again', async () => {
  const {dispatch, getIds, getList, run} = await openList();
  const signIn = userActions.userSuccess({id: 5});
  await run(() => dispatch(signIn));
  for (const id of [1, 2]) {
    await run(() => dispatch(userActions.getActiveCounterpartySuccess({id}, {items: []})));
  }
  await run(() => getList().loadMore());
  for (const action of [userActions.sessionLost(5), signIn]) {
    await run(() => dispatch(action));
    expect(getIds()).toEqual([1, 2]);
  }
});

test('after midnight, the old items stay until all pages are reloaded, even if one page fails at first', async () => {
  let isDown = false;
  const {requests, dispatch, getIds, getList, run} = await openList(
    ({page}) => isDown && page === 2,
  );
  await run(() => getList().loadMore());
  isDown = true;
  await run(() => dispatch(stuffActions.dayBegan('tomorrow')));
  expect(getList()).toMatchObject({isStale: true, isLoading: false, hasFailedUpdate: true});
  expect(getIds()).toEqual([1, 2]);
  isDown = false;
  await run(() => getList().retry());
  expect(getList()).toMatchObject({isStale: false, hasFailedUpdate: false});
  expect(getIds()).toEqual([1, 2]);
  expect(requests.map(({page}) => page)).toEqual([1, 2, 1, 2, 1, 2]);
});

test.each([
  {when: 'before the list has loaded in the new order', isDown: false},
  {when: 'after the list has failed to load in the new order', isDown: true},
])('a user who returns to the old sort order $when finds the list unchanged', async ({isDown}) => {
  const {getIds, getList, run, sort} = await openList(params => isDown && params.sort === 'price');
  await run(() => getList().loadMore());
  for (const name of ['price', 'rank']) {
    act(() => void sort(name));
    if (isDown) {
      await act(flushPromises);
    }
  }
  await act(flushPromises);
  expect([getIds(), getList().failure]).toEqual([[1, 2], undefined]);
  await run(() => getList().refresh());
  expect(getIds()).toEqual([1]);
});

test('retrying a failed pull-to-refresh reloads all pages that the user has loaded', async () => {
  let isDown = false;
  const {requests, getIds, getList, run} = await openList(() => isDown);
  await run(() => getList().loadMore());
  isDown = true;
  await run(() => getList().refresh());
  isDown = false;
  requests.length = 0;
  await run(() => getList().retry());
  expect(getIds()).toEqual([1, 2]);
  expect(requests.map(({page}) => page)).toEqual([1, 2]);
});

test('if the next page fails to load, the loaded pages stay, and only a retry requests the failed page again', async () => {
  let isDown = false;
  const {requests, getIds, getList, run} = await openList(() => isDown);
  isDown = true;
  await run(() => getList().loadMore());
  expect([getIds(), getList().failure?.page]).toEqual([[1], 2]);
  await run(() => getList().loadMore());
  expect(requests).toHaveLength(2);
  isDown = false;
  await run(() => getList().retry());
  expect([getIds(), getList().failure]).toEqual([[1, 2], undefined]);
  isDown = true;
  await run(() => getList().loadMore());
  isDown = false;
  await run(() => getList().refresh());
  expect(getIds()).toEqual([1]);
});

test('after a failed refresh, the next page loads, even if the user reached the end during the refresh', async () => {
  let isDown = false;
  const {requests, getIds, getList, run} = await openList(({page}) => isDown && page === 1);
  // The user reaches the end during the refresh.
  act(() => getList().refresh());
  await run(() => getList().loadMore());
  isDown = true;
  await run(() => getList().refresh());
  expect(getList().failure?.page).toBe(1);
  await run(() => getList().loadMore());
  expect(getIds()).toEqual([1, 2]);
  act(() => getList().refresh());
  await run(() => getList().loadMore());
  expect(requests.map(({page}) => page)).toEqual([1, 1, 1, 2, 1, 3]);
  expect(getIds()).toEqual([1, 2, 3]);
});

test.each([
  {
    title: 'a list loads its items only after its sort orders',
    getSortList: () => new Promise<never>(() => {}),
    first: [],
    sort: 'rank',
  },
  {
    title: "if the sort orders fail to load, a list keeps the server's order until it is refreshed",
    getSortList: mockClientError(),
    first: [[1, undefined]],
    sort: undefined,
  },
])('$title', async ({getSortList, first, sort}) => {
  const {requests, getList, run, loadSorts} = await openList(undefined, getSortList);
  const getRequests = () => requests.map(({page, sort}) => [page, sort]);
  expect(getRequests()).toEqual(first);
  await run(loadSorts);
  await run(() => getList().loadMore());
  expect(getRequests()).toEqual([
    [1, sort],
    [2, sort],
  ]);
  await run(() => getList().refresh());
  expect(getRequests().slice(2)).toEqual([[1, 'rank']]);
});

test("if the sort orders load after the items, the default order isn't applied until the user selects another city", async () => {
  const {requests, dispatch, run, loadSorts} = await openList(undefined, mockClientError());
  await run(loadSorts);
  for (const id of [1, 7]) {
    await run(() => dispatch(moveTo(id)));
  }
  expect(requests.map(({sort}) => sort)).toEqual([undefined, undefined, 'rank']);
});
