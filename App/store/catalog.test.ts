import type {CatalogFilter} from 'App/api/records/filters';
import {Constants} from 'App/config/Constants';
import {catalogActions as actions} from './catalog';
import {selectItemDelivery, selectItemWeightAndVolumeMarkup} from './catalog/delivery';
import {getFilterChips, selectedFiltersSelector} from './catalog/filterChips';
import {filterCountSelector, selectFilterItemsTotal, selectOrderedFilters} from './catalog/filters';
import {
  getCountItems,
  getCountItemsSearch,
  itemListSelector,
  selectPagedItems,
} from './catalog/itemLists';
import {selectPhotosReviews} from './catalog/reviews';
import {selectSortName, sortSelector, toOwnSortType} from './catalog/sorts';
import {USER_QUESTIONS} from './catalog/state';
import {STALE} from './pagedList';
import {rootReducer} from './rootReducer';
import {userActions} from './user';

type Action = Parameters<typeof rootReducer>[1];
const empty = rootReducer(undefined, {type: ''});
const reduce = (...given: Action[]) => given.reduce(rootReducer, empty);
const reduceCatalog = (...given: Action[]) => reduce(...given).catalog;

const page = (currentPage: number, ...ids: number[]) => ({
  items: ids.map(id => ({id, name: `${id} on ${currentPage}`})),
  meta: {currentPage, totalCount: 10},
});

describe('item lists', () => {
  const ask = (itemListID: string, number = 1) =>
    actions.itemListRequest({itemListID, page: number, queryKey: 'mugs'});
  const load = (itemListID: string, number: number, ...ids: number[]) => [
    ask(itemListID, number),
    actions.itemListSuccess(page(number, ...ids), itemListID),
  ];

  test('a later page of an item list adds only new items, and the first page replaces the list', () => {
    const loaded = [...load('list', 1, 1, 2), ...load('list', 2, 2, 3)];
    expect(reduceCatalog(...loaded).itemLists.list?.items?.map(({name}) => name)).toEqual([
      '1 on 1',
      '2 on 1',
      '3 on 2',
    ]);
    const reloaded = reduceCatalog(...loaded, ...load('list', 1, 4));
    expect(reloaded.itemLists.list?.items).toHaveLength(1);
  });

  test('the items of a list stay if the reload fails', () => {
    const failed = reduce(
      ...load('list', 1, 1),
      ask('list'),
      actions.itemListFailure({errors: {}, problem: 'NETWORK_ERROR'}, 'list'),
    );
    expect(itemListSelector(failed, 'list')).toHaveLength(1);
    expect(selectPagedItems(failed, 'list')).toMatchObject({
      loadedKey: 'mugs',
      failure: {page: 1, problem: 'NETWORK_ERROR'},
    });
  });

  test('an item list keeps its items if the server responds with a redirect', () => {
    const moved = reduceCatalog(
      ...load('list', 1, 1),
      ask('list'),
      actions.itemListSuccess({redirectTo: '/hits/'}, 'list'),
    );
    expect(moved.itemLists.list?.items).toHaveLength(1);
  });

  test('a response for an item list that is already closed is ignored', () => {
    const closed = reduceCatalog(
      ask('list'),
      actions.clearItemList('list'),
      actions.itemListSuccess(page(1, 1), 'list'),
    );
    expect(closed.itemLists).toEqual({});
  });

  test('search results keep the banner and the corrected query of their first page', () => {
    const find = (id: number, number: number, list = 'Search-1') => [
      ask(list, number),
      actions.itemListSuccess({...page(number, 1), banners: [{id}], suggest: {q: `q${id}`}}, list),
    ];
    const shownIn = (list: string, ...given: Action[]) => selectPagedItems(reduce(...given), list);
    expect(shownIn('Search-1', ...find(1, 1), ...find(2, 2))).toMatchObject({
      banner: {id: 1},
      suggest: {q: 'q1'},
    });
    expect(shownIn('Search-1', ...find(1, 1), ...find(2, 1))).toMatchObject({banner: {id: 2}});
    expect(shownIn('search', ...find(1, 1, 'search')).banner).toBeUndefined();
  });

  test.each([
    {name: 'an empty list', totalCount: 0, text: null, search: '0 товаров'},
    {
      name: 'a list with exactly 10,000 items',
      totalCount: 10000,
      text: '10 000+',
      search: expect.stringContaining('10 000 товаров'),
    },
    {
      name: 'a list with more than 10,000 items',
      totalCount: 10001,
      text: '10\u00a0001',
      search: expect.stringContaining('10 000 товаров'),
    },
  ])('the item count in the header is correct for $name', ({totalCount, text, search}) => {
    const state = reduce(ask('list'), actions.itemListSuccess({meta: {totalCount}}, 'list'));
    expect(getCountItems(state, 'list')).toBe(text);
    expect(getCountItemsSearch(state, 'list')).toEqual(search);
  });

  test('an item list is sorted by the selected option, or else by the default', () => {
    const sort = (selected?: string) =>
      reduce(actions.setSort(selected, Constants.sortType.pickup));
    expect(sortSelector(sort(), 'Pickup')).toBe('cost');
    expect(sortSelector(sort('-min_delivery_date'), 'Pickup')).toBe('-min_delivery_date');
    const sortedByLink = reduce(
      actions.setSort('-price', 'Catalog'),
      actions.sortListSuccess([{component: 'Catalog', default: 'price'}]),
    );
    expect(selectSortName(sortedByLink, 'Catalog')).toBe('-price');
    expect(selectSortName(sort(), 'Pickup')).toBe('cost');
    expect(sortSelector(sort(), 'Catalog')).toBe('');
  });

  test('the sorting selected for a single list affects no other list, and can be reset', () => {
    const own = toOwnSortType('Reviews', 'a');
    const known = [{component: 'Reviews', default: 'new', items: [{name: 'new'}]}];
    const optionsLoaded = actions.sortListSuccess(known);
    const chosen = [optionsLoaded, actions.setSort('old', own), optionsLoaded];
    const read = (state: typeof empty) =>
      [own, toOwnSortType('Reviews', 'b'), 'Reviews'].map(type => sortSelector(state, type));
    expect(read(reduce(...chosen))).toEqual(['old', 'new', 'new']);
    const closed = reduce(...chosen, actions.setSort(undefined, own));
    expect(read(closed)).toEqual(['new', 'new', 'new']);
    expect(closed.catalog.sorts).toEqual(reduce(optionsLoaded).catalog.sorts);
  });
});

