import type {Problem} from 'App/api/ApiResponse';
import type {AddressSuggestion, LegalEntitySuggestion} from 'App/api/records/address';
import {type ActionsOf, createActions, createReducer} from './actions';
import {type Answer, askFor, failAnswer, storeAnswer} from './answer';
import {forgetUser, type SignOut} from './signOut';

export type LegalEntityCategory = 'party' | 'bank';

/** Decimal numbers, mostly as texts. */
export type Coordinate = {geo_lat?: number | string | null; geo_lon?: number | string | null};

/** Places that suggestions should come from. */
export type SuggestionLocation = {kladr_id?: number | string};

/** What the app knows of addresses, companies and banks. */
export type DaDataState = {
  /** An address or its coordinates are being looked up. */
  fetching: boolean;
  suggestions: AddressSuggestion[] | null;
  /** The chosen or found address, and the point that belongs to it. */
  address: AddressSuggestion | null;
  coordinate: Coordinate | null;
  /** Why the last suggestions failed. */
  error?: Problem;
  /** Companies and banks; the question is the text that names them. */
} & Record<LegalEntityCategory, Answer<LegalEntitySuggestion[]>>;

export const INITIAL_STATE: DaDataState = {
  fetching: false,
  suggestions: null,
  address: null,
  coordinate: null,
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
    query: string;
    locations?: SuggestionLocation[];
    count?: number;
    onSuccess?: (suggestion?: AddressSuggestion) => void;
    /** To an organiser of joint purchases: only streets of the given places. */
    isJPDelivery?: boolean;
  }) => fields,
  fullAddressSuggestionsSuccess: (data: {suggestions?: AddressSuggestion[]}) => ({data}),
  fullAddressSuggestionsFailure: (error?: Problem) => ({error}),
  /** Without `bounds` forgets everything. */
  clearSuggestions: (bounds?: 'suggestions' | 'address' | 'coordinate') => ({bounds}),
  addressRequest: (coordinate: {latitude: number; longitude: number}) => ({coordinate}),
  addressSuccess: (data: AddressSuggestion) => ({data}),
  addressFailure: () => undefined,
  clearCoordinate: () => undefined,
  coordinateByAddressRequest: (address: string) => ({address}),
  coordinateByAddressSuccess: (data: Coordinate) => ({data}),
  coordinateByAddressFailure: () => undefined,
  fullAddressRequest: (address: string, kladrId?: number | string) => ({address, kladrId}),
  fullAddressSuccess: (data: AddressSuggestion) => ({data}),
  fullAddressFailure: () => undefined,
  clearAddress: () => undefined,
});

const started = (state: DaDataState): DaDataState => ({...state, fetching: true});
const ended = (state: DaDataState): DaDataState => ({...state, fetching: false});

export const reducer = createReducer<DaDataState, ActionsOf<typeof daDataActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),

    GET_LEGAL_ENTITIES_REQUEST: (state, {query, category}) => ({
      ...state,
      [category]: askFor(state[category], query),
    }),
    GET_LEGAL_ENTITIES_SUCCESS: (state, {data, category}) => ({
      ...state,
      [category]: storeAnswer(state[category], data),
    }),
    GET_LEGAL_ENTITIES_FAILURE: (state, {category}) => ({
      ...state,
      [category]: failAnswer(state[category]),
    }),
    FULL_ADDRESS_SUGGESTIONS_SUCCESS: (state, {data: {suggestions = []}}) => ({
      ...state,
      suggestions,
    }),
    FULL_ADDRESS_SUGGESTIONS_FAILURE: (state, {error}) => ({...state, error}),
    CLEAR_SUGGESTIONS: (state, {bounds}) => (bounds ? {...state, [bounds]: null} : INITIAL_STATE),
    ADDRESS_REQUEST: started,
    ADDRESS_SUCCESS: (state, {data}) => ({...state, fetching: false, address: data}),
    ADDRESS_FAILURE: ended,
    CLEAR_COORDINATE: state => ({...state, coordinate: null}),
    COORDINATE_BY_ADDRESS_REQUEST: started,
    COORDINATE_BY_ADDRESS_SUCCESS: (state, {data}) => ({
      ...state,
      fetching: false,
      coordinate: data,
    }),
    COORDINATE_BY_ADDRESS_FAILURE: ended,
    FULL_ADDRESS_REQUEST: started,
    FULL_ADDRESS_SUCCESS: (state, {data}) => ({
      ...state,
      fetching: false,
      address: data,
      coordinate: {geo_lat: data.data?.geo_lat, geo_lon: data.data?.geo_lon},
    }),
    FULL_ADDRESS_FAILURE: ended,
    CLEAR_ADDRESS: state => ({...state, address: null}),
  },
);
