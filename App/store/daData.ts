import type {AddressSuggestion, LegalEntitySuggestion} from 'App/api/records/address';
import type {LatLon} from 'App/platform/map/markers';
import {type ActionsOf, createActions, createReducer} from './actions';
import {failQuery, finishQuery, type Query, startQuery} from './query';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

export type LegalEntityCategory = 'party' | 'bank';

/** Place that the user selects for the delivery. */
export type PlaceInput =
  | {point: LatLon}
  /** Saved address, or an address that the user typed for delivery through an organiser. */
  | {text: string; kladrId?: number | string}
  | {suggestion: AddressSuggestion}
  /** Address that DaData doesn't know. */
  | {unknown: string};

/**
 * Result for a `PlaceInput`. It determines the map's marker, the address text and the available
 * deliveries.
 */
export type FoundPlace = {
  point?: LatLon;
  /** Undefined for a point without an address, and for an address that DaData doesn't know. */
  suggestion?: AddressSuggestion;
  unknown?: string;
};

/** Addresses, companies and banks that DaData has found. */
type DaDataState = {
  suggestions: Query<AddressSuggestion[]>;
  /** Place that the user has selected but not confirmed. It doesn't affect the order until then. */
  address: Query<FoundPlace> & {input?: PlaceInput};
  /** Companies (`party`) and banks. The query key is the typed text. */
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
    /** Id of the town whose addresses are listed first. */
    kladrId?: number | string;
    /** Suggests only streets, and only in the town `kladrId`. */
    isStreetOnly?: boolean;
  }) => fields,
  fullAddressSuggestionsSuccess: (data: AddressSuggestion[]) => ({data}),
  fullAddressSuggestionsFailure: () => undefined,
  /** Clears everything, including the selected place. */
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
    // Keep the selected place, because the checkout stays open after a lost session. If that place
    // was still loading, mark the request as failed, so that the user can retry.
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
