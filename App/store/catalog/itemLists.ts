import type {Item} from 'App/api/records/item';
import type {
  BadgeDescriptor,
  ItemListAnswer,
  ItemListRequestParams,
} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutKeys} from 'App/helpers/collections';
import type {FieldErrors} from 'App/helpers/errors';
import {formatNumber} from 'App/helpers/text/numbers';
import {setSubtitle} from 'App/helpers/text/plurals';
import {keyBy} from 'es-toolkit/array/keyBy';
import {sample} from 'es-toolkit/array/sample';
import {createSelector} from 'reselect';
import {createActions} from '../actions';
import type {RootState} from '../rootReducer';
import {chooseSort} from './sorts';
import type {CatalogHandlers, CatalogState, Id} from './state';

export type ItemListRequest = ItemListRequestParams & {
  itemListID: string;
  /** Whose choice `sort` is: one of the constants' `sortType`. */
  sortType?: string;
  /** Show the list empty until the answer comes. */
  refreshItemList?: boolean;
  /** In the background: `onSuccess` goes on with what was found. */
  isLink?: boolean;
  onSuccess?: () => void;
  /** The category was chosen among the chips. */
  isChips?: boolean;
};

export const itemListActions = createActions({
  itemListRequest: (params: ItemListRequest) => ({params}),
  // The banner is drawn here: a reducer must not throw dice.
  itemListSuccess: (data: ItemListAnswer, itemListID: string) => ({
    data,
    itemListID,
    banner: sample(data.banners ?? []),
  }),
  itemListFailure: (error: FieldErrors) => ({error}),
  clearItemList: (itemListID: string) => ({itemListID}),
  changeSuggestQuery: (q: string | null) => ({q}),
  clearCategoryChips: () => undefined,
  itemsByIdsRequest: (itemIds: Id | Id[], listId?: string) => ({itemIds, listId}),
  itemsByIdsSuccess: (data: Item[], listId: string) => ({data, listId}),
  itemsByIdsFailure: () => undefined,
  personalRecommendationsRequest: () => undefined,
  personalRecommendationsSuccess: (data: Item[]) => ({data}),
  personalRecommendationsFailure: () => undefined,
  setTypeBadges: (typeBadges: Record<string, BadgeDescriptor>) => ({typeBadges}),
});

/** Lists of search results are told by the name of their route. */
export const isSearchList = (itemListID: string) => itemListID.includes('Search');

/** How badges look, by their type. */
export const toTypeBadges = (badges: BadgeDescriptor[] = []) =>
  keyBy(badges, ({type}) => type ?? '');

export const addBadges = (
  typeBadges: CatalogState['typeBadges'],
  badges: BadgeDescriptor[] | undefined,
) => (badges?.length ? {...typeBadges, ...toTypeBadges(badges)} : typeBadges);

const storePage = (
  state: CatalogState,
  {data, itemListID, banner}: ReturnType<typeof itemListActions.itemListSuccess>,
): CatalogState => {
  const {items = [], meta: {badges, ...meta} = {}, suggest = {q: null}, categoryChips} = data;
  const isFirstPage = meta.currentPage === 1;
  const isSearch = isSearchList(itemListID);
  const shownBanner = state.searchBanners[itemListID];
  const isNewBanner = !shownBanner || (isFirstPage && shownBanner.id !== banner?.id);
  return {
    ...state,
    itemLists: {
      ...state.itemLists,
      [itemListID]: isFirstPage ? items : appendNew(state.itemLists[itemListID], items),
    },
    metas: {...state.metas, [itemListID]: meta},
    typeBadges: addBadges(state.typeBadges, badges),
    searchBanners:
      isSearch && banner && isNewBanner
        ? {...state.searchBanners, [itemListID]: banner}
        : state.searchBanners,
    categoryChips: isSearch ? categoryChips : state.categoryChips,
    suggest,
    fetchingItemList: false,
    error: null,
  };
};

