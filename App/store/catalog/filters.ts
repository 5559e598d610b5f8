import type {FilterPageRecord} from 'App/api/records/catalog';
import type {CatalogFilter, FilterValue} from 'App/api/records/filters';
import type {FilterSelection, ListSource} from 'App/api/records/itemList';
import type {CurrencyRecord} from 'App/api/records/user';
import {Constants} from 'App/config/Constants';
import {getSelectedCategories, transformFilters} from 'App/helpers/catalog/catalogFilters';
import {filterCondition} from 'App/helpers/catalog/selectedFilters';
import {withoutKeys} from 'App/helpers/collections';
import {getClearSlug} from 'App/helpers/navigation/links';
import {createActions} from 'App/store/actions';
import {changeList} from 'App/store/pagedList';
import {failQuery, finishQuery, type Query, retryQuery, startQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {orderBy} from 'es-toolkit/array/orderBy';
import {sumBy} from 'es-toolkit/math/sumBy';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omit} from 'es-toolkit/object/omit';
import {pickBy} from 'es-toolkit/object/pickBy';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {createSelector} from 'reselect';
import {type CatalogHandlers, type CatalogState, type Id, WISH_LIST} from './state';

type FiltersRequest = ListSource & {
  itemListID: string;
  selectedFilters?: FilterSelection | null;
  /** Contains everything that the response depends on. The filters reload when it changes. */
  queryKey: string;
};

type FilterPages = {top?: FilterPageRecord[]; bottom?: FilterPageRecord[]};

export const filterActions = createActions(
  {
    filtersRequest: (params: FiltersRequest) => ({params}),
    filtersSuccess: (fields: {
      data: CatalogFilter[] | undefined;
      itemListID: string;
      filterMeta?: {count?: number};
    }) => fields,
    filtersFailure: (itemListID: string) => ({itemListID}),
    /** Marks filters that failed to load as stale, so that the filter bar loads them again. */
    retryFilters: (itemListID: string) => ({itemListID}),
    /**
     * Adds filters to the draft. Replaces the draft instead if `rewriteFilter` is true or
     * `selectedFilters` is empty. Empty values are removed.
     */
    setFilter: (fields: {
      selectedFilters?: FilterSelection | null;
      itemListID: string;
      rewriteFilter?: boolean;
    }) => fields,
    /** Resets the draft to the applied filters. */
    setOriginalFilters: (itemListID: string) => ({itemListID}),
    /** Removes one applied filter, or all of them if `filterKey` is undefined. */
    clearFiltersItemList: (itemListID: string, filterKey?: string) => ({itemListID, filterKey}),
    filterPagesRequest: (fields: {categoryUrl: string; itemListID: string; categoryId?: Id}) =>
      fields,
    filterPagesSuccess: (fields: {data: FilterPages; itemListID: string; categoryUrl: string}) =>
      fields,
    clearFilterPages: (key: string) => ({key}),
    setFilterPage: (filterPage: Partial<FilterPageRecord>, itemListID: string) => ({
      filterPage,
      itemListID,
    }),
    /** Reloads the list with these filters. */
    applyFilters: (
      selectedFiltersItemList: FilterSelection | null | undefined,
      itemListID: string,
    ) => ({selectedFiltersItemList, itemListID}),
    convertPriceFilter: (currency: CurrencyRecord, oldCurrency: CurrencyRecord) => ({
      currency,
      oldCurrency,
    }),
  },
  {applyFilters: 'SET_SELECTED_FILTERS_ITEM_LIST'},
);

export const changeFilters = (
  filters: CatalogState['filters'],
  listId: string,
  change: (query: Query<CatalogFilter[]>) => Query<CatalogFilter[]>,
): CatalogState['filters'] => {
  const query = filters[listId] ?? {};
  const next = change(query);
  return next === query ? filters : {...filters, [listId]: next};
};

/** Whether a filter has a value, and therefore narrows the list. */
export const isFilterSet = (value: unknown) =>
  value !== undefined && value !== null && value !== '' && !(Array.isArray(value) && !value.length);

/**
 * Filter value as the server sends it. Some values have a `key` instead of an `id`, and
 * `selectable` in a nested object.
 */
type ServerFilterValue = FilterValue & {key?: Id; values?: {selectable?: boolean} | null};

const readValue = ({key, values, ...value}: ServerFilterValue): FilterValue => ({
  ...value,
  id: key ?? value.id,
  selectable: values?.selectable ?? value.selectable,
});

/**
 * Returns the categories that the server has selected. Returns undefined if the list doesn't leave
 * this choice to the server, or if filters have already been selected.
 */
const getPreferred = (state: CatalogState, listId: string, filters: CatalogFilter[]) => {
  const {source} = state.itemLists[listId] ?? {};
  if (!source?.isPreferredCategory || state.draftFilters[listId]) {
    return undefined;
  }
  return getSelectedCategories(filters);
};

/**
 * Stores the filters of a list. If the server has selected categories for the user (`preferred`),
 * also applies them.
 */