describe('filters', () => {
  const color: CatalogFilter = {
    key: 'color',
    name: 'Цвет',
    priority: 1,
    values: [
      {id: 1, name: 'красный', count: 2, selectable: true},
      {id: 2, name: 'синий', count: 3, selectable: true},
    ],
  };
  const price: CatalogFilter = {key: 'price', name: 'Цена', class_name: 'Range', priority: 2};

  test('newly selected filters are added to the others, or replace all if `rewriteFilter` is true; empty ones are removed', () => {
    const set = (choice: object, rewrite?: boolean) =>
      actions.setFilter({selectedFilters: {...choice}, itemListID: 'list', rewriteFilter: rewrite});
    const choose = (...given: Action[]) => reduceCatalog(...given).draftFilters.list;
    expect(choose(set({a: [1]}), set({b: [], c: null, d: true}))).toEqual({a: [1], d: true});
    expect(choose(set({a: [1]}), set({b: [2]}, true))).toEqual({b: [2]});
    expect(choose(set({a: [1]}), set({}))).toEqual({});
  });

  const receive = (data: CatalogFilter[], itemListID = 'list', filterMeta = {}) => [
    actions.filtersRequest({itemListID, queryKey: 'which?'}),
    actions.filtersSuccess({data, itemListID, filterMeta}),
  ];

  test('the values of a filter become a list, even if the server sends a single object or null', () => {
    const ends = {min: {value: 1}, max: {value: 9}};
    const given = [
      {key: 'items', values: [{key: 'is_hit', id: 5, count: 2, values: {selectable: true}}]},
      {key: 'price', class_name: 'AggRange', values: ends},
      {key: 'empty', values: null},
    ] as unknown as CatalogFilter[];
    expect(reduceCatalog(...receive(given)).filters.list?.data).toMatchObject([
      {values: [{id: 'is_hit', selectable: true}]},
      {values: [ends]},
      {values: []},
    ]);
  });

  test('selected filters affect the list only after they are applied, and stay if the item count fails to load', () => {
    const choice = {color: [1]};
    const given = [
      ...receive([color]),
      actions.setFilter({selectedFilters: choice, itemListID: 'list'}),
      actions.filtersRequest({itemListID: 'list', queryKey: 'how many?'}),
      actions.filtersFailure('list'),
    ];
    expect(reduceCatalog(...given)).toMatchObject({
      filters: {list: {data: [color], failure: {key: 'how many?'}}},
      draftFilters: {list: choice},
      appliedFilters: {},
    });
    const left = reduceCatalog(...given, actions.setOriginalFilters('list'));
    expect(left.draftFilters.list).toBeUndefined();
  });

  test('the filter page that matches the URL stays selected until one of its filters is cleared', () => {
    const red = {id: 1, slug: 'cups/red', filters: {color: [1]}};
    const blue = {id: 2, slug: '/cups/blue/', filters: {color: [2]}};
    const pages = actions.filterPagesSuccess({
      data: {top: [red], bottom: [blue]},
      itemListID: 'list',
      categoryUrl: 'cups/blue',
    });
    const apply = actions.applyFilters({color: [2]}, 'list');
    expect(reduceCatalog(apply, pages)).toMatchObject({
      filterPages: {list: [red, blue]},
      filterPage: {list: blue},
    });
    const leave = (key: string) =>
      reduceCatalog(apply, pages, actions.clearFiltersItemList('list', key)).filterPage.list;
    expect(leave('color')).toBeNull();
    expect(leave('price')).toBe(blue);
  });

  test.each([
    {
      name: 'a change to a stronger currency lowers the price range',
      price: [1000, 2000],
      from: '1',
      to: '90',
      expected: [11, 23],
    },
    {
      name: 'a change to a weaker currency raises the price range',
      price: [11, 23],
      from: '90',
      to: '1',
      expected: [990, 2070],
    },
    {
      name: 'a change of currency converts the price range of a slider without changing its format',
      price: ['1000', '_', '2000'],
      from: '1',
      to: '90',
      expected: ['11', '_', '23'],
    },
    {
      name: 'a change of currency converts only the maximum of a price range without a minimum',
      price: [-1, 200],
      from: '90',
      to: '1',
      expected: [-1, 18000],
    },
    {
      name: 'a change to a currency with an unknown rate keeps the price range',
      price: [1000, 2000],
      from: '1',
      to: undefined,
      expected: [1000, 2000],
    },
  ])('$name', ({price: range, from, to, expected}) => {
    const euro = {id: 3, name: 'EUR'};
    const {draftFilters, appliedFilters} = reduceCatalog(
      actions.applyFilters({price: range}, 'list'),
      actions.convertPriceFilter({...euro, rate: to}, {...euro, rate: from}),
    );
    expect(appliedFilters.list).toEqual({price: expected});
    expect(draftFilters.list).toEqual({price: expected});
  });

  test('an item list has a chip for each selected filter value', () => {
    const all = selectedFiltersSelector([color, price], {color: ['2'], price: [1, 9]});
    expect(all.map(({name, id}) => [name, id])).toEqual([
      ['синий', 2],
      ['Цена', undefined],
    ]);
  });

  test('a single filter has chips for all its values, with the selected ones first', () => {
    const one = getFilterChips(color, ['2']);
    expect(one.map(({id, isChecked}) => [id, isChecked])).toEqual([
      [2, true],
      [1, false],
    ]);
  });

  test('filters are sorted by priority, and the sorted list keeps its reference', () => {
    const state = reduce(...receive([color, price]));
    expect(selectOrderedFilters(state, 'list').map(({key}) => key)).toEqual(['price', 'color']);
    expect(selectOrderedFilters(state, 'list')).toBe(selectOrderedFilters(state, 'list'));
  });

  test('the filter button shows a dot only if the list offers every filter of the applied filter page', () => {
    expect(filterCountSelector([color], {color: [1]})).toBe(1);
    expect(filterCountSelector([color], {size: [1]})).toBe(0);
  });

  test('if the server does not send the number of matching favourites, it is calculated from the counts of filter values', () => {
    const facets = [
      {
        key: 'category',
        values: [
          {id: 1, count: 2},
          {id: 2, count: 3},
          {id: 3, count: 4},
        ],
      },
      {key: 'has_stock', class_name: 'Toggle', values: [{count: 9}]},
      {key: 'has_discount', class_name: 'Toggle', values: [{count: 6}]},
    ];
    const count = (choice: object, filterMeta?: object) =>
      selectFilterItemsTotal(
        reduce(
          ...receive(facets, 'wishList', filterMeta),
          actions.setFilter({selectedFilters: {...choice}, itemListID: 'wishList'}),
        ),
        'wishList',
      );
    expect([count({category: ['1', 2]}), count({}), count({has_discount: true})]).toEqual([
      5, 9, 6,
    ]);
    expect(count({}, {count: 7})).toBe(7);
  });
});

