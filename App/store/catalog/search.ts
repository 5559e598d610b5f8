import type {Item} from 'App/api/records/item';
import type {SearchHintsData, SearchRecommendation} from 'App/api/records/search';
import {createActions} from 'App/store/actions';
import {getSelectedCityId} from 'App/store/location';
import {toQueryKey} from 'App/store/pagedList';
import {failQuery, finishQuery, startQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {selectBuyerKeyParts} from 'App/store/user';
import type {CatalogHandlers} from './state';

export const searchActions = createActions({
  setSearchQuery: (q: string) => ({q}),
  /** Waits for a pause in typing before it sends the request, unless `atOnce` is true. */
  searchHintsRequest: (fields: {q: string; queryKey: string; atOnce?: boolean}) => fields,
  searchHintsSuccess: (data: SearchHintsData) => ({data}),
  searchHintsFailure: () => undefined,
  searchRecommendationsRequest: (fields: {isEmptyHistory: boolean; queryKey: string}) => fields,
  searchRecommendationsSuccess: (data: SearchRecommendation[]) => ({data}),
  searchRecommendationsFailure: () => undefined,
  /** Finds items in a photo. `onSuccess` gets their ids, the most likely ones first. */
  sendSearchPhotoRequest: (fields: {
    searchPhoto: {uri: string};
    onProgress?: (event: {loaded: number; total?: number}) => void;
    onSuccess: (ids: number[]) => void;
    onFailure: () => void;
  }) => fields,
  /** Finds the item with a barcode. `onSuccess` gets undefined if there is none. */
  searchByBarcodeRequest: (fields: {
    barcode: string;
    onSuccess: (item?: Item) => void;
    onFailure: () => void;
  }) => fields,
});

export const searchHandlers: CatalogHandlers<typeof searchActions> = {
  // If the field is empty, remove the hints and ignore pending ones.
  SET_SEARCH_QUERY: (state, {q}) => ({...state, q, searchHint: q ? state.searchHint : {}}),
  SEARCH_HINTS_REQUEST: (state, {queryKey}) => ({
    ...state,
    searchHint: startQuery(state.searchHint, queryKey),
  }),
  SEARCH_HINTS_SUCCESS: (state, {data}) => ({
    ...state,
    searchHint: finishQuery(state.searchHint, data),
  }),
  SEARCH_HINTS_FAILURE: state => ({...state, searchHint: failQuery(state.searchHint)}),
  SEARCH_RECOMMENDATIONS_REQUEST: (state, {queryKey}) => ({
    ...state,
    searchRecommendations: startQuery(state.searchRecommendations, queryKey),
  }),
  SEARCH_RECOMMENDATIONS_SUCCESS: (state, {data}) => ({
    ...state,
    searchRecommendations: finishQuery(state.searchRecommendations, data),
  }),
  SEARCH_RECOMMENDATIONS_FAILURE: state => ({
    ...state,
    searchRecommendations: failQuery(state.searchRecommendations),
  }),
};

export const selectQuery = ({catalog}: RootState) => catalog.q;
export const selectSearchHint = ({catalog}: RootState) => catalog.searchHint;
export const selectSearchRecommendations = ({catalog}: RootState) => catalog.searchRecommendations;

const getSharedKeyParts = (state: RootState) => ({
  cityId: getSelectedCityId(state),
  currency: state.user.currency.name,
  ...selectBuyerKeyParts(state),
});
export const selectHintsQueryKey = (state: RootState) =>
  toQueryKey({text: selectQuery(state).trim(), ...getSharedKeyParts(state)});
/** Users without a search history get other recommendations. */
export const selectRecommendationsQueryKey = (state: RootState) =>
  toQueryKey({isFirst: !state.user.searchHistory.length, ...getSharedKeyParts(state)});
