import type {AddressSuggestion, LegalEntitySuggestion} from 'App/api/records/address';
import type {LatLon} from 'App/platform/map/markers';
import {type ActionsOf, createActions, createReducer} from './actions';
import {failQuery, finishQuery, type Query, startQuery} from './query';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

export type LegalEntityCategory = 'party' | 'bank';

/** How the buyer points out where his order goes. */
export type PlaceInput =
  /** On the map. */
  | {point: LatLon}
  /** As one of his saved addresses. */
  | {text: string; kladrId?: number | string}
  /** As one that was found before. */
  | {suggestion: AddressSuggestion}
  /** As an address that the service doesn't know. */
  | {unknown: string};

/** What is known of such a place. The map's pin, the text and what can be ordered there all follow from it. */
export type FoundPlace = {
  point?: LatLon;
  /** Absent where nobody lives, and for an address that the service doesn't know. */
  suggestion?: AddressSuggestion;
  unknown?: string;
};

/** What the app knows of addresses, companies and banks. */
export type DaDataState = {
  /** Addresses that a text could mean. */
  suggestions: Query<AddressSuggestion[]>;
  /** The place that the buyer tries out: nothing of it counts until he accepts it. */
  address: Query<FoundPlace> & {input?: PlaceInput};
  /** Companies and banks; the question is the text that names them. */
} & Record<LegalEntityCategory, Query<LegalEntitySuggestion[]>>;

export const INITIAL_STATE: DaDataState = {
  suggestions: {},
  address: {},
  party: {},
  bank: {},
};

export const daDataActions = createActions({
  getLegalEntitiesRequest: (query: string, category: LegalEntityCategory) => ({query, category}),
  getLegalEntitiesSuccess: (data: LegalEntitySuggestion[], category: LegalEntityCategory) => ({
    data,
    category,
  }),
  getLegalEntitiesFailure: (category: LegalEntityCategory) => ({category}),
  fullAddressSuggestions: (fields: {
    queryKey: string;
    query: string;
    /** The town whose addresses come first. */
    kladrId?: number | string;
    /** Only streets of that town. */
    isStreetOnly?: boolean;
  }) => fields,
  fullAddressSuggestionsSuccess: (data: AddressSuggestion[]) => ({data}),
  fullAddressSuggestionsFailure: () => undefined,
  /** Forgets everything. */
  clearSuggestions: () => undefined,
  addressRequest: (input: PlaceInput) => ({input}),
  addressSuccess: (data: FoundPlace) => ({data}),
  addressFailure: () => undefined,
  clearAddress: () => undefined,
});

export const reducer = createReducer<DaDataState, ActionsOf<typeof daDataActions> | SignOut>(
  INITIAL_STATE,
  {
    ...resetOnSignOut(INITIAL_STATE),
    // The checkout's pages stay open after a lost session, and keep the place that the buyer tries out. If it was still
    // being looked up, that counts as failed, and can be repeated.
    LOGOUT_FAILURE: state => ({...INITIAL_STATE, address: failQuery(state.address)}),

    GET_LEGAL_ENTITIES_REQUEST: (state, {query, category}) => ({
      ...state,
      [category]: startQuery(state[category], query),
    }),
    GET_LEGAL_ENTITIES_SUCCESS: (state, {data, category}) => ({
      ...state,
      [category]: finishQuery(state[category], data),
    }),
    GET_LEGAL_ENTITIES_FAILURE: (state, {category}) => ({
      ...state,
      [category]: failQuery(state[category]),
    }),
    FULL_ADDRESS_SUGGESTIONS: (state, {queryKey}) => ({
      ...state,
      suggestions: startQuery(state.suggestions, queryKey),
    }),
    FULL_ADDRESS_SUGGESTIONS_SUCCESS: (state, {data}) => ({
      ...state,
      suggestions: finishQuery(state.suggestions, data),
    }),
    FULL_ADDRESS_SUGGESTIONS_FAILURE: state => ({
      ...state,
      suggestions: failQuery(state.suggestions),
    }),
    CLEAR_SUGGESTIONS: () => INITIAL_STATE,
    ADDRESS_REQUEST: (state, {input}) => ({
      ...state,
      address: {...startQuery(state.address, JSON.stringify(input)), input},
    }),
    ADDRESS_SUCCESS: (state, {data}) => ({
      ...state,
      address: {...finishQuery(state.address, data), input: state.address.input},
    }),
    ADDRESS_FAILURE: state => ({...state, address: failQuery(state.address)}),
    CLEAR_ADDRESS: state => ({...state, address: {}}),
  },
);

export const selectAddressSuggestions = ({daData}: RootState) => daData.suggestions;
export const selectPlaceQuery = ({daData}: RootState) => daData.address;