describe('item pages', () => {
  test('closing an item page removes the items that it has shown, except those that another page shows', () => {
    const {items, counters} = reduceCatalog(
      ...[1, 2, 3].map(id => actions.itemSuccess({id, sid: id * 10})),
      actions.itemCounterSuccess({item_sid: 10}),
      actions.itemPageOpened(1, 'page'),
      actions.itemPageOpened(2, 'page'),
      actions.itemPageOpened(3, 'other'),
      actions.itemPageOpened(2, 'other'),
      actions.clearItemViewData('page'),
    );
    expect(Object.keys(items)).toEqual(['2', '3']);
    expect(counters).toEqual({});
  });

  test('requesting an item by its id removes its old data, unless an open page shows it', () => {
    const {items} = reduceCatalog(
      ...[1, 2, 3].map(id => actions.itemSuccess({id, sid: id * 10})),
      actions.itemPageOpened(2, 'page'),
      actions.itemRequestByField('id', 1),
      actions.itemRequestByField('id', 2),
      actions.itemRequestByField('sid', 3),
    );
    expect(Object.keys(items)).toEqual(['2', '3']);
  });

  test("an item's full data replaces the data of its card, and a later card does not overwrite it", () => {
    const card = {id: 7, name: 'Кружка'};
    const page = {...card, hasDescription: true};
    const show = (...later: Parameters<typeof reduceCatalog>) =>
      reduceCatalog(actions.itemCardOpened(card), ...later).items[7];
    expect(show()).toEqual(card);
    const newer = {...card, prices: {main: 5}};
    expect(show(actions.itemCardOpened(newer))).toEqual(newer);
    expect(show(actions.itemSuccess(page), actions.itemCardSuccess(card))).toEqual(page);
  });

  test.each([
    {name: 'a first like', own: null, isLike: true, answer: {is_like: true}, counts: [6, 2]},
    {name: 'a removed like', own: {is_like: true}, isLike: true, answer: {}, counts: [4, 2]},
    {
      name: 'a like that changes to a dislike',
      own: {is_like: true},
      isLike: false,
      answer: {is_like: false},
      counts: [4, 3],
    },
  ])(
    '$name updates the number of likes and dislikes of a review',
    ({own, isLike, answer, counts: [likes, dislikes]}) => {
      const review = {id: 1, userName: '', itemCommentStatusId: 0, itemCommentStatus: ''};
      const {reviews} = reduceCatalog(
        actions.itemReviewsRequest({itemId: 7, queryKey: 'all'}),
        actions.itemReviewsSuccess({key: 7, data: [{...review, likes: 5, dislikes: 2}]}),
        actions.processReviewReactionSuccess({
          data: answer,
          isLike,
          reviewId: 1,
          userReaction: own,
        }),
      );
      expect(reviews[7]?.items).toMatchObject([{likes, dislikes, userReaction: answer}]);
    },
  );

  test("an item's new delivery date applies to every list, but its surcharge only to the list that loaded it", () => {
    const state = reduce(
      actions.itemsDeliverySuccess([{id: 1, deliveryDateInfo: 'сегодня'}], 'a'),
      actions.itemsDeliverySuccess([{id: 1, deliveryDateInfo: 'завтра'}], 'b'),
      actions.itemsDeliverySuccess([{id: 2, weightAndVolumeMarkup: 50}], 'a'),
    );
    expect(selectItemDelivery(state, 1)?.deliveryDateInfo).toBe('завтра');
    expect(selectItemDelivery(state, 3)).toBeUndefined();
    expect(selectItemWeightAndVolumeMarkup(state, 2, 'a')).toBe(50);
    expect(selectItemWeightAndVolumeMarkup(state, 2)).toBe(0);
  });
});

