import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ItemListResponse} from 'App/api/records/itemList';
import {catalogActions} from 'App/store/catalog';
import {selectPagedItems} from 'App/store/catalog/itemLists';
import {selectSortItem} from 'App/store/catalog/sorts';
import {itemStatusActions} from 'App/store/itemStatus';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {itemListBindings} from './itemLists';

const ask = (params: object = {}) =>
  catalogActions.itemListRequest({itemListID: 'Search-1', page: 1, queryKey: 'q', ...params});

test('a new request for an item list replaces the pending one, but not the requests for other lists', async () => {
  const answers: ((data: ItemListResponse) => void)[] = [];
  const getItemList = jest.fn(
    () =>
      new Promise<{ok: true; status: number; data: ItemListResponse}>(resolve => {
        answers.push(data => resolve({ok: true, status: 200, data}));
      }),
  );
  const {store} = startTestStore({getItemList}, ...itemListBindings);
  store.dispatch(ask({queryKey: 'old'}));
  store.dispatch(ask({itemListID: 'other'}));
  await flushPromises();
  store.dispatch(ask({queryKey: 'new'}));
  await flushPromises();
  answers[2]?.({items: [{id: 2}]});
  answers[0]?.({items: [{id: 1}]});
  answers[1]?.({items: [{id: 3}]});
  await flushPromises();
  const state = store.getState();
  expect(state.catalog.itemLists).toMatchObject({
    'Search-1': {items: [{id: 2}]},
    other: {items: [{id: 3}]},
  });
  expect(selectPagedItems(state, 'Search-1')).toMatchObject({loadedKey: 'new', pending: undefined});
});

const searchForCup = async () => {
  const data = {items: [{id: 5, sid: 50, name: 'Кружка', url: '/5/'}], meta: {totalCount: 1}};
  const {store, types} = startTestStore({getItemList: mockSuccess(data)}, ...itemListBindings);
  store.dispatch(ask({q: 'кружка'}));
  await flushPromises();
  return {store, types};
};

test('after an item list has loaded, the delivery dates of its items load, too', async () => {
  const {types} = await searchForCup();
  expect(types()).toContain(catalogActions.itemsDeliveryRequest.type);
});

test('if a search finds a single item, the search history shows that item', async () => {
  const {store} = await searchForCup();
  expect(store.getState().user.searchHistory).toEqual([
    {type: 'item', id: 5, sid: 50, name: 'Кружка', url: '/5/'},
  ]);
});

test('a search text that redirects to a page is not added to the search history', async () => {
  const {store} = startTestStore(
    {getItemList: mockSuccess({redirectTo: '/hits/'})},
    ...itemListBindings,
  );
  store.dispatch(ask({q: 'хиты'}));
  await flushPromises();
  expect(selectPagedItems(store.getState(), 'Search-1')).toMatchObject({redirectTo: '/hits/'});
  expect(store.getState().user.searchHistory).toEqual([]);
});

test.each<[name: string, params: object, suggest: object | undefined, report: object]>([
  ['a search contains the query', {q: 'чашка'}, undefined, {q: 'чашка', filters: {}}],
  [
    'a corrected search also contains the typed query as `raw_q`',
    {q: 'чяшка'},
    {q: 'чашка'},
    {q: 'чашка', raw_q: 'чяшка', filters: {}},
  ],
  [
    'a search for any of the typed words contains the typed query as `pss_q`',
    {q: 'чашка ёж'},
    {q: 'чашка', type: 'searchWithOr'},
    {q: 'чашка', pss_q: 'чашка ёж', filters: {}},
  ],
  [
    'a photo search contains no typed query',
    {foundIds: [5], q: 'чашка'},
    undefined,
    {q: 'image_search', filters: {}},
  ],
  [
    'a category contains its filters and where the category was selected',
    {selectedFilters: {category_tree: '7', price: '1-9'}, isChips: true},
    undefined,
    {filters: {category_tree: '7', category_tree_chips: '7', price: '1-9'}},
  ],
])('the analytics report about %s', async (_name, params, suggest, report) => {
  const filterEvent = jest.spyOn(IvuAnalytics, 'filterEvent').mockReturnValue();
  const api = mockSuccess({items: [{id: 5, sid: 50}], suggest});
  const {store} = startTestStore({getItemList: api, getItemsByField: api}, ...itemListBindings);
  store.dispatch(ask(params));
  await flushPromises();
  const data = {sid: [50], 'items-found': 1, ...report};
  expect(filterEvent.mock.lastCall).toEqual([data, undefined]);
});

test.each([
  {
    name: 'are shown, and their statuses load',
    api: mockSuccess({items: [{id: 5}]}),
    items: [{id: 5}],
  },
  {
    name: 'are not shown if they fail to load, and no statuses are requested',
    api: mockClientError(),
    items: undefined,
  },
])('items requested by id $name', async ({api, items}) => {
  const {store, actions} = startTestStore({getItemsByField: api}, ...itemListBindings);
  store.dispatch(catalogActions.itemsByIdsRequest('5,6', 'list'));
  await flushPromises();
  expect(api).toHaveBeenCalledWith('id', '5,6', 'RUB');
  expect(store.getState().catalog.itemLists.list?.items).toEqual(items);
  const request = itemStatusActions.itemStatusRequest({ids: '5,6', listId: 'list'});
  expect(actions.filter(({type}) => type === request.type)).toEqual(items ? [request] : []);
});

test('if the server sends null instead of the sort options of a list, the list has none', async () => {
  const getSortList = mockSuccess({items: [{component: 'Reviews', items: null}]});
  const {store} = startTestStore({getSortList} as object, ...itemListBindings);
  store.dispatch(catalogActions.sortListRequest());
  await flushPromises();
  expect(selectSortItem(store.getState(), 'Reviews')).toBeUndefined();
});

test('the ids of compared items are converted from strings to numbers', async () => {
  const getComparisonItems = mockSuccess([{id: '5', sid: '50', name: 'Кружка', price: 490}]);
  const {store} = startTestStore({getComparisonItems}, ...itemListBindings);
  store.dispatch(ask({comparisonId: 687}));
  await flushPromises();
  expect(store.getState().catalog.itemLists['Search-1']?.items).toMatchObject([{id: 5, sid: 50}]);
});
