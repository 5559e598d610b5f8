/*
 * Holds the user's counterparties in the state and derives lists from them. Two lists exist side
 * by side: `counterpartiesList` has its own request and loses deleted entries, while
 * `allCounterpartiesList` arrives together with the active counterparty. The selectors read only
 * the second one.
 */
import type {Counterparty, CounterpartyList} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import type {FormReply} from 'App/store/formReply';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import type {UserHandlers} from './state';

export const counterpartyActions = createActions({
  getCounterpartiesListRequest: () => undefined,
  getCounterpartiesListSuccess: (data: CounterpartyList) => ({data}),
  addCounterpartyRequest: (fields: {inn: string; name: string} & FormReply<void>) => fields,
  deleteCounterpartyRequest: (id: number, name?: string) => ({id, name}),
  deleteCounterpartySuccess: (id: number) => ({id}),
  setUserActiveCounterparty: (id: number) => ({id}),
  getActiveCounterpartyRequest: () => undefined,
  getActiveCounterpartySuccess: (
    counterparty: Counterparty | undefined,
    data: CounterpartyList,
  ) => ({counterparty, data}),
  getCounterPartyRequest: () => undefined,
  getCounterPartySuccess: (data: Counterparty[]) => ({data}),
  clearCounterParty: () => undefined,
});

export const counterpartyHandlers: UserHandlers<typeof counterpartyActions> = {
  GET_COUNTERPARTIES_LIST_SUCCESS: (state, {data}) => ({...state, counterpartiesList: data}),
  // If no list is loaded yet, the result is an empty list rather than an error. The other fields
  // of the list stay as they were.
  DELETE_COUNTERPARTY_SUCCESS: (state, {id}) => ({
    ...state,
    counterpartiesList: {
      ...state.counterpartiesList,
      items: (state.counterpartiesList?.items ?? []).filter(item => item.id !== id),
    },
  }),
  // Both values come from one answer and are replaced together. An undefined `counterparty` clears
  // the previous choice.
  GET_ACTIVE_COUNTERPARTY_SUCCESS: (state, {counterparty, data}) => ({
    ...state,
    activeCounterparty: counterparty,
    allCounterpartiesList: data,
  }),
  GET_COUNTER_PARTY_SUCCESS: (state, {data}) => ({...state, counterParty: data}),
  CLEAR_COUNTER_PARTY: state => ({...state, counterParty: []}),
};

/**
 * Undefined until the list is loaded. The selectors below then fall back to an empty array.
 */
const selectAllCounterparties = ({user}: RootState) => user.allCounterpartiesList?.items;

/** The active counterparty stands first. */
export const selectCounterpartiesList = createSelector(
  selectAllCounterparties,
  (_state: RootState, activeId?: number) => activeId,
  (items = [], activeId) => [
    ...items.filter(({id}) => id === activeId),
    ...items.filter(({id}) => id !== activeId),
  ],
);
/**
 * True as soon as one entry has a type other than "individual". A list that is empty or not loaded
 * gives false.
 */
export const selectHasLegalEntity = createSelector(selectAllCounterparties, (items = []) =>
  items.some(({type}) => type !== 'individual'),
);