describe('banners', () => {
  const place = (placeId: number, ...ids: number[]) =>
    actions.bannersSuccess({category: {5: {[placeId]: ids.map(id => ({id}))}}});

  test('visible banners stay when more banners load, and loading ends with the last response', () => {
    const request = actions.bannersRequest({categoryId: 5, placeId: 1, pageType: 'category'});
    const first = [request, request, place(1, 1, 2)];
    expect(reduceCatalog(...first).fetchingBanners).toBe(true);
    const state = reduceCatalog(...first, place(1, 7, 8, 9));
    expect(state.fetchingBanners).toBe(false);
    expect(state.banners).toEqual({category: {5: {1: [{id: 1}, {id: 2}, {id: 9}]}}});
  });

  test.each([
    {
      name: 'without naming a position removes the banners if there is only one position',
      places: [1],
      clear: undefined,
      left: undefined,
    },
    {name: 'at an unknown position changes nothing', places: [1], clear: 2, left: ['1']},
    {
      name: 'without naming a position changes nothing if there are two positions',
      places: [1, 2],
      clear: undefined,
      left: ['1', '2'],
    },
    {
      name: 'at one position keeps those at the other position',
      places: [1, 2],
      clear: 2,
      left: ['1'],
    },
  ])('clearing banners $name', ({places, clear, left}) => {
    const {banners} = reduceCatalog(
      ...places.map(placeId => place(placeId, 1)),
      actions.clearBanners({categoryId: 5, placeId: clear, pageType: 'category'}),
    );
    expect(banners.category && Object.keys(banners.category[5] ?? {})).toEqual(left);
  });
});

