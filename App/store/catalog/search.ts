import type {Item} from 'App/api/records/item';
import type {BadgeDescriptor, ItemListMeta} from 'App/api/records/itemList';
import type {SearchHintsData, SearchRecommendation} from 'App/api/records/search';
import {Constants} from 'App/config/Constants';
import {withoutKeys} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {keyBy} from 'es-toolkit/array/keyBy';
import {addBadges} from './itemLists';
import {type CatalogHandlers, type CatalogState, INITIAL_STATE, type SearchPhoto} from './state';

const {search: PHOTO_LIST} = Constants.cameraTypes;

export const searchActions = createActions({
  clearHint: () => undefined,
  clearBarcodeItems: () => undefined,
  setSearchQuery: (q: string | null) => ({q}),
  searchHintsRequest: (q: string) => ({q}),
  searchHintsSuccess: (data: SearchHintsData) => ({data}),
  searchHintsFailure: () => undefined,
  searchByBarcodeRequest: (barcode: string, page?: number) => ({barcode, page}),
  searchByBarcodeSuccess: (data: Item[], meta: ItemListMeta) => ({data, meta}),
  /** `error`: there is no such item. */
  searchByBarcodeFailure: (error?: boolean) => ({error}),
  searchByBarcodeReset: () => undefined,
  setOldQuery: (q: string | null) => ({q}),
  /** With `shift` leaves the newest query instead. */
  setQueryHistory: (q: string, shift?: boolean) => ({q, shift}),
  cleanQueryHistory: () => undefined,
  sendSearchPhotoRequest: (fields: {
    searchPhoto: SearchPhoto;
    originalSearchPhoto?: SearchPhoto | null;
    onProgress?: (event: {loaded: number; total?: number}) => void;
  }) => fields,
  sendSearchPhotoSuccess: (searchPhotoIds: number[]) => ({searchPhotoIds}),
  sendSearchPhotoFailure: () => undefined,
  getItemsFromPhotoRequest: (fields: {
    searchPhotoIds: number[];
    totalCount: number;
    page: number;
  }) => fields,
  /** `typeSort` names the field that the found ids stand for. */
  getItemsFromPhotoSuccess: (fields: {
    data: Item[];
    typeSort: 'id' | 'sid';
    meta: ItemListMeta & {badges?: BadgeDescriptor[]};
  }) => fields,
  getItemsFromPhotoFailure: () => undefined,
  resetOriginalSearchPhoto: () => undefined,
  searchRecommendationsRequest: (isEmptyHistory: boolean, listId?: string) => ({
    isEmptyHistory,
    listId,
  }),
  searchRecommendationsSuccess: (data: SearchRecommendation[]) => ({data}),
  searchRecommendationsFailure: () => undefined,
  getEmptySearchRecommendationsRequest: (listId?: string) => ({listId}),
  getEmptySearchRecommendationsSuccess: (data: {items?: Item[]}) => ({data}),
  getEmptySearchRecommendationsFailure: () => undefined,
  clearEmptySearchRecommendations: () => undefined,
});

/** Keeps the order in which the search found the items, whichever page came first. */
const storePhotoItems = (
  state: CatalogState,
  {
    data,
    typeSort,
    meta: {badges, ...meta},
  }: ReturnType<typeof searchActions.getItemsFromPhotoSuccess>,
): CatalogState => {
  const loaded = keyBy(
    [...(state.itemLists[PHOTO_LIST] ?? []), ...data],
    item => item[typeSort] ?? '',
  );
  return {
    ...state,
    itemLists: {
      ...state.itemLists,
      [PHOTO_LIST]: state.searchItems.ids.flatMap(id => loaded[id] ?? []),
    },
    typeBadges: addBadges(state.typeBadges, badges),
    searchItems: {...state.searchItems, meta},
    fetchingSearchPhoto: false,
    error: null,
  };
};

const failPhotoSearch = (state: CatalogState): CatalogState => ({
  ...state,
  fetchingSearchPhoto: false,
  error: true,
});