const storeFilters = (
  state: CatalogState,
  {data = [], itemListID, filterMeta}: ReturnType<typeof filterActions.filtersSuccess>,
): CatalogState => {
  if (state.filters[itemListID]?.pendingKey === undefined) {
    // Ignore the response, because the list was closed while its filters were loading.
    return state;
  }
  const filters = data.map(filter => ({
    ...filter,
    // Convert a range to an array, because the server may send a single object.
    values: [filter.values ?? []].flat().map(readValue),
  }));
  transformFilters(filters);
  const stored: CatalogState = {
    ...state,
    filters: changeFilters(state.filters, itemListID, query => finishQuery(query, filters)),
    filterMetas: {...state.filterMetas, [itemListID]: filterMeta},
  };
  const preferred = getPreferred(state, itemListID, filters);
  return preferred
    ? {
        ...applyChoice(stored, itemListID, preferred),
        itemLists: changeList(state.itemLists, itemListID, list => ({...list, preferred})),
      }
    : stored;
};

/**
 * Returns the filter pages to suggest: those from `top`, and the current page (`categoryUrl`) if
 * only `bottom` contains it.
 */
const getSuggestedPages = ({top = [], bottom = []}: FilterPages, categoryUrl?: string) => {
  if (top.some(({slug}) => slug === categoryUrl)) {
    return top;
  }
  const currentPage = bottom.find(({slug}) => getClearSlug(slug) === getClearSlug(categoryUrl));
  const isMissing = currentPage && !top.some(({id}) => id === currentPage.id);
  return isMissing ? [...top, currentPage] : top;
};

/**
 * Stores the filter pages: ready-made sets of filters that are suggested above the list. If none is
 * selected yet, selects the page whose filters are applied.
 */
const storeFilterPages = (
  state: CatalogState,
  {data, itemListID, categoryUrl}: ReturnType<typeof filterActions.filterPagesSuccess>,
): CatalogState => {
  const pages = getSuggestedPages(data, categoryUrl);
  const next = {...state, filterPages: {...state.filterPages, [itemListID]: pages}};
  const appliedFilters = state.appliedFilters[itemListID];
  if (!appliedFilters || state.filterPage[itemListID]) {
    return next;
  }
  const appliedPage = pages.findLast(({filters}) => isEqual(filters, appliedFilters));
  return appliedPage
    ? {...next, filterPage: {...state.filterPage, [itemListID]: appliedPage}}
    : next;
};

/** Marks an open end of a price range. */
const OPEN = -1;

/**
 * Converts a price range to another currency. Rounds outwards, so that no item drops out of the
 * range. An open end stays open. A slider's range has "_" between its ends.
 */
const convertPrice = (price: unknown, oldRate: number, rate: number) => {
  if (!Array.isArray(price) || !(oldRate > 0 && rate > 0)) {
    return price;
  }
  const convert = (end: unknown, round: (value: number) => number) =>
    Number(end) === OPEN ? OPEN : round((Number(end) * oldRate) / rate);
  const min = convert(price[0], Math.floor);
  const max = convert(price.at(-1), Math.ceil);
  return price.length > 2 ? [String(min), '_', String(max)] : [min, max];
};

/**
 * Whether a selection still contains all filters of a filter page. A filter page is a predefined
 * combination of filters.
 */
export const matchesFilterPage = (
  page: Partial<FilterPageRecord> | null | undefined,
  choice: FilterSelection | null | undefined,
) => Object.entries(page?.filters ?? {}).every(([key, value]) => isEqual(choice?.[key], value));

/**
 * Sets the applied filters. Also updates the draft, because the user's next changes start from it.
 */
const applyChoice = (
  state: CatalogState,
  itemListID: string,
  selection: FilterSelection | null | undefined,
): CatalogState => {
  const choice = selection && pickBy(selection, isFilterSet);
  return {
    ...state,
    draftFilters: {...state.draftFilters, [itemListID]: choice},
    appliedFilters: {...state.appliedFilters, [itemListID]: choice},
    filterPage: matchesFilterPage(state.filterPage[itemListID], choice)
      ? state.filterPage
      : {...state.filterPage, [itemListID]: null},
  };
};