describe('comparison', () => {
  const lists = [
    actions.getComparisonListsRequest('mine?'),
    actions.getComparisonListsSuccess([
      {id: 1, count: 1},
      {id: 2, count: 2, name: 'Кружки'},
    ]),
  ];

  test('a comparison list that gets a new item moves to the top, and its loaded items become stale', () => {
    const shown = actions.itemListRequest({itemListID: 'comparison-2', queryKey: 'a'});
    const loaded = [shown, actions.itemListSuccess({items: [{id: 7}]}, 'comparison-2')];
    const add = actions.addItemsToCompareSuccess(8, [{id: 2, count: 3}]);
    const state = reduceCatalog(...lists, ...loaded, actions.addItemsToCompare(8), add);
    expect(state.comparisonLists.data).toEqual([
      {id: 2, count: 3, name: 'Кружки'},
      {id: 1, count: 1},
    ]);
    expect(state.itemLists['comparison-2']?.loadedKey).toBe(STALE);
    expect(state.comparing).toEqual({});
    expect(reduceCatalog(add).comparisonLists.data).toBeUndefined();
  });

  test('an item leaves its comparison list only after the server has removed it', () => {
    const asked = [
      ...lists,
      actions.itemListRequest({itemListID: 'comparison-2', queryKey: 'all'}),
      actions.itemListSuccess({items: [{id: 7}, {id: 8}]}, 'comparison-2'),
      actions.removeItemFromCompare({itemId: 7, categoryId: 2}),
    ];
    expect(reduceCatalog(...asked)).toMatchObject({
      itemLists: {'comparison-2': {items: [{id: 7}, {id: 8}]}},
      comparing: {7: true},
    });
    const state = reduceCatalog(...asked, actions.removeItemFromCompareSuccess('7', '2'));
    expect(state).toMatchObject({itemLists: {'comparison-2': {items: [{id: 8}]}}, comparing: {}});
    expect(state.comparisonLists.data?.[1]?.count).toBe(1);
  });
});

