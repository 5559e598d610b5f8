import type {CatalogFilter} from 'App/api/records/filters';
import type {ItemListRequestParams} from 'App/api/records/itemList';
import {renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {SHEETS} from 'App/components/sheets/sheets';
import {Sheet} from 'App/components/ui/sheet/CustomSwipeModal';
import {Constants} from 'App/config/Constants';
import {catalogActions} from 'App/store/catalog';
import {itemListBindings} from 'App/workers/catalog/itemLists';
import {flushPromises, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {FilterAndSortBar} from './bar/FilterAndSortBar';

beforeAll(() =>
  Promise.all([Sheet.load(), SHEETS.Filters.Content.load(), SHEETS.OneFilter.Content.load()]),
);

const FILTERS: CatalogFilter[] = [
  {
    key: 'material',
    name: 'Материал',
    class_name: 'HasOne',
    priority: 2,
    values: ['Бук', 'Сталь'].map((name, index) => ({
      id: index + 1,
      name,
      count: 5,
      selectable: true,
    })),
  },
  {
    key: 'has_stock',
    name: 'В наличии',
    class_name: 'Toggle',
    priority: 1,
    values: [{id: 7, count: 3, selectable: true}],
  },
  {
    key: 'category_tree',
    name: 'Категория',
    class_name: 'Tree',
    values: ['Посуда', 'Игрушки'].map((name, id) => ({id, name})),
  },
];

const openList = async () => {
  let isDown = false;
  const counted: unknown[] = [];
  const getItemListFilters = async ({selectedFilters}: ItemListRequestParams) => {
    counted.push(selectedFilters);
    const count = 10 - Object.keys(selectedFilters ?? {}).length;
    return isDown
      ? ({ok: false, problem: 'NETWORK_ERROR'} as const)
      : {ok: true as const, status: 200, data: {filters: FILTERS, meta: {count}}};
  };
  const {store} = startTestStore({getItemListFilters}, ...itemListBindings);
  store.dispatch(
    catalogActions.itemListRequest({itemListID: 'list', categoryId: 5, queryKey: 'all'}),
  );
  renderInApp(
    <>
      <FilterAndSortBar sortType={Constants.sortType.catalog} listId="list" withPopularFilters />
      <SwipeModal />
    </>,
    {store},
  );
  const run = (change: () => void) =>
    act(async () => {
      change();
      await flushPromises();
    });
  await run(() => undefined);
  return {
    counted,
    press: (testID: string) => run(() => fireEvent.press(screen.getByTestId(testID))),
    setServerDown: (isServerDown: boolean) => {
      isDown = isServerDown;
    },
    getApplied: () => store.getState().catalog.appliedFilters.list,
  };
};

test('selecting a filter updates the number of items, but the list changes only when the filters are applied', async () => {
  const {counted, press, getApplied} = await openList();
  await press('filter');
  await press('Бук-false');
  screen.getByText('Показать 9 товаров');
  expect(getApplied()).toBeUndefined();
  await press('applyFilters');
  expect(getApplied()).toEqual({material: [1]});
  expect(counted).toEqual([{}, {material: [1]}]);
  screen.getByTestId('selected-Материал-true');
});

test('a press on the title of a switch in the filters toggles the switch', async () => {
  const {counted, press} = await openList();
  await press('filter');
  await press('booleanRow-В наличииTitle');
  await press('booleanRow-В наличииTitle');
  expect(counted).toEqual([{}, {has_stock: true}, {}]);
});

test("if the filtered items can't be counted, the button shows no number until a retry succeeds", async () => {
  const {press, setServerDown} = await openList();
  await press('filter');
  setServerDown(true);
  await press('Бук-false');
  screen.getByText('Показать');
  await press('retryLine');
  setServerDown(false);
  await press('retryLine');
  screen.getByText('Показать 9 товаров');
  await press('Сталь-false');
  screen.getByText('Показать 9 товаров');
});

test('closing the sheet of filters without applying them discards the selected filters', async () => {
  const {press, getApplied} = await openList();
  await press('filter');
  await press('Бук-false');
  await press('headerRightButton');
  expect(getApplied()).toBeUndefined();
  await press('filter');
  expect(screen.queryByTestId('applyFilters')).toBeNull();
});

test("if the items of a selected category can't be counted, a retry counts them", async () => {
  const {counted, press, setServerDown} = await openList();
  await press('Категория-false');
  setServerDown(true);
  await press('categoryRow-Игрушки');
  setServerDown(false);
  await press('retryLine');
  expect(counted).toEqual([{}, {category_tree: [1]}, {category_tree: [1]}]);
  expect(screen.queryByTestId('retryLine')).toBeNull();
});

test("if the filtered items can't be counted, clearing the selected filter removes the error", async () => {
  const {press, setServerDown} = await openList();
  await press('filter');
  setServerDown(true);
  await press('Бук-false');
  screen.getByTestId('retryLine');
  await press('Бук-true');
  expect(screen.queryByTestId('retryLine')).toBeNull();
});

test('a press on the shortcut of a filter with a single value applies the filter immediately, and the cross clears it', async () => {
  const {press, getApplied} = await openList();
  await press('В наличии-false');
  expect(getApplied()).toEqual({has_stock: true});
  await press('cancelFilterButton');
  expect(getApplied()).toEqual({});
});

test('a press on the shortcut of a filter with several values shows these values, and the button applies the selected ones', async () => {
  const {press, getApplied} = await openList();
  await press('Материал-false');
  await press('booleanRow-1');
  await press('booleanRow-2');
  expect(getApplied()).toBeUndefined();
  await press('applyFilters');
  expect(getApplied()).toEqual({material: [1, 2]});
});
