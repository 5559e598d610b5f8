/*
 * Renders the results screen with a fake API and a test store, and checks which item requests it
 * sends, what it shows and where the back button leads. No navigator runs here, so `open` keeps
 * the route params itself, and the screen changes them through the `setParams` that it is given.
 * Each test goes through `run`, directly or inside `open`, which makes a change, waits for the
 * work it starts and renders again with the latest params. The recorded requests stay in the order
 * of sending, so their number also shows that nothing was requested twice.
 */
import type {
  FiltersResponse,
  ItemListRequestParams,
  ItemListResponse,
} from 'App/api/records/itemList';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {parseUrlParams, stringifyUrlParams} from 'App/navigation/links/urlParams';
import {setInstance} from 'App/navigation/navigationHandle';
import {SearchScreens} from 'App/navigation/registry';
import type {ListParams} from 'App/navigation/routes';
import {catalogActions} from 'App/store/catalog';
import {locationActions} from 'App/store/location';
import {itemListBindings} from 'App/workers/catalog/itemLists';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import SearchContentScreen from './SearchContentScreen';
import SearchItemListScreen from './SearchItemListScreen';

/**
 * `onBack` is missing at first. The screen adds it through `setParams`, and the tests call it in
 * place of the back button.
 */
type Params = ListParams & {q: string; onBack?: () => void};

const CHIPS = [
  {id: 3, name: 'Посуда'},
  {id: 4, name: 'Игрушки'},
];

type GetResponse = (params: ItemListRequestParams) => ItemListResponse;

/**
 * Mounts the screen for the query «кружка» unless `initialParams` overrides it, and settles the
 * first load before it returns. `getResponse` is called for each item request, so a test can let
 * the answer depend on the params.
 */
const open = async (
  getResponse: GetResponse,
  filters: FiltersResponse = {},
  initialParams: object = {},
) => {
  // `requests[0]` is the request of the first load, and `requests.at(-1)` is the latest one.
  const requests: ItemListRequestParams[] = [];
  const api = {
    getItemList: async (params: ItemListRequestParams) => {
      requests.push(params);
      return {ok: true, status: 200, data: getResponse(params)};
    },
    getItemListFilters: mockSuccess(filters),
    getSortList: mockClientError(),
    getEmptySearchRecommendations: async () => ({
      ok: true,
      status: 200,
      data: {items: [{id: 9, name: 'Похожий товар'}]},
    }),
  };
  const {store, types} = startTestStore(api as never, ...itemListBindings);
  const goBack = jest.fn();
  // Replaced by a merged copy on each change, never mutated, so the next render passes a new
  // object to the screen.
  let params: Params = {q: 'кружка', ...initialParams};
  const setParams = (next: Partial<Params>) => {
    params = {...params, ...next};
  };
  const renderScreen = () => (
    <SearchItemListScreen
      route={{key: 'SearchItemList-1', name: 'SearchItemList', params}}
      navigation={{setParams, goBack} as never}
    />
  );
  const {rerender} = renderInApp(renderScreen(), {store});
  // New params reach the screen at `rerender`, not at `setParams`. That is why the work is flushed
  // again afterwards: the render can start a new search. Without a change, `run()` just lets
  // pending work finish and renders once more.
  const run = async (change: () => void = () => undefined) => {
    await act(async () => {
      change();
      await flushPromises();
    });
    await act(flushPromises);
    rerender(renderScreen());
    await act(flushPromises);
  };
  await run();
  // `getParams` is a function because `params` is reassigned. A plain property would keep the
  // object from the time of the return.
  return {requests, goBack, run, store, types, setParams, getParams: () => params};
};

const find = (name: string): ItemListResponse => ({items: [{id: 1, name}], meta: {totalCount: 1}});

test('a new search query clears the items, filters and sort order of the previous one', async () => {
  const {requests, run, store, setParams} = await open(({q}) => find(`Нашлась ${q}`));
  expect(requests).toEqual([
    expect.objectContaining({q: 'кружка', page: 1, isPreferredCategory: true}),
  ]);
  // The history receives the found item: id 1 comes from `find`.
  expect(store.getState().user.searchHistory).toMatchObject([{type: 'item', id: 1}]);

  const {itemLists} = store.getState().catalog;
  const [listId = ''] = Object.keys(itemLists);
  // Filters are stored per list and need its id, while the sort order is set for the search type.
  // Both changes are made in one `run`, and the last request must carry both.
  await run(() => {
    store.dispatch(catalogActions.applyFilters({has_stock: true}, listId));
    store.dispatch(catalogActions.setSort('-price', Constants.sortType.search));
  });
  expect(requests.at(-1)).toMatchObject({selectedFilters: {has_stock: true}, sort: '-price'});
  expect(requests.at(-1)?.isPreferredCategory).toBeUndefined();

  // The explicit `undefined` values matter: `setParams` merges, so an omitted key would keep its
  // old value.
  await run(() => setParams({q: 'кукла', selectedFilters: undefined, sort: undefined}));
  expect(requests.at(-1)).toMatchObject({q: 'кукла', selectedFilters: {}, sort: undefined});
  expect(screen.getByText('Нашлась кукла')).toBeTruthy();
  expect(screen.queryByText('Нашлась кружка')).toBeNull();
  expect(Object.keys(store.getState().catalog.itemLists)).toHaveLength(1);
});