test('removed items also leave the search results of their list, but not a list with a similar id', () => {
  const load = (itemListID: string) => [
    actions.itemListRequest({itemListID, queryKey: 'all'}),
    actions.itemListSuccess({items: [{id: 7}, {id: 8}], meta: {totalCount: 30}}, itemListID),
  ];
  const state = reduceCatalog(
    ...['wishList-1', 'wishList-1-search', 'wishList-12'].flatMap(load),
    actions.removeFromItemList('wishList-1', [7, 9]),
  );
  expect(
    Object.values(state.itemLists).map(({items, meta}) => [items?.length, meta?.totalCount]),
  ).toEqual([
    [1, 29],
    [1, 29],
    [2, 30],
  ]);
});

test("after a sign-out, the public data stays and the user's data is gone", () => {
  const review = {id: 1, userId: 9, userName: '', itemCommentStatusId: 0, itemCommentStatus: ''};
  const values = {ratingId: 5, message: 'Хорошо', isAnonymously: false, photos: []};
  const publicData = [
    actions.sortListSuccess([{component: 'Catalog', default: 'new'}]),
    actions.itemListSuccess(page(1, 1), 'list'),
    actions.itemReviewsRequest({itemId: 7, queryKey: 'all'}),
    actions.itemReviewsSuccess({key: 7, data: [review]}),
    actions.photosReviewsSuccess([{id: 1}], 7),
  ];
  const ownData = [
    actions.setSort('price', 'Catalog'),
    actions.setSort('price', toOwnSortType('Catalog', 'list')),
    actions.itemReviewsRequest({queryKey: 'all'}),
    actions.itemReviewsSuccess({key: 'userReview', data: [review]}),
    actions.postItemReviewRequest({itemId: 7, values}),
    actions.itemQuestionRequest({listId: USER_QUESTIONS, queryKey: 'all'}),
    actions.itemQuestionSuccess({items: [{id: 1}]}, USER_QUESTIONS),
    actions.checkItemOrderedSuccess({userCanWriteReview: true}, 'page'),
    ...['comparison-2', 'wishList-5'].flatMap(itemListID => [
      actions.itemListRequest({itemListID, categoryId: null, queryKey: 'all'}),
      actions.itemListSuccess(page(1, 1), itemListID),
    ]),
    actions.getComparisonListsRequest('mine?'),
    actions.getComparisonListsSuccess([{id: 2}]),
    actions.personalRecommendationsRequest('mine?'),
    actions.personalRecommendationsSuccess([{id: 1}]),
  ];
  const signOut = userActions.logoutSuccess();
  expect(reduceCatalog(...publicData, ...ownData, signOut)).toEqual(
    reduceCatalog(...publicData, signOut),
  );
  expect(reduceCatalog(...publicData, signOut).reviews[7]?.items).toEqual([review]);
});

test('the list of review photos keeps its reference after an unrelated change', () => {
  const state = reduce(actions.photosReviewsSuccess([{id: 1}], 7));
  const other = rootReducer(state, actions.setSearchQuery('кружка'));
  expect(selectPhotosReviews(other, 7)).toBe(selectPhotosReviews(state, 7));
});
