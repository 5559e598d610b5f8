import type {Problem} from 'App/api/ApiResponse';
import type {Item} from 'App/api/records/item';
import type {
  BadgeDescriptor,
  ItemListAnswer,
  ItemListRequestParams,
  ListSource,
} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutIds, withoutKeys} from 'App/helpers/collections';
import type {FieldErrors} from 'App/helpers/server/errors';
import {formatNumber} from 'App/helpers/text/numbers';
import {setSubtitle} from 'App/helpers/text/plurals';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {keyBy} from 'es-toolkit/array/keyBy';
import {sample} from 'es-toolkit/array/sample';
import {mapValues} from 'es-toolkit/object/mapValues';
import {omit} from 'es-toolkit/object/omit';
import {pick} from 'es-toolkit/object/pick';
import {createSelector} from 'reselect';
import type {CatalogHandlers, CatalogState, Id, ListState} from './state';

export type ItemListRequest = ItemListRequestParams & {
  itemListID: string;
  /** All that the answer depends on, in one text: the list is asked for anew when it changes. */
  question?: string;
  /** Called once the page has arrived. */
  onSuccess?: () => void;
};

type Failure = {errors: FieldErrors; problem?: Problem};

export const itemListActions = createActions({
  itemListRequest: (params: ItemListRequest) => ({params}),
  // The banner is drawn here: a reducer must not throw dice.
  itemListSuccess: (data: ItemListAnswer, itemListID: string) => ({
    data,
    itemListID,
    banner: sample(data.banners ?? []),
  }),
  itemListFailure: (error: Failure, itemListID: string) => ({error, itemListID}),
  clearItemList: (itemListID: string) => ({itemListID}),
  /** The server lists them no more; they leave what was found among the list's items too. */
  removeFromItemList: (itemListID: string, itemIds: number[]) => ({itemListID, itemIds}),
  changeSuggestQuery: (q: string | null, itemListID: string) => ({q, itemListID}),
  clearCategoryChips: (itemListID: string) => ({itemListID}),
  itemsByIdsRequest: (itemIds: Id | Id[], listId?: string) => ({itemIds, listId}),
  itemsByIdsSuccess: (data: Item[], listId: string) => ({data, listId}),
  personalRecommendationsRequest: () => undefined,
  personalRecommendationsSuccess: (data: Item[]) => ({data}),
  personalRecommendationsFailure: () => undefined,
  setTypeBadges: (typeBadges: Record<string, BadgeDescriptor>) => ({typeBadges}),
});

/** Lists of search results are told by the name of their route. */
export const isSearchList = (itemListID: string) => itemListID.includes('Search');

/** Each query has a list of its own. */
export const toSearchListId = (routeKey = '', q = '') => `${routeKey} ${q}`;

/** How badges look, by their type. */
export const toTypeBadges = (badges: BadgeDescriptor[] = []) =>
  keyBy(badges, ({type}) => type ?? '');

export const addBadges = (
  typeBadges: CatalogState['typeBadges'],
  badges: BadgeDescriptor[] | undefined,
) => (badges?.length ? {...typeBadges, ...toTypeBadges(badges)} : typeBadges);

const toSource = (params: ItemListRequest): ListSource =>
  omit(params, [
    'itemListID',
    'page',
    'perPage',
    'sort',
    'selectedFilters',
    'prioritySids',
    'question',
    'onSuccess',
    'isChips',
  ]);

const changeListState = (
  state: CatalogState,
  itemListID: string,
  change: Partial<ListState>,
): CatalogState => ({
  ...state,
  listStates: {...state.listStates, [itemListID]: {...state.listStates[itemListID], ...change}},
});

const storePage = (
  state: CatalogState,
  {data, itemListID, banner}: ReturnType<typeof itemListActions.itemListSuccess>,
  {page, question}: {page: number; question: string},
): CatalogState => {
  const {badges, ...meta} = data.meta ?? {};
  const items = data.items ?? [];
  const isFirstPage = page === 1;
  const shown = state.listStates[itemListID];
  const loaded = changeListState(state, itemListID, {
    asked: undefined,
    answered: question,
    // Later pages change nothing of what stands above the list.
    ...(isFirstPage && {
      suggest: data.suggest,
      ...(isSearchList(itemListID) && {
        banner: shown?.banner?.id === banner?.id ? shown?.banner : banner,
        categoryChips: data.categoryChips ?? undefined,
      }),
    }),
  });
  return {
    ...loaded,
    itemLists: {
      ...state.itemLists,
      [itemListID]: isFirstPage ? items : appendNew(state.itemLists[itemListID], items),
    },
    metas: {...state.metas, [itemListID]: {currentPage: page, ...meta}},
    typeBadges: addBadges(state.typeBadges, badges),
  };
};

