import type {Problem} from 'App/api/ApiResponse';
import type {AddressSuggestion, LegalEntitySuggestion} from 'App/api/records/address';
import type {Place} from 'App/platform/map/markers';
import {type ActionsOf, createActions, createReducer} from './actions';
import {type Answer, askFor, failAnswer, storeAnswer} from './answer';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';

export type LegalEntityCategory = 'party' | 'bank';

/** Answers by the text that was looked for. */
type LegalEntities = Record<string, {suggestions?: LegalEntitySuggestion[]; error?: Problem}>;

/** How the buyer points out where his order goes. */
export type PlaceWish =
  /** On the map. */
  | {point: Place}
  /** As one of his saved addresses. */
  | {text: string; kladrId?: number | string}
  /** As one that was found before. */
  | {suggestion: AddressSuggestion}
  /** As nobody but he knows it. */
  | {unknown: string};

/** What is known of such a place. The pin, the text and what can be ordered belong to it. */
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
  fetchingLegalEntities: boolean;
} & {[Category in LegalEntityCategory]?: LegalEntities | null};

export const INITIAL_STATE: DaDataState = {
  suggestions: {},
  address: {},
  fetchingLegalEntities: false,
};

export const daDataActions = createActions({
  getLegalEntitiesRequest: (fields: {
    query: string;
    category: LegalEntityCategory;
    refreshCategory?: boolean;
  }) => fields,
  getLegalEntitiesSuccess: (fields: {
    data: {items?: LegalEntitySuggestion[]};
    query: string;
    category: LegalEntityCategory;
  }) => fields,
  getLegalEntitiesFailure: (fields: {
    query: string;
    category: LegalEntityCategory;
    error?: Problem;
  }) => fields,
  fullAddressSuggestions: (fields: {
    question: string;
    query: string;
    /** Where they should come from. */
    kladrId?: number | string;
    /** Only streets of that place. */
    isStreetOnly?: boolean;
  }) => fields,
  fullAddressSuggestionsSuccess: (data: AddressSuggestion[]) => ({data}),
  fullAddressSuggestionsFailure: () => undefined,
  /** Without `bounds` forgets everything. */
  clearSuggestions: (bounds?: LegalEntityCategory) => ({bounds}),
  addressRequest: (wish: PlaceWish) => ({wish}),
  addressSuccess: (data: FoundPlace) => ({data}),
  addressFailure: () => undefined,
  clearAddress: () => undefined,
});

const storeLegalEntities = (
  state: DaDataState,
  category: LegalEntityCategory,
  entities: LegalEntities,
): DaDataState => ({
  ...state,
  [category]: {...state[category], ...entities},
  fetchingLegalEntities: false,
});

export const reducer = createReducer<DaDataState, ActionsOf<typeof daDataActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),

    GET_LEGAL_ENTITIES_REQUEST: (state, {category, refreshCategory}) => ({
      ...state,
      ...(refreshCategory && {[category]: null}),
      fetchingLegalEntities: true,
    }),
    GET_LEGAL_ENTITIES_SUCCESS: (state, {data: {items = []}, query, category}) =>
      storeLegalEntities(state, category, {[query]: {suggestions: items}}),
    GET_LEGAL_ENTITIES_FAILURE: (state, {query, category, error}) =>
      storeLegalEntities(state, category, {[query]: {error}}),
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
    CLEAR_SUGGESTIONS: (state, {bounds}) => (bounds ? {...state, [bounds]: null} : INITIAL_STATE),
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
