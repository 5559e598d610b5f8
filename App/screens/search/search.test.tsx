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

type Params = ListParams & {q: string; onBack?: () => void};

const CHIPS = [
  {id: 3, name: 'Посуда'},
  {id: 4, name: 'Игрушки'},
];

type GetAnswer = (params: ItemListRequestParams) => ItemListResponse;

const open = async (getAnswer: GetAnswer, filters: FiltersResponse = {}, given: object = {}) => {
  const asked: ItemListRequestParams[] = [];
  const api = {
    getItemList: async (params: ItemListRequestParams) => {
      asked.push(params);
      return {ok: true, status: 200, data: getAnswer(params)};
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
  let params: Params = {q: 'кружка', ...given};
  const setParams = (next: Partial<Params>) => {
    params = {...params, ...next};
  };
  const draw = () => (
    <SearchItemListScreen
      route={{key: 'SearchItemList-1', name: 'SearchItemList', params}}
      navigation={{setParams, goBack} as never}
    />
  );
  const {rerender} = renderInApp(draw(), {store});
  const run = async (change: () => void = () => undefined) => {
    await act(async () => {
      change();
      await flushPromises();
    });
    await act(flushPromises);
    rerender(draw());
    await act(flushPromises);
  };
  await run();
  return {asked, goBack, run, store, types, setParams, getParams: () => params};
};

const find = (name: string): ItemListResponse => ({items: [{id: 1, name}], meta: {totalCount: 1}});

test('another query begins anew: no item, filter or sort stays of the one before', async () => {
  const {asked, run, store, setParams} = await open(({q}) => find(`Нашлась ${q}`));
  expect(asked).toEqual([
    expect.objectContaining({q: 'кружка', page: 1, isPreferredCategory: true}),
  ]);
  expect(store.getState().user.searchHistory).toMatchObject([{type: 'item', id: 1}]);

  const {itemLists} = store.getState().catalog;
  const [listId = ''] = Object.keys(itemLists);
  await run(() => {
    store.dispatch(catalogActions.applyFilters({has_stock: true}, listId));
    store.dispatch(catalogActions.setSort('-price', Constants.sortType.search));
  });
  expect(asked.at(-1)).toMatchObject({selectedFilters: {has_stock: true}, sort: '-price'});
  expect(asked.at(-1)?.isPreferredCategory).toBeUndefined();

  await run(() => setParams({q: 'кукла', selectedFilters: undefined, sort: undefined}));
  expect(asked.at(-1)).toMatchObject({q: 'кукла', selectedFilters: {}, sort: undefined});
  expect(screen.getByText('Нашлась кукла')).toBeTruthy();
  expect(screen.queryByText('Нашлась кружка')).toBeNull();
  expect(Object.keys(store.getState().catalog.itemLists)).toHaveLength(1);
});

const KINDS = SearchScreens.SearchItemList.urlParams ?? {};
const CHOSEN = `?${new URLSearchParams({selectedFilters: '{"category_tree":[3]}', q: 'кружка', chipId: '3'})}`;

test('a chip narrows the search to its category; the way back leads to all of them first', async () => {
  const {asked, goBack, run, getParams} = await open(() => ({
    ...find('Кружка'),
    categoryChips: CHIPS,
  }));
  await run(() => fireEvent.press(screen.getByLabelText('Посуда')));
  expect(asked).toHaveLength(2);
  expect(asked[1]).toMatchObject({selectedFilters: {category_tree: [3]}, isChips: true});
  expect(screen.getByText('в категории «Посуда»')).toBeTruthy();
  expect(screen.queryByLabelText('Игрушки')).toBeNull();
  expect(stringifyUrlParams(KINDS, getParams())).toBe(CHOSEN);

  await run(() => getParams().onBack?.());
  expect(asked.at(-1)?.selectedFilters).toEqual({});
  expect(goBack).not.toHaveBeenCalled();
  await run(() => getParams().onBack?.());
  expect(goBack).toHaveBeenCalledTimes(1);
});

/** What the results are opened with from the search field. */
const searchFor = (name: string): Params => {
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

test.each(['кружка', 'кукла'])('after a chip, a search for "%s" begins anew', async q => {
  const next = searchFor(q);
  const category = {id: 3, name: 'Посуда', selected: true};
  const {asked, goBack, run, getParams, setParams} = await open(
    () => find('Кружка'),
    {filters: [{key: 'category_tree', class_name: 'Tree', values: [category]}]},
    {selectedFilters: {category_tree: [3]}, chipId: 3},
  );
  await run(() => setParams(next));
  await run();
  expect(asked).toHaveLength(2);
  expect(asked[1]).toMatchObject({q, selectedFilters: {}, isPreferredCategory: true});
  // The server has chosen the category by itself this time.
  await run(() => getParams().onBack?.());
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('after a reload, too, the way back leads from a chip to all results', async () => {
  const given = parseUrlParams(KINDS, CHOSEN);
  const {asked, goBack, run, getParams} = await open(() => find('Кружка'), {}, given);
  expect(asked[0]?.selectedFilters).toEqual({category_tree: [3]});
  await run(() => getParams().onBack?.());
  expect(asked.at(-1)?.selectedFilters).toEqual({});
  expect(goBack).not.toHaveBeenCalled();
});

test('a category that the server has chosen is named, and can be left', async () => {
  const values = [
    {id: 4, name: 'Подарки', selected: true},
    {id: 3, name: 'Посуда', selected: true},
  ];
  const {asked, run, store} = await open(() => find('Кружка'), {
    filters: [{key: 'category_tree', name: 'Категории', class_name: 'Tree', values}],
  });
  await run();
  // Its goods are there already.
  expect(asked).toHaveLength(1);
  expect(screen.getByText('в категории «Посуда»')).toBeTruthy();
  // The next pages are asked for by all that it has chosen.
  expect(Object.values(store.getState().catalog.appliedFilters)).toEqual([{category_tree: [4, 3]}]);
  await run(() => fireEvent.press(screen.getByText('Искать во всех категориях')));
  await run();
  expect(asked.at(-1)).toMatchObject({selectedFilters: {}});
  expect(asked.at(-1)?.isPreferredCategory).toBeUndefined();
  expect(asked).toHaveLength(2);
});

test('a category that is being chosen narrows nothing before it is applied', async () => {
  const category = {id: 3, name: 'Посуда', selected: false};
  const {asked, run, store} = await open(() => find('Кружка'), {
    filters: [{key: 'category_tree', name: 'Категории', class_name: 'Tree', values: [category]}],
  });
  await run();
  const [listId = ''] = Object.keys(store.getState().catalog.itemLists);
  category.selected = true;
  const choice = {selectedFilters: {category_tree: [3]}, itemListID: listId};
  await run(() => store.dispatch(catalogActions.setFilter(choice)));
  expect(store.getState().catalog.appliedFilters[listId]).toBeUndefined();
  expect(asked).toHaveLength(1);
});

test('filters of one city are not asked for in another', async () => {
  const {asked, run, store} = await open(() => find('Кружка'));
  const [listId = ''] = Object.keys(store.getState().catalog.itemLists);
  const moveTo = (id: number) => run(() => store.dispatch(locationActions.setCitySuccess({id})));
  await moveTo(1);
  const filters = {settlements_balance: [1]};
  await run(() => store.dispatch(catalogActions.applyFilters(filters, listId)));
  expect(asked.at(-1)).toMatchObject({settlementId: 1, selectedFilters: filters});
  await moveTo(2);
  expect(asked.at(-1)).toMatchObject({settlementId: 2, selectedFilters: {}});
});

test('what was corrected is said', async () => {
  await open(() => ({...find('Кружка'), suggest: {q: 'кружка', type: 'misspell'}}));
  expect(screen.getByTestId('autocorrect')).toHaveTextContent(
    'Запрос был исправлен на «кружка», по запросу «кружка» ничего не нашлось',
  );
});

test('a search that finds nothing offers other goods; one whose filters leave nothing takes them back', async () => {
  const {asked, run, store} = await open(() => ({items: [], meta: {totalCount: 0}}));
  expect(screen.getByText('Этот товар закончился')).toBeTruthy();
  expect(screen.getByText('Похожий товар')).toBeTruthy();

  const [listId = ''] = Object.keys(store.getState().catalog.itemLists);
  const filters = {has_stock: true};
  await run(() => store.dispatch(catalogActions.applyFilters(filters, listId)));
  await run(() => fireEvent.press(screen.getByText('Сбросить фильтры')));
  expect(asked.at(-1)?.selectedFilters).toEqual({});
});

test('a search that the server answers by another page gives way to it', async () => {
  const {goBack, types} = await open(() => ({redirectTo: '/all-offers/'}));
  expect(goBack).toHaveBeenCalledTimes(1);
  expect(types()).toContain('OPEN_URL');
});