const URL_PARAMS = SearchScreens.SearchItemList.urlParams ?? {};
/**
 * Compared as a whole string, so the order of the keys counts. `URLSearchParams` keeps the order
 * given here and percent-encodes the JSON and the Cyrillic.
 */
const URL_WITH_CHIP = `?${new URLSearchParams({selectedFilters: '{"category_tree":[3]}', q: 'кружка', chipId: '3'})}`;

test('a category chip limits the search results to its category, and the back button first returns to all results', async () => {
  const {requests, goBack, run, getParams} = await open(() => ({
    ...find('Кружка'),
    categoryChips: CHIPS,
  }));
  // The first request had no category. Pressing the chip with id 3 sends the second one with
  // `category_tree: [3]`, and the other chip disappears.
  await run(() => fireEvent.press(screen.getByLabelText('Посуда')));
  expect(requests).toHaveLength(2);
  expect(requests[1]).toMatchObject({selectedFilters: {category_tree: [3]}, isChips: true});
  expect(screen.getByText('в категории «Посуда»')).toBeTruthy();
  expect(screen.queryByLabelText('Игрушки')).toBeNull();
  expect(stringifyUrlParams(URL_PARAMS, getParams())).toBe(URL_WITH_CHIP);

  // `onBack` is read inside the callback, so the latest handler is called. The first call requests
  // the results again with empty filters, and the second one leaves the screen.
  await run(() => getParams().onBack?.());
  expect(requests.at(-1)?.selectedFilters).toEqual({});
  expect(goBack).not.toHaveBeenCalled();
  await run(() => getParams().onBack?.());
  expect(goBack).toHaveBeenCalledTimes(1);
});

/** Returns the params that the search field passes to the results. */
const searchFor = (name: string): Params => {
  // The search field navigates through the shared handle, not through its `navigation` prop, so
  // the mock is installed there. The params are the second argument of its last call.
  const navigate = jest.fn();
  setInstance({navigate, getCurrentRoute: () => undefined} as never);
  const {unmount} = renderInApp(
    <SearchContentScreen
      route={{key: 'SearchContent-1', name: 'SearchContent', params: {}}}
      navigation={{addListener: () => () => undefined} as never}
    />,
    {state: {user: {searchHistory: [{type: 'search', name}]}}},
  );
  fireEvent.press(screen.getByText(name));
  unmount();
  return navigate.mock.lastCall[1];
};

// The same query is a case of its own: `q` doesn't change then, so the screen has to notice the
// new search by other params.
test.each([
  ['the same query', 'кружка'],
  ['another query', 'кукла'],
])(
  'after a category chip was selected, a search for %s starts without filters',
  async (_query, q) => {
    // Must run before `open`, because `screen` refers to the latest render, and this helper mounts
    // and unmounts a screen of its own.
    const next = searchFor(q);
    const category = {id: 3, name: 'Посуда', selected: true};
    const {requests, goBack, run, getParams, setParams} = await open(
      () => find('Кружка'),
      {filters: [{key: 'category_tree', class_name: 'Tree', values: [category]}]},
      {selectedFilters: {category_tree: [3]}, chipId: 3},
    );
    // Request 0 belongs to the chip and request 1 to the new search. The extra `run()` gives a
    // third request time to appear, which would break the count below.
    await run(() => setParams(next));
    await run();
    expect(requests).toHaveLength(2);
    expect(requests[1]).toMatchObject({q, selectedFilters: {}, isPreferredCategory: true});
    // This time, the server has selected the category, so the back button closes the results.
    await run(() => getParams().onBack?.());
    expect(goBack).toHaveBeenCalledTimes(1);
  },
);

test('after a reload, the back button still returns from the results of a category chip to all results', async () => {
  // Starts from the params that the URL alone can restore. `chipId` is among them, and the filter
  // must come back as the number 3, not as text.
  const initialParams = parseUrlParams(URL_PARAMS, URL_WITH_CHIP);
  const {requests, goBack, run, getParams} = await open(() => find('Кружка'), {}, initialParams);
  expect(requests[0]?.selectedFilters).toEqual({category_tree: [3]});
  await run(() => getParams().onBack?.());
  expect(requests.at(-1)?.selectedFilters).toEqual({});
  expect(goBack).not.toHaveBeenCalled();
});