export const searchHandlers: CatalogHandlers<typeof searchActions> = {
  CLEAR_HINT: state => ({...state, searchHint: null}),
  CLEAR_BARCODE_ITEMS: state => ({
    ...state,
    metas: withoutKeys(state.metas, PHOTO_LIST),
    barcodeItems: undefined,
  }),
  SET_SEARCH_QUERY: (state, {q}) => ({...state, q}),
  SEARCH_HINTS_REQUEST: (state, {q}) => ({...state, q, fetchingHints: true}),
  // The user may have emptied the field meanwhile.
  SEARCH_HINTS_SUCCESS: (state, {data}) => ({
    ...state,
    fetchingHints: false,
    searchHint: (state.q ?? '').length >= Constants.minSearchLength ? data : null,
  }),
  SEARCH_HINTS_FAILURE: state => ({...state, fetchingHints: false, error: true}),
  SEARCH_BY_BARCODE_REQUEST: state => ({
    ...state,
    fetchingSearch: true,
    isBarcodeSearch: false,
    barcodeNotFound: false,
  }),
  SEARCH_BY_BARCODE_SUCCESS: (state, {data, meta}) => ({
    ...state,
    fetchingSearch: false,
    error: null,
    barcodeItems: [...(state.barcodeItems ?? []), ...data],
    isBarcodeSearch: true,
    metas: {...state.metas, [PHOTO_LIST]: meta},
    searchItems: INITIAL_STATE.searchItems,
  }),
  SEARCH_BY_BARCODE_FAILURE: state => ({
    ...state,
    fetchingSearch: false,
    error: true,
    barcodeNotFound: true,
  }),
  SEARCH_BY_BARCODE_RESET: state => ({...state, isBarcodeSearch: false}),
  SET_OLD_QUERY: (state, {q}) => ({...state, oldQuery: q}),
  SET_QUERY_HISTORY: (state, {q, shift}) => ({
    ...state,
    queryHistory: shift ? state.queryHistory.slice(1) : [q, ...state.queryHistory],
  }),
  CLEAN_QUERY_HISTORY: state => ({...state, queryHistory: INITIAL_STATE.queryHistory}),
  SEND_SEARCH_PHOTO_REQUEST: (state, {searchPhoto, originalSearchPhoto}) => ({
    ...state,
    fetchingSearchPhoto: true,
    searchItems: {...state.searchItems, photo: searchPhoto, url: null},
    originalSearchPhoto,
    error: null,
  }),
  SEND_SEARCH_PHOTO_SUCCESS: (state, {searchPhotoIds}) => ({
    ...state,
    fetchingSearchPhoto: false,
    error: null,
    searchItems: {...state.searchItems, ids: searchPhotoIds},
  }),
  SEND_SEARCH_PHOTO_FAILURE: failPhotoSearch,
  GET_ITEMS_FROM_PHOTO_REQUEST: state => ({...state, fetchingSearchPhoto: true, error: null}),
  GET_ITEMS_FROM_PHOTO_SUCCESS: storePhotoItems,
  GET_ITEMS_FROM_PHOTO_FAILURE: failPhotoSearch,
  RESET_ORIGINAL_SEARCH_PHOTO: state => ({...state, originalSearchPhoto: null}),
  SEARCH_RECOMMENDATIONS_REQUEST: state => ({...state, fetchingSearchRecommendations: true}),
  SEARCH_RECOMMENDATIONS_SUCCESS: (state, {data}) => ({
    ...state,
    fetchingSearchRecommendations: false,
    searchRecommendations: data,
  }),
  SEARCH_RECOMMENDATIONS_FAILURE: state => ({...state, fetchingSearchRecommendations: false}),
  GET_EMPTY_SEARCH_RECOMMENDATIONS_REQUEST: state => ({
    ...state,
    fetchingEmptySearchRecommendations: true,
  }),
  GET_EMPTY_SEARCH_RECOMMENDATIONS_SUCCESS: (state, {data}) => ({
    ...state,
    fetchingEmptySearchRecommendations: false,
    emptySearchRecommendations: data,
  }),
  GET_EMPTY_SEARCH_RECOMMENDATIONS_FAILURE: state => ({
    ...state,
    fetchingEmptySearchRecommendations: false,
  }),
  CLEAR_EMPTY_SEARCH_RECOMMENDATIONS: state => ({...state, emptySearchRecommendations: null}),
};

export const selectQuery = ({catalog}: RootState) => catalog.q;