export const itemListHandlers: CatalogHandlers<typeof itemListActions> = {
  // The items on screen stay until others take their place.
  ITEM_LIST_REQUEST: (state, {params}) => ({
    ...changeListState(state, params.itemListID, {
      source: toSource(params),
      asked: {question: params.question ?? '', page: params.page ?? 1},
      failure: undefined,
    }),
    categoryId: params.categoryId,
    // Filters that didn't come are asked for again with the list.
    filterStates: state.filterStates[params.itemListID]?.hasFailed
      ? withoutKeys(state.filterStates, params.itemListID)
      : state.filterStates,
  }),
  // Nobody waits any more for the answer of a list that was closed.
  ITEM_LIST_SUCCESS: (state, action) => {
    const asked = state.listStates[action.itemListID]?.asked;
    if (!asked) {
      return state;
    }
    return action.data.redirectTo
      ? changeListState(state, action.itemListID, {asked: undefined, answered: asked.question})
      : storePage(state, action, asked);
  },
  ITEM_LIST_FAILURE: (state, {error, itemListID}) => {
    const asked = state.listStates[itemListID]?.asked;
    return asked
      ? changeListState(state, itemListID, {
          asked: undefined,
          failure: {page: asked.page, ...error},
        })
      : state;
  },
  CLEAR_ITEM_LIST: (state, {itemListID}) => ({
    ...state,
    itemLists: withoutKeys(state.itemLists, itemListID),
    metas: withoutKeys(state.metas, itemListID),
    listStates: withoutKeys(state.listStates, itemListID),
    filters: withoutKeys(state.filters, itemListID),
    filterStates: withoutKeys(state.filterStates, itemListID),
    selectedFilters: withoutKeys(state.selectedFilters, itemListID),
    selectedFiltersItemList: withoutKeys(state.selectedFiltersItemList, itemListID),
    filterMetas: state.filterMetas && withoutKeys(state.filterMetas, itemListID),
  }),
  REMOVE_FROM_ITEM_LIST: (state, {itemListID, itemIds}) => {
    const keys = Object.keys(state.itemLists).filter(
      key => key === itemListID || key.startsWith(`${itemListID}-`),
    );
    const lists = pick(state.itemLists, keys);
    const left = mapValues(lists, list => withoutIds(list, ...itemIds));
    return {
      ...state,
      itemLists: {...state.itemLists, ...left},
      metas: mapValues(state.metas, (meta, key) => {
        const gone = (lists[key]?.length ?? 0) - (left[key]?.length ?? 0);
        return gone ? {...meta, totalCount: Math.max(0, (meta?.totalCount ?? 0) - gone)} : meta;
      }),
    };
  },
  CHANGE_SUGGEST_QUERY: (state, {q, itemListID}) =>
    changeListState(state, itemListID, {suggest: {q}}),
  CLEAR_CATEGORY_CHIPS: (state, {itemListID}) =>
    changeListState(state, itemListID, {categoryChips: undefined}),
  ITEMS_BY_IDS_SUCCESS: (state, {data, listId}) => ({
    ...state,
    itemLists: {...state.itemLists, [listId]: [...(state.itemLists[listId] ?? []), ...data]},
  }),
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
export const listStateSelector = ({catalog}: RootState, itemListID: string): ListState =>
  catalog.listStates[itemListID] ?? Constants.object;
export const isListFetchingSelector = (state: RootState, itemListID: string) =>
  !!listStateSelector(state, itemListID).asked;
export const isEmptyItemListSelector = (state: RootState, itemListID: string) =>
  !itemListSelector(state, itemListID)?.length;
export const selectItemInItemLists = (state: RootState, itemListID: string, itemId: Id) =>
  itemListSelector(state, itemListID)?.find(({id}) => id === itemId);

const {value: MAX_COUNT, newText: MAX_COUNT_TEXT} = Constants.maxLengthItemsSubtitle;

/** Null for an empty list. */
export const getCountItems = (state: RootState, itemListID: string) => {
  const count = metaSelector(state, itemListID)?.totalCount;
  if (!count) {
    return null;
  }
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