test('if the server limits a search to a category, the results say so, and the user can switch to all categories', async () => {
  // Two values are selected on purpose: the heading names «Посуда», the last of them, while the
  // applied filter keeps both ids in the order of the response, `[4, 3]`.
  const values = [
    {id: 4, name: 'Подарки', selected: true},
    {id: 3, name: 'Посуда', selected: true},
  ];
  const {requests, run, store} = await open(() => find('Кружка'), {
    filters: [{key: 'category_tree', name: 'Категории', class_name: 'Tree', values}],
  });
  await run();
  // The first response already contains the items of this category.
  expect(requests).toHaveLength(1);
  expect(screen.getByText('в категории «Посуда»')).toBeTruthy();
  // The requests for the next pages need all categories that the server has selected.
  expect(Object.values(store.getState().catalog.appliedFilters)).toEqual([{category_tree: [4, 3]}]);
  await run(() => fireEvent.press(screen.getByText('Искать во всех категориях')));
  await run();
  expect(requests.at(-1)).toMatchObject({selectedFilters: {}});
  // The filters are empty, as in a fresh search, but the flag is absent here. This distinguishes
  // the user's choice of all categories from a new query.
  expect(requests.at(-1)?.isPreferredCategory).toBeUndefined();
  expect(requests).toHaveLength(2);
});

test('selecting a category in the filters of a search changes nothing until the filters are applied', async () => {
  const category = {id: 3, name: 'Посуда', selected: false};
  const {requests, run, store} = await open(() => find('Кружка'), {
    filters: [{key: 'category_tree', name: 'Категории', class_name: 'Tree', values: [category]}],
  });
  await run();
  const [listId = ''] = Object.keys(store.getState().catalog.itemLists);
  // `category` belongs to the filters object handed to the mock, so that object now reports it as
  // selected, although nothing has been applied yet.
  category.selected = true;
  const choice = {selectedFilters: {category_tree: [3]}, itemListID: listId};
  await run(() => store.dispatch(catalogActions.setFilter(choice)));
  expect(store.getState().catalog.appliedFilters[listId]).toBeUndefined();
  expect(requests).toHaveLength(1);
});

test('the filters of a search are cleared when the city changes', async () => {
  const {requests, run, store} = await open(() => find('Кружка'));
  const [listId = ''] = Object.keys(store.getState().catalog.itemLists);
  const moveTo = (id: number) => run(() => store.dispatch(locationActions.setCitySuccess({id})));
  // City 1 is set before the filters are applied, so that the later move to city 2 is a change
  // from one known city to another.
  await moveTo(1);
  const filters = {settlements_balance: [1]};
  await run(() => store.dispatch(catalogActions.applyFilters(filters, listId)));
  expect(requests.at(-1)).toMatchObject({settlementId: 1, selectedFilters: filters});
  await moveTo(2);
  expect(requests.at(-1)).toMatchObject({settlementId: 2, selectedFilters: {}});
});

test('the search results say how the query was corrected', async () => {
  // `suggest.q` holds the corrected query, and the text must name it beside the original one from
  // the route params.
  await open(() => ({...find('Кружка'), suggest: {q: 'кружки', type: 'misspell'}}));
  expect(screen.getByTestId('autocorrect')).toHaveTextContent(
    'Запрос был исправлен на «кружки», по запросу «кружка» ничего не нашлось',
  );
});

test('a search without results shows recommendations, and filters without results can be reset', async () => {
  // Every response is empty, with or without filters. The first load therefore shows the
  // recommendations, and applying a filter leads to the button that resets it.
  const {requests, run, store} = await open(() => ({items: [], meta: {totalCount: 0}}));
  expect(screen.getByText('Этот товар закончился')).toBeTruthy();
  expect(screen.getByText('Похожий товар')).toBeTruthy();

  const [listId = ''] = Object.keys(store.getState().catalog.itemLists);
  const filters = {has_stock: true};
  await run(() => store.dispatch(catalogActions.applyFilters(filters, listId)));
  await run(() => fireEvent.press(screen.getByText('Сбросить фильтры')));
  expect(requests.at(-1)?.selectedFilters).toEqual({});
});

test('if the server redirects a search to another page, that page replaces the results', async () => {
  // The response holds a redirect and no items. The results close without a press while `open`
  // settles, and the `OPEN_URL` action opens the other page.
  const {goBack, types} = await open(() => ({redirectTo: '/all-offers/'}));
  expect(goBack).toHaveBeenCalledTimes(1);
  expect(types()).toContain('OPEN_URL');
});
