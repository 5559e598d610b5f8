import type {Problem} from 'App/api/ApiResponse';
import type {Item} from 'App/api/records/item';
import type {
  BadgeDescriptor,
  BadgeDescriptors,
  ItemListRequestParams,
  ItemListResponse,
  ListSource,
} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {withoutIds, withoutKeys} from 'App/helpers/collections';
import type {FieldErrors} from 'App/helpers/server/errors';
import {formatNumber} from 'App/helpers/text/numbers';
import {setSubtitle} from 'App/helpers/text/plurals';
import {createActions} from 'App/store/actions';
import {
  changeEntries,
  changeList,
  failPage,
  markStale,
  requestPage,
  storePage,
} from 'App/store/pagedList';
import {failQuery, finishQuery, retryQuery, startQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {keyBy} from 'es-toolkit/array/keyBy';
import {sample} from 'es-toolkit/array/sample';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omit} from 'es-toolkit/object/omit';
import {createSelector} from 'reselect';
import {changeFilters} from './filters';
import type {CatalogHandlers, CatalogState, Id, PagedItems} from './state';

export type ItemListRequest = ItemListRequestParams & {
  itemListID: string;
  /** Contains everything that the response depends on. The list reloads when it changes. */
  queryKey: string;
  onSuccess?: () => void;
};

type Failure = {errors: FieldErrors; problem?: Problem};

export const itemListActions = createActions({
  itemListRequest: (params: ItemListRequest) => ({params}),
  // Select the random banner here, because a reducer must be pure.
  itemListSuccess: (data: ItemListResponse, itemListID: string) => ({
    data,
    itemListID,
    banner: sample(data.banners ?? []),
  }),
  itemListFailure: (error: Failure, itemListID: string) => ({error, itemListID}),
  clearItemList: (itemListID: string) => ({itemListID}),
  /**
   * Removes items that the server has removed from a list. They also disappear from searches and
   * collections within this list.
   */
  removeFromItemList: (itemListID: string, itemIds: number[]) => ({itemListID, itemIds}),
  itemsByIdsRequest: (itemIds: Id | Id[], listId?: string) => ({itemIds, listId}),
  itemsByIdsSuccess: (data: Item[], listId: string) => ({data, listId}),
  personalRecommendationsRequest: (queryKey: string) => ({queryKey}),
  personalRecommendationsSuccess: (data: Item[]) => ({data}),
  personalRecommendationsFailure: () => undefined,
  setTypeBadges: (typeBadges: Record<string, BadgeDescriptor>) => ({typeBadges}),
});

/** Whether a list contains search results. Its id then includes the name of a search route. */
export const isSearchList = (itemListID: string) => itemListID.includes('Search');

/** Every search query has its own list. */
export const toSearchListId = (routeKey = '', q = '') => `${routeKey} ${q}`;

/** Returns the appearance of badges by type. Some responses contain a list instead. */
export const toTypeBadges = (badges: BadgeDescriptors = {}): Record<string, BadgeDescriptor> =>
  Array.isArray(badges) ? keyBy(badges, ({type}) => type ?? '') : badges;

const addBadges = (typeBadges: CatalogState['typeBadges'], badges: BadgeDescriptors | undefined) =>
  badges ? {...typeBadges, ...toTypeBadges(badges)} : typeBadges;

/**
 * Returns the parameters that all requests for a list share, whatever its page, sort order and
 * filters.
 */
const toSource = (params: ItemListRequest): ListSource =>
  omit(params, [
    'itemListID',
    'page',
    'perPage',
    'sort',
    'selectedFilters',
    'prioritySids',
    'queryKey',
    'onSuccess',
    'isChips',
  ]);

const changeItemList = (
  state: CatalogState,
  itemListID: string,
  change: (list: PagedItems) => PagedItems,
): CatalogState => ({...state, itemLists: changeList(state.itemLists, itemListID, change)});

/** Returns the content above the list. Only the first page changes it. */
const toHead = (
  list: PagedItems,
  {data, itemListID, banner}: ReturnType<typeof itemListActions.itemListSuccess>,
): Partial<PagedItems> => ({
  suggest: data.suggest,
  ...(isSearchList(itemListID) && {
    // Keep the old object if the banner is the same, so that the banner doesn't re-render.
    banner: list.banner?.id === banner?.id ? list.banner : banner,
    categoryChips: data.categoryChips ?? undefined,
  }),
});