export const itemListHandlers: CatalogHandlers<typeof itemListActions> = {
  ITEM_LIST_REQUEST: (state, {params}) => ({
    ...state,
    fetchingItemList: !params.isLink,
    sorts: chooseSort(state.sorts, params.sortType, params.sort),
    selectedFilters: {...state.selectedFilters, [params.itemListID]: params.selectedFilters},
    categoryId: params.categoryId,
    error: null,
    itemLists: params.refreshItemList
      ? withoutKeys(state.itemLists, params.itemListID)
      : state.itemLists,
  }),
  ITEM_LIST_SUCCESS: (state, action) =>
    action.data.redirectTo
      ? {...state, fetchingItemList: false, error: null}
      : storePage(state, action),
  ITEM_LIST_FAILURE: (state, {error}) => ({...state, fetchingItemList: false, error}),
  CLEAR_ITEM_LIST: (state, {itemListID}) => ({
    ...state,
    itemLists: withoutKeys(state.itemLists, itemListID),
    metas: withoutKeys(state.metas, itemListID),
    filters: withoutKeys(state.filters, itemListID),
    selectedFilters: withoutKeys(state.selectedFilters, itemListID),
    selectedFiltersItemList: withoutKeys(state.selectedFiltersItemList, itemListID),
    filterMetas: state.filterMetas && withoutKeys(state.filterMetas, itemListID),
    searchBanners: withoutKeys(state.searchBanners, itemListID),
  }),
  CHANGE_SUGGEST_QUERY: (state, {q}) => ({...state, suggest: {q}}),
  CLEAR_CATEGORY_CHIPS: state => ({...state, categoryChips: Constants.array}),
  ITEMS_BY_IDS_REQUEST: state => ({...state, fetchingItemList: true}),
  ITEMS_BY_IDS_SUCCESS: (state, {data, listId}) => ({
    ...state,
    itemLists: {...state.itemLists, [listId]: [...(state.itemLists[listId] ?? []), ...data]},
    fetchingItemList: false,
  }),
  ITEMS_BY_IDS_FAILURE: state => ({...state, fetchingItemList: false}),
  PERSONAL_RECOMMENDATIONS_REQUEST: state => ({...state, fetchingPersonalRecommendations: true}),
  PERSONAL_RECOMMENDATIONS_SUCCESS: (state, {data}) => ({
    ...state,
    fetchingPersonalRecommendations: false,
    personalRecommendations: data,
  }),
  PERSONAL_RECOMMENDATIONS_FAILURE: state => ({
    ...state,
    fetchingPersonalRecommendations: false,
    error: true,
  }),
  SET_TYPE_BADGES: (state, {typeBadges}) => ({
    ...state,
    typeBadges: {...state.typeBadges, ...typeBadges},
  }),
};

export const itemListSelector = ({catalog}: RootState, itemListID: string) =>
  catalog.itemLists[itemListID];
export const metaSelector = ({catalog}: RootState, itemListID: string) => catalog.metas[itemListID];
export const isEmptyItemListSelector = (state: RootState, itemListID: string) =>
  !itemListSelector(state, itemListID)?.length;
export const selectItemInItemLists = (state: RootState, itemListID: string, itemId: Id) =>
  itemListSelector(state, itemListID)?.find(({id}) => id === itemId);

const {value: MAX_COUNT, newText: MAX_COUNT_TEXT} = Constants.maxLengthItemsSubtitle;

/** Null for an empty list. */
export const getCountItems = (state: RootState, itemListID: string) => {
  const count = metaSelector(state, itemListID)?.totalCount;
  if (!count) return null;
  return count === MAX_COUNT ? MAX_COUNT_TEXT : formatNumber(count, true);
};
export const getCountItemsSearch = (
  state: RootState,
  fallbackCount: number | undefined,
  itemListID: string,
) =>
  setSubtitle({emptyText: '0 товаров'}, metaSelector(state, itemListID)?.totalCount, fallbackCount);

const selectPersonalRecommendations = ({catalog}: RootState) => catalog.personalRecommendations;
export const getPersonalRecommendationsIds = createSelector(selectPersonalRecommendations, items =>
  (items ?? []).map(({id}) => id).join(','),
);
/** The cart's recommendations are the personal ones. */
export const selectRelatedItems = (state: RootState, recommendationTypeId?: number) =>
  recommendationTypeId === Constants.recommendationTypes._cart.id
    ? selectPersonalRecommendations(state)
    : null;
