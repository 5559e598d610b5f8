import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ItemListRequestParams} from 'App/api/records/itemList';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import type {ListParams} from 'App/navigation/routes';
import {shareModal} from 'App/platform/shareModal';
import {catalogActions} from 'App/store/catalog';
import {selectSortName} from 'App/store/catalog/sorts';
import {locationActions} from 'App/store/location';
import {userActions} from 'App/store/user';
import {bannerBindings} from 'App/workers/catalog/banners';
import {catalogPageBindings} from 'App/workers/catalog/catalogPageBindings';
import {itemListBindings} from 'App/workers/catalog/itemLists';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {useEffect, useLayoutEffect, useState} from 'react';
import CatalogScreen from './CatalogScreen';

jest.mock('App/platform/shareModal', () => ({shareModal: jest.fn()}));

type Answer = {ok: boolean; data?: object};

const GOODS: Answer = {ok: true, data: {items: [{id: 1, sid: 10, name: 'Кружка'}]}};
const NOTHING: Answer = {ok: true, data: {items: [], meta: {totalCount: 0}}};

type Options = {
  params?: ListParams;
  category?: object;
  blocks?: object[];
  filterPages?: object[];
  getAnswer?: () => Answer;
  /** Whether another page covers the screen as soon as it opens. */
  isCovered?: boolean;
};

type RouteProps = {
  params: ListParams;
  onWrite: (params: ListParams) => void;
  onRender: () => void;
};

/** Renders the screen and stores the params that it sets on its route. */
const Route = ({params: initialParams, onWrite, onRender}: RouteProps) => {
  const [params, setAll] = useState(initialParams);
  const setParams = (next: ListParams) => setAll(last => ({...last, ...next}));
  useEffect(() => onWrite(params), [onWrite, params]);
  useLayoutEffect(onRender, [onRender]);
  return (
    <CatalogScreen
      route={{key: 'Category-1', name: 'Category', params}}
      navigation={{setParams} as never}
    />
  );
};

/**
 * Returns a navigation mock. Its `cover` function tells the screen whether another page covers it.
 */
const createFocusMock = () => {
  let isCovered = false;
  const listeners = new Set<() => void>();
  const addListener = (_event: string, listener: () => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };
  return {
    navigation: {isFocused: () => !isCovered, addListener} as never,
    cover: (isNow: boolean) => {
      isCovered = isNow;
      for (const listener of listeners) {
        listener();
      }
    },
  };
};

const open = async (options: Options = {}) => {
  const {
    params = {},
    category = {},
    blocks = [],
    filterPages = [],
    getAnswer = () => GOODS,
    isCovered = false,
  } = options;
  const requests: ItemListRequestParams[] = [];
  const getItemListFilters = mockSuccess({filters: []});
  const getFilterPages = mockSuccess({top: filterPages});
  const api = {
    getItemListFilters,
    getFilterPages,
    getCategoryById: mockSuccess(category),
    getCategoryBlocks: mockSuccess({blocks}),
    getBanners: mockSuccess({}),
    getSortList: mockClientError(),
    getItemList: async (params: ItemListRequestParams) => {
      requests.push(params);
      return getAnswer();
    },
  };
  const {store} = startTestStore(
    api as never,
    ...itemListBindings,
    ...catalogPageBindings,
    ...bannerBindings,
  );
  const onWrite = jest.fn<void, [ListParams]>();
  const focusMock = createFocusMock();
  const onRender = () => focusMock.cover(isCovered);
  renderInApp(
    <NavigationContext value={focusMock.navigation}>
      <Route params={{categoryId: 5, ...params}} onWrite={onWrite} onRender={onRender} />
    </NavigationContext>,
    {store},
  );
  await act(flushPromises);
  await act(flushPromises);
  return {
    requests,
    getItemListFilters,
    getFilterPages,
    cover: focusMock.cover,
    getParams: () => onWrite.mock.lastCall?.[0],
    run: async (change: () => void) => {
      await act(async () => {
        change();
        await flushPromises();
      });
      await act(flushPromises);
    },
    store,
  };
};

test('a list of items opens with the sort order and filters of its URL, and a reset removes the filters from the URL', async () => {
  const params = {sort: '-price', selectedFilters: {has_stock: true}};
  const filterPage = {filterPageId: 8, title: 'Красная посуда'};
  const {requests, getParams, run} = await open({
    params: {...params, ...filterPage},
    getAnswer: () => NOTHING,
  });
  expect(requests).toHaveLength(1);
  expect(requests[0]).toMatchObject({categoryId: 5, page: 1, ...params});

  await run(() => fireEvent.press(screen.getByText('Сбросить фильтры')));
  expect(requests.at(-1)).toMatchObject({sort: '-price', selectedFilters: {}});
  expect(getParams()).toMatchObject({
    sort: '-price',
    selectedFilters: {},
    filterPageId: undefined,
    title: undefined,
  });
});

test("a list of items keeps its sort order and doesn't reload when the user comes back from another list", async () => {
  const {catalog} = Constants.sortType;
  const {requests, run, cover, store} = await open({params: {sort: '-price'}});
  await run(() => cover(true));
  await run(() => store.dispatch(catalogActions.setSort('rating', catalog)));
  await run(() => cover(false));
  expect(selectSortName(store.getState(), catalog)).toBe('-price');
  expect(requests).toHaveLength(1);
});

test('a list of items that opens underneath another page loads only when it becomes visible, with its own sort order', async () => {
  const {catalog} = Constants.sortType;
  const {requests, run, cover, store} = await open({params: {sort: '-price'}, isCovered: true});
  expect(selectSortName(store.getState(), catalog)).toBeUndefined();
  await run(() => store.dispatch(catalogActions.setSort('rating', catalog)));
  await run(() => cover(false));
  expect(requests).toMatchObject([{sort: '-price'}]);
});