export const itemListHandlers: CatalogHandlers<typeof itemListActions> = {
  // Keep the visible items until the new ones arrive.
  ITEM_LIST_REQUEST: (state, {params}) => {
    const {itemListID, categoryId} = params;
    const next = changeItemList(state, itemListID, list => ({
      ...requestPage(list, params),
      source: toSource(params),
    }));
    const isPull = next.itemLists[itemListID]?.pending?.isPullToRefresh;
    return {
      ...next,
      categoryId,
      // Reload filters that failed to load. After a pull-to-refresh, reload all filters.
      filters: changeFilters(
        state.filters,
        itemListID,
        isPull ? query => markStale(retryQuery(query)) : retryQuery,
      ),
    };
  },
  // Ignore the response if the list was closed in the meantime.
  ITEM_LIST_SUCCESS: (state, action) => {
    const {data, itemListID} = action;
    const {pending} = state.itemLists[itemListID] ?? {};
    if (!pending) {
      return state;
    }
    if (data.redirectTo) {
      return changeItemList(state, itemListID, list => ({
        ...list,
        pending: undefined,
        loadedKey: pending.key,
        redirectTo: data.redirectTo,
      }));
    }
    const {badges, ...meta} = data.meta ?? {};
    return {
      ...changeItemList(state, itemListID, list => ({
        ...storePage(list, {items: data.items, meta}),
        redirectTo: undefined,
        ...(pending.page === 1 && toHead(list, action)),
      })),
      typeBadges: addBadges(state.typeBadges, badges),
    };
  },
  ITEM_LIST_FAILURE: (state, {error, itemListID}) =>
    changeItemList(state, itemListID, list => failPage(list, error)),
  CLEAR_ITEM_LIST: (state, {itemListID}) => ({
    ...state,
    itemLists: withoutKeys(state.itemLists, itemListID),
    filters: withoutKeys(state.filters, itemListID),
    draftFilters: withoutKeys(state.draftFilters, itemListID),
    appliedFilters: withoutKeys(state.appliedFilters, itemListID),
    filterMetas: state.filterMetas && withoutKeys(state.filterMetas, itemListID),
  }),
  REMOVE_FROM_ITEM_LIST: (state, {itemListID, itemIds}) => ({
    ...state,
    itemLists: mapValues(state.itemLists, (list, key) => {
      const isAffected = key === itemListID || key.startsWith(`${itemListID}-`);
      const rest = isAffected ? changeEntries(list, items => withoutIds(items, ...itemIds)) : list;
      const removedCount = (list.items?.length ?? 0) - (rest.items?.length ?? 0);
      const totalCount = Math.max(0, (list.meta?.totalCount ?? 0) - removedCount);
      return removedCount ? {...rest, meta: {...list.meta, totalCount}} : rest;
    }),
  }),
  ITEMS_BY_IDS_SUCCESS: (state, {data, listId}) =>
    changeItemList(state, listId, list => ({...list, items: [...(list.items ?? []), ...data]})),
  PERSONAL_RECOMMENDATIONS_REQUEST: (state, {queryKey}) => ({
    ...state,
    personalRecommendations: startQuery(state.personalRecommendations, queryKey),
  }),
  PERSONAL_RECOMMENDATIONS_SUCCESS: (state, {data}) => ({
    ...state,
    personalRecommendations: finishQuery(state.personalRecommendations, data),
  }),
  PERSONAL_RECOMMENDATIONS_FAILURE: state => ({
    ...state,
    personalRecommendations: failQuery(state.personalRecommendations),
  }),
  SET_TYPE_BADGES: (state, {typeBadges}) => ({
    ...state,
    typeBadges: {...state.typeBadges, ...typeBadges},
  }),
};

export const selectPagedItems = ({catalog}: RootState, itemListID: string): PagedItems =>
  catalog.itemLists[itemListID] ?? Constants.object;
/**
 * Whether a list is open. Check this even if the list was just closed: some lists, such as
 * comparisons, have the same id when they open again.
 */
export const selectIsListOpen = ({catalog}: RootState, itemListID: string) =>
  itemListID in catalog.itemLists;
export const itemListSelector = (state: RootState, itemListID: string) =>
  selectPagedItems(state, itemListID).items;
export const metaSelector = (state: RootState, itemListID: string) =>
  selectPagedItems(state, itemListID).meta;
export const isEmptyItemListSelector = (state: RootState, itemListID: string) =>
  !itemListSelector(state, itemListID)?.length;
export const selectItemInItemLists = (state: RootState, itemListID: string, itemId: Id) =>
  itemListSelector(state, itemListID)?.find(({id}) => id === itemId);

const {value: MAX_COUNT, newText: MAX_COUNT_TEXT} = Constants.maxLengthItemsSubtitle;

/** Returns null for a list that is empty or hasn't loaded. */
export const getCountItems = (state: RootState, itemListID: string) => {
  const count = metaSelector(state, itemListID)?.totalCount;
  if (!count) {
    return null;
  }
  return count === MAX_COUNT ? MAX_COUNT_TEXT : formatNumber(count, true);
};
export const getCountItemsSearch = (state: RootState, itemListID: string, fallbackCount?: number) =>
  setSubtitle({emptyText: '0 товаров'}, metaSelector(state, itemListID)?.totalCount, fallbackCount);

const selectPersonalRecommendations = ({catalog}: RootState) =>
  catalog.personalRecommendations.data;
export const getPersonalRecommendationsIds = createSelector(selectPersonalRecommendations, items =>
  (items ?? []).map(({id}) => id).join(','),
);
/** Returns the user's personal recommendations for the cart, and undefined for other types. */
export const selectRelatedItems = (state: RootState, recommendationTypeId?: number) =>
  recommendationTypeId === Constants.recommendationTypes._cart.id
    ? selectPersonalRecommendations(state)
    : undefined;