export const filterHandlers: CatalogHandlers<typeof filterActions> = {
  FILTERS_REQUEST: (state, {params: {itemListID, queryKey}}) => ({
    ...state,
    filters: changeFilters(state.filters, itemListID, query => startQuery(query, queryKey)),
  }),
  FILTERS_SUCCESS: storeFilters,
  // Keep the loaded filters, so that the user can still undo a selection.
  FILTERS_FAILURE: (state, {itemListID}) => ({
    ...state,
    filters: changeFilters(state.filters, itemListID, failQuery),
  }),
  RETRY_FILTERS: (state, {itemListID}) => ({
    ...state,
    filters: changeFilters(state.filters, itemListID, retryQuery),
  }),
  SET_FILTER: (state, {selectedFilters, itemListID, rewriteFilter}) => {
    const isEmpty = Object.keys(selectedFilters ?? {}).length === 0;
    const previousFilters = isEmpty || rewriteFilter ? {} : state.draftFilters[itemListID];
    return {
      ...state,
      draftFilters: {
        ...state.draftFilters,
        [itemListID]: pickBy({...previousFilters, ...selectedFilters}, isFilterSet),
      },
    };
  },
  SET_ORIGINAL_FILTERS: (state, {itemListID}) => ({
    ...state,
    draftFilters: {
      ...state.draftFilters,
      [itemListID]: state.appliedFilters[itemListID],
    },
  }),
  CLEAR_FILTERS_ITEM_LIST: (state, {itemListID, filterKey}) =>
    applyChoice(
      state,
      itemListID,
      filterKey ? omit({...state.appliedFilters[itemListID]}, [filterKey]) : {},
    ),
  FILTER_PAGES_SUCCESS: storeFilterPages,
  CLEAR_FILTER_PAGES: (state, {key}) => ({
    ...state,
    filterPages: withoutKeys(state.filterPages, key),
    filterPage: withoutKeys(state.filterPage, key),
  }),
  SET_FILTER_PAGE: (state, {filterPage, itemListID}) => ({
    ...state,
    filterPage: {...state.filterPage, [itemListID]: filterPage},
  }),
  SET_SELECTED_FILTERS_ITEM_LIST: (state, {selectedFiltersItemList, itemListID}) =>
    applyChoice(state, itemListID, selectedFiltersItemList),
  CONVERT_PRICE_FILTER: (state, {currency, oldCurrency}) => {
    const convert = (choice: FilterSelection | null | undefined) =>
      choice?.price
        ? {
            ...choice,
            price: convertPrice(choice.price, Number(oldCurrency.rate), Number(currency.rate)),
          }
        : choice;
    return {
      ...state,
      draftFilters: mapValues(state.draftFilters, convert),
      appliedFilters: mapValues(state.appliedFilters, convert),
    };
  },
};

export const filterPageSelector = ({catalog}: RootState) => catalog.filterPage;
export const selectAppliedFilters = ({catalog}: RootState, itemListID: string): FilterSelection =>
  catalog.appliedFilters[itemListID] ?? Constants.object;
/**
 * Whether the list shows the server's default selection, because the user hasn't selected anything
 * else.
 */
export const selectHasDefaultFilters = ({catalog}: RootState, itemListID: string) => {
  const applied = catalog.appliedFilters[itemListID];
  return !applied || isEqual(applied, catalog.itemLists[itemListID]?.preferred);
};
export const selectDraftFilters = ({catalog}: RootState, itemListID: string): FilterSelection =>
  catalog.draftFilters[itemListID] ?? Constants.object;

/** The bar above the list loads these filters. */
export const selectFiltersQuery = (
  {catalog}: RootState,
  itemListID: string,
): Query<CatalogFilter[]> => catalog.filters[itemListID] ?? Constants.object;

const selectFilters = (state: RootState, itemListID: string): CatalogFilter[] =>
  selectFiltersQuery(state, itemListID).data ?? Constants.array;
export const selectOrderedFilters = createSelector(selectFilters, filters =>
  orderBy(filters, [({priority = 0}) => priority], ['desc']),
);

/** Derives the number of items that match a selection from the counts of the filters' values. */
const countItems = (filters: CatalogFilter[], {category, has_discount}: FilterSelection) => {
  const valuesOf = (key: string) => filters.find(filter => filter.key === key)?.values;
  const categories = valuesOf('category');
  if (category && categories) {
    return sumBy(
      categories.filter(({id = ''}) => filterCondition(category as Id[], id)),
      ({count = 0}) => count,
    );
  }
  // Without a category, return the number of discounted items if that filter is selected, otherwise
  // the number of items in stock.
  return valuesOf(has_discount ? 'has_discount' : 'has_stock')?.[0]?.count ?? 0;
};

/**
 * Number of items that match the draft. The response for the favourites may lack this number, so
 * the filters' own counts are used there.
 */
export const selectFilterItemsTotal = (state: RootState, itemListID: string): number => {
  const total = state.catalog.filterMetas?.[itemListID]?.count;
  if (total !== undefined) {
    return total;
  }
  const isWishList = itemListID.startsWith(WISH_LIST);
  return isWishList
    ? countItems(selectFilters(state, itemListID), selectDraftFilters(state, itemListID))
    : 0;
};

/**
 * Returns 1 if a filter page (a predefined combination of filters) is applied and the list offers
 * all of these filters, otherwise 0.
 */
export const filterCountSelector = (
  filters: CatalogFilter[] | null | undefined,
  pageFilters: FilterSelection | null | undefined,
): 0 | 1 => {
  const keys = Object.keys(pageFilters ?? {});
  return filters && keys.length > 0 && keys.every(key => filters.some(filter => filter.key === key))
    ? 1
    : 0;
};
