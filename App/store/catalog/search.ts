import type {Item} from 'App/api/records/item';
import type {SearchHintsData, SearchRecommendation} from 'App/api/records/search';
import {createActions} from 'App/store/actions';
import {askFor, failAnswer, storeAnswer} from 'App/store/answer';
import {getSelectedCityId} from 'App/store/location';
import {toListQuestion} from 'App/store/pages';
import type {RootState} from 'App/store/rootReducer';
import {selectBuyer} from 'App/store/user';
import type {CatalogHandlers} from './state';

export const searchActions = createActions({
  /** What stands in the search field. */
  setSearchQuery: (q: string) => ({q}),
  /** While the buyer types, the question waits for a pause, unless it is wanted `atOnce`. */
  searchHintsRequest: (fields: {q: string; question: string; atOnce?: boolean}) => fields,
  searchHintsSuccess: (data: SearchHintsData) => ({data}),
  searchHintsFailure: () => undefined,
  searchRecommendationsRequest: (fields: {isEmptyHistory: boolean; question: string}) => fields,
  searchRecommendationsSuccess: (data: SearchRecommendation[]) => ({data}),
  searchRecommendationsFailure: () => undefined,
  /** Tells which goods a photo shows, the likeliest first. */
  sendSearchPhotoRequest: (fields: {
    searchPhoto: {uri: string};
    onProgress?: (event: {loaded: number; total?: number}) => void;
    onSuccess: (ids: number[]) => void;
    onFailure: () => void;
  }) => fields,
  /** Tells which item a barcode stands on, if there is one. */
  searchByBarcodeRequest: (fields: {
    barcode: string;
    onSuccess: (item?: Item) => void;
    onFailure: () => void;
  }) => fields,
});

export const searchHandlers: CatalogHandlers<typeof searchActions> = {
  // An empty field has no hints, nor does it wait for any.
  SET_SEARCH_QUERY: (state, {q}) => ({...state, q, searchHint: q ? state.searchHint : {}}),
  SEARCH_HINTS_REQUEST: (state, {question}) => ({
    ...state,
    searchHint: askFor(state.searchHint, question),
  }),
  SEARCH_HINTS_SUCCESS: (state, {data}) => ({
    ...state,
    searchHint: storeAnswer(state.searchHint, data),
  }),
  SEARCH_HINTS_FAILURE: state => ({...state, searchHint: failAnswer(state.searchHint)}),
  SEARCH_RECOMMENDATIONS_REQUEST: (state, {question}) => ({
    ...state,
    searchRecommendations: askFor(state.searchRecommendations, question),
  }),
  SEARCH_RECOMMENDATIONS_SUCCESS: (state, {data}) => ({
    ...state,
    searchRecommendations: storeAnswer(state.searchRecommendations, data),
  }),
  SEARCH_RECOMMENDATIONS_FAILURE: state => ({
    ...state,
    searchRecommendations: failAnswer(state.searchRecommendations),
  }),
};

export const selectQuery = ({catalog}: RootState) => catalog.q;
export const selectSearchHint = ({catalog}: RootState) => catalog.searchHint;
export const selectSearchRecommendations = ({catalog}: RootState) => catalog.searchRecommendations;

/** All that the goods offered in the search depend on. */
const getCircumstances = (state: RootState) => ({
  cityId: getSelectedCityId(state),
  currency: state.user.currency.name,
  ...selectBuyer(state),
});
export const selectHintsQuestion = (state: RootState) =>
  toListQuestion({text: selectQuery(state).trim(), ...getCircumstances(state)});
/** Whoever has searched before is recommended something else. */
export const selectRecommendationsQuestion = (state: RootState) =>
  toListQuestion({isFirst: !state.user.searchHistory.length, ...getCircumstances(state)});