test('analytics events contain the path of the visible list, even if it covers another list', async () => {
  const getPath = () => IvuAnalytics.defaultInfo['full-url-path'];
  const {run, cover} = await open({params: {fullUrlPath: 'posuda'}});
  expect(getPath()).toBe('posuda');
  await run(() => {
    // The upper list renders before the lower one is notified that it is covered.
    IvuAnalytics.setFullUrlPath('posuda/chashki');
    cover(true);
  });
  expect(getPath()).toBe('posuda/chashki');
  await run(() => cover(false));
  await run(() => cover(true));
  expect(getPath()).toBeUndefined();
});

test('pull-to-refresh in a category reloads the items, the filters and the links to filtered lists', async () => {
  const {requests, getItemListFilters, getFilterPages, run} = await open({
    params: {fullSlug: 'posuda'},
  });
  const count = () =>
    [requests, getItemListFilters.mock.calls, getFilterPages.mock.calls].map(({length}) => length);
  expect(count()).toEqual([1, 1, 1]);
  await run(() => screen.getByTestId('itemList-').props.refreshControl.props.onRefresh());
  expect(count()).toEqual([2, 2, 2]);
});

test('if a link puts certain items first in a list, they stay first until the user changes the sort order', async () => {
  const {requests, run, store} = await open({params: {sort: '', prioritySids: '7,8'}});
  expect(requests.map(({prioritySids}) => prioritySids)).toEqual(['7,8']);
  await run(() => store.dispatch(catalogActions.setSort('price', Constants.sortType.catalog)));
  expect(requests.at(-1)).toMatchObject({sort: 'price', prioritySids: undefined});
});

test.each([
  {
    what: 'a page of banners and other blocks',
    blocks: [{id: 1, type: 'WideBanners', data: {banners: []}}],
    query: '',
  },
  {what: 'a list of items', blocks: [], query: '?viewtype=list'},
])(
  'the share button of a category shares a link to the same view: $what',
  async ({blocks, query}) => {
    const {getParams} = await open({params: {level: 1, fullSlug: 'posuda'}, blocks});
    (getParams() as {onPressShare: () => void}).onPressShare();
    expect(shareModal).toHaveBeenLastCalledWith(`${Constants.domainName}/posuda/${query}`);
  },
);

test('if the user removes the filter that a link has set, the share button shares the whole category', async () => {
  const page = {id: 8, name: 'Красная', slug: 'posuda/krasnaya', filters: {color: [1]}};
  const {getParams, run} = await open({
    params: {fullSlug: page.slug, filterPageId: page.id},
    category: {full_slug: 'posuda'},
    filterPages: [page],
  });
  await run(() => fireEvent.press(screen.getByLabelText('Убрать')));
  (getParams() as {onPressShare: () => void}).onPressShare();
  expect(shareModal).toHaveBeenLastCalledWith(`${Constants.domainName}/posuda/?viewtype=list`);
});

test('if the items of a category fail to load, the user can retry', async () => {
  let isDown = true;
  const {run} = await open({getAnswer: () => (isDown ? {ok: false} : GOODS)});
  isDown = false;
  await run(() => fireEvent.press(screen.getByText('Обновить')));
  expect(screen.getByText('Кружка')).toBeTruthy();
});

test('items for adults appear after the user confirms their age', async () => {
  const {run} = await open({category: {is_adult: true}});
  expect(screen.queryByText('Кружка')).toBeNull();
  await run(() => fireEvent.press(screen.getByText('Да, мне есть 18')));
  expect(screen.getByText('Кружка')).toBeTruthy();
});

test('in a category for companies, no items load until the user signs in', async () => {
  const {requests, run, store} = await open({params: {isOnlyForLegalEntities: true}});
  expect(screen.getByText('Войдите как юрлицо или ИП')).toBeTruthy();
  expect(requests).toHaveLength(0);
  await run(() => store.dispatch(userActions.userSuccess({id: 3} as never)));
  expect(screen.getByText('Кружка')).toBeTruthy();
});

test.each<[string, Options, string]>([
  ['an empty category says that no items match', {}, 'Нет подходящих товаров'],
  [
    "an empty list of a promotion's items says that the promotion has ended",
    {params: {giftDiscountId: 7}},
    'Акция уже закончилась',
  ],
  [
    'an empty category that was opened from an item says that its items are unavailable in this city',
    {params: {isBreadcrumbs: true}},
    'Упс, для этого города данный сегмент товаров недоступен',
  ],
  [
    'a category without items of its own shows its subcategories',
    {getAnswer: () => ({ok: true, data: {subCategories: [{id: 6, name: 'Чашки'}]}})},
    'Чашки',
  ],
])('%s', async (_title, options, text) => {
  await open({getAnswer: () => NOTHING, ...options});
  expect(screen.getByText(text)).toBeTruthy();
  // The link to all items of the category would open the same empty list again.
  expect(screen.queryByText('Все товары категории')).toBeNull();
});

test('if a category becomes empty after a change of the city, it says that its items are unavailable there', async () => {
  let isAvailable = true;
  const {run, store} = await open({getAnswer: () => (isAvailable ? GOODS : NOTHING)});
  const move = (id: number) => run(() => store.dispatch(locationActions.setCitySuccess({id})));
  await move(1);
  isAvailable = false;
  await move(2);
  expect(screen.getByText(/^Упс, для этого города/)).toBeTruthy();
});
