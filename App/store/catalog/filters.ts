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
  /** All that the answer depends on, in one text: the filters are asked for anew when it changes. */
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
    /** The bar above the list asks once more for filters that failed to load. */
    retryFilters: (itemListID: string) => ({itemListID}),
    /** Adds to what is being chosen; with `rewriteFilter` replaces it. Empty values are taken out. */
    setFilter: (fields: {
      selectedFilters?: FilterSelection | null;
      itemListID: string;
      rewriteFilter?: boolean;
    }) => fields,
    /** Takes back a choice that wasn't applied. */
    setOriginalFilters: (itemListID: string) => ({itemListID}),
    /** Takes filters off the list: one, or all. */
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
    /** Applies a choice: the list follows it. */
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

/** Changes the filters of one list. */
export const changeFilters = (
  filters: CatalogState['filters'],
  listId: string,
  change: (query: Query<CatalogFilter[]>) => Query<CatalogFilter[]>,
): CatalogState['filters'] => {
  const query = filters[listId] ?? {};
  const next = change(query);
  return next === query ? filters : {...filters, [listId]: next};
};

/** Whether a filter's value narrows the list. */
export const isFilterSet = (value: unknown) =>
  value !== undefined && value !== null && value !== '' && !(Array.isArray(value) && !value.length);

/** Some values have a `key` for their id, and say in a record of their own whether they can be chosen. */
type ServerFilterValue = FilterValue & {key?: Id; values?: {selectable?: boolean} | null};

const readValue = ({key, values, ...value}: ServerFilterValue): FilterValue => ({
  ...value,
  id: key ?? value.id,
  selectable: values?.selectable ?? value.selectable,
});

/** The categories that the server prefers, where the buyer has left the choice to it and isn't making one. */
const getPreferred = (state: CatalogState, listId: string, filters: CatalogFilter[]) => {
  const {source} = state.itemLists[listId] ?? {};
  if (!source?.isPreferredCategory || state.draftFilters[listId]) {
    return undefined;
  }
  return getSelectedCategories(filters);
};

const storeFilters = (
  state: CatalogState,
  {data = [], itemListID, filterMeta}: ReturnType<typeof filterActions.filtersSuccess>,
): CatalogState => {
  if (state.filters[itemListID]?.pendingKey === undefined) {
    // The list was closed meanwhile.
    return state;
  }
  const filters = data.map(filter => ({
    ...filter,
    // A range may come as it is, without a list around it.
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

const storeFilterPages = (
  state: CatalogState,
  {
    data: {top = [], bottom = []},
    itemListID,
    categoryUrl,
  }: ReturnType<typeof filterActions.filterPagesSuccess>,
): CatalogState => {
  const current =
    top.find(({slug}) => slug === categoryUrl) ??
    bottom.find(({slug}) => getClearSlug(slug) === getClearSlug(categoryUrl));
  const isListed = !current || top.some(({id}) => id === current.id);
  const pages = isListed ? top : [...top, current];
  const applied = state.appliedFilters[itemListID];
  const applicable = pages.findLast(({filters}) => isEqual(filters, applied));
  return {
    ...state,
    filterPages: {...state.filterPages, [itemListID]: pages},
    filterPage:
      applied && applicable && !state.filterPage[itemListID]
        ? {...state.filterPage, [itemListID]: applicable}
        : state.filterPage,
  };
};

/** An end of a price range that limits nothing. */
const OPEN = -1;

/** Rounds outwards, so that nothing falls out of the range. A slider's own range has "_" between its ends. */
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

/** A ready choice of filters no longer holds once any of its filters has changed. */
export const matchesFilterPage = (
  page: Partial<FilterPageRecord> | null | undefined,
  choice: FilterSelection | null | undefined,
) => Object.entries(page?.filters ?? {}).every(([key, value]) => isEqual(choice?.[key], value));

/** The draft follows, as what is chosen next starts from what the list shows. */
const applyChoice = (
  state: CatalogState,
  itemListID: string,
  given: FilterSelection | null | undefined,
): CatalogState => {
  const choice = given && pickBy(given, isFilterSet);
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
  // The filters on screen stay: what was chosen of them can still be taken back.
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
    const kept = isEmpty || rewriteFilter ? {} : state.draftFilters[itemListID];
    return {
      ...state,
      draftFilters: {
        ...state.draftFilters,
        [itemListID]: pickBy({...kept, ...selectedFilters}, isFilterSet),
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
/** Whether the list shows what the server thinks best: the buyer has chosen nothing else. */
export const selectHasDefaultFilters = ({catalog}: RootState, itemListID: string) => {
  const applied = catalog.appliedFilters[itemListID];
  return !applied || isEqual(applied, catalog.itemLists[itemListID]?.preferred);
};
export const selectDraftFilters = ({catalog}: RootState, itemListID: string): FilterSelection =>
  catalog.draftFilters[itemListID] ?? Constants.object;

/** The filters, and whether they are still loading: the bar above the list asks for them. */
export const selectFiltersQuery = (
  {catalog}: RootState,
  itemListID: string,
): Query<CatalogFilter[]> => catalog.filters[itemListID] ?? Constants.object;

const selectFilters = (state: RootState, itemListID: string): CatalogFilter[] =>
  selectFiltersQuery(state, itemListID).data ?? Constants.array;
export const selectOrderedFilters = createSelector(selectFilters, filters =>
  orderBy(filters, [({priority = 0}) => priority], ['desc']),
);

/** How many items the choice leaves. Where a wish list's answer doesn't say so, its filters count them. */
export const selectFilterItemsTotal = (state: RootState, itemListID: string): number => {
  const total = state.catalog.filterMetas?.[itemListID]?.count;
  if (total !== undefined || !itemListID.startsWith(WISH_LIST)) {
    return total ?? 0;
  }
  const filters = selectFilters(state, itemListID);
  const {category, has_discount} = selectDraftFilters(state, itemListID);
  const valuesOf = (key: string) => filters.find(filter => filter.key === key)?.values;
  const categories = valuesOf('category');
  if (category && categories) {
    return sumBy(
      categories.filter(({id = ''}) => filterCondition(category as Id[], id)),
      ({count = 0}) => count,
    );
  }
  return valuesOf(has_discount ? 'has_discount' : 'has_stock')?.[0]?.count ?? 0;
};

/** 1 when a ready choice is in force and the list knows all its filters; then the filter button has its dot. */
export const filterCountSelector = (
  filters: CatalogFilter[] | null | undefined,
  pageFilters: FilterSelection | null | undefined,
): 0 | 1 => {
  const keys = Object.keys(pageFilters ?? {});
  return filters && keys.length > 0 && keys.every(key => filters.some(filter => filter.key === key))
    ? 1
    : 0;
};
