import type {AddressSuggestion, LegalEntitySuggestion} from 'App/api/records/address';
import type {Place} from 'App/platform/map/markers';
import {type ActionsOf, createActions, createReducer} from './actions';
import {type Answer, askFor, failAnswer, storeAnswer} from './answer';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';

export type LegalEntityCategory = 'party' | 'bank';

/** How the buyer points out where his order goes. */
export type PlaceWish =
  /** On the map. */
  | {point: Place}
  /** As one of his saved addresses. */
  | {text: string; kladrId?: number | string}
  /** As one that was found before. */
  | {suggestion: AddressSuggestion}
  /** As an address that the service doesn't know. */
  | {unknown: string};

/** What is known of such a place. The map's pin, the text and what can be ordered there all follow from it. */
export type FoundPlace = {
  point?: Place;
  /** Absent where nobody lives, and for an address that the service doesn't know. */
  suggestion?: AddressSuggestion;
  unknown?: string;
};

/** What the app knows of addresses, companies and banks. */
export type DaDataState = {
  /** Addresses that a text could mean. */
  suggestions: Answer<AddressSuggestion[]>;
  /** The place that the buyer tries out: nothing of it counts until he accepts it. */
  address: Answer<FoundPlace> & {wish?: PlaceWish};
  /** Companies and banks; the question is the text that names them. */
} & Record<LegalEntityCategory, Answer<LegalEntitySuggestion[]>>;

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
    question: string;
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
  addressRequest: (wish: PlaceWish) => ({wish}),
  addressSuccess: (data: FoundPlace) => ({data}),
  addressFailure: () => undefined,
  clearAddress: () => undefined,
});

export const reducer = createReducer<DaDataState, ActionsOf<typeof daDataActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),
    // The checkout's pages stay open after a lost session, and keep the place that the buyer tries out. If it was still
    // being looked up, that counts as failed, and can be repeated.
    LOGOUT_FAILURE: state => ({...INITIAL_STATE, address: failAnswer(state.address)}),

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
    FULL_ADDRESS_SUGGESTIONS: (state, {question}) => ({
      ...state,
      suggestions: askFor(state.suggestions, question),
    }),
    FULL_ADDRESS_SUGGESTIONS_SUCCESS: (state, {data}) => ({
      ...state,
      suggestions: storeAnswer(state.suggestions, data),
    }),
    FULL_ADDRESS_SUGGESTIONS_FAILURE: state => ({
      ...state,
      suggestions: failAnswer(state.suggestions),
    }),
    CLEAR_SUGGESTIONS: () => INITIAL_STATE,
    ADDRESS_REQUEST: (state, {wish}) => ({
      ...state,
      address: {...askFor(state.address, JSON.stringify(wish)), wish},
    }),
    ADDRESS_SUCCESS: (state, {data}) => ({
      ...state,
      address: {...storeAnswer(state.address, data), wish: state.address.wish},
    }),
    ADDRESS_FAILURE: state => ({...state, address: failAnswer(state.address)}),
    CLEAR_ADDRESS: state => ({...state, address: {}}),
  },
);

export const selectAddressSuggestions = ({daData}: RootState) => daData.suggestions;
export const selectTriedPlace = ({daData}: RootState) => daData.address;
