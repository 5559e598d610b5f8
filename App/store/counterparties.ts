import type {
  CounterpartyList,
  ManagedCounterparty,
  ReconciledCounterparty,
  ReconciliationAct,
} from 'App/api/records/user';
import {withoutIds} from 'App/helpers/collections';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {FormCallbacks} from './formCallbacks';
import {markStale} from './pagedList';
import {failQuery, finishQuery, type Query, startQuery} from './query';
import {resetOnSignOut, type SignOut} from './signOut';

/** People and companies that the user buys for. The query key of both lists is the user's id. */
type CounterpartiesState = {
  /** Includes what the user may do with each counterparty. */
  managed: Query<CounterpartyList<ManagedCounterparty>>;
  /** Counterparties as they appear in a reconciliation act. */
  reconciled: Query<ReconciledCounterparty[]>;
};

const INITIAL_STATE: CounterpartiesState = {managed: {}, reconciled: {}};

export const counterpartyActions = createActions({
  getCounterpartiesListRequest: (userId: number) => ({userId}),
  getCounterpartiesListSuccess: (data: CounterpartyList<ManagedCounterparty>) => ({data}),
  getCounterpartiesListFailure: () => undefined,
  addCounterpartyRequest: (fields: {inn: string; name: string} & FormCallbacks<void>) => fields,
  addCounterpartySuccess: () => undefined,
  deleteCounterpartyRequest: (fields: {id: number; name?: string} & FormCallbacks<void>) => fields,
  deleteCounterpartySuccess: (id: number) => ({id}),

  getCounterPartyRequest: (userId: number) => ({userId}),
  getCounterPartySuccess: (data: ReconciledCounterparty[]) => ({data}),
  getCounterPartyFailure: () => undefined,
  reconciliationRequest: (fields: {act: ReconciliationAct} & FormCallbacks<void>) => fields,
});

export const reducer = createReducer<
  CounterpartiesState,
  ActionsOf<typeof counterpartyActions> | SignOut
>(INITIAL_STATE, {
  ...resetOnSignOut(INITIAL_STATE),
  GET_COUNTERPARTIES_LIST_REQUEST: (state, {userId}) => ({
    ...state,
    managed: startQuery(state.managed, String(userId)),
  }),
  GET_COUNTERPARTIES_LIST_SUCCESS: (state, {data}) => ({
    ...state,
    managed: finishQuery(state.managed, data),
  }),
  GET_COUNTERPARTIES_LIST_FAILURE: state => ({...state, managed: failQuery(state.managed)}),
  ADD_COUNTERPARTY_SUCCESS: ({managed, reconciled}) => ({
    managed: markStale(managed),
    reconciled: markStale(reconciled),
  }),
  DELETE_COUNTERPARTY_SUCCESS: ({managed, reconciled}, {id}) => ({
    managed: {
      ...managed,
      data: managed.data && {...managed.data, items: withoutIds(managed.data.items ?? [], id)},
    },
    reconciled: markStale(reconciled),
  }),

  GET_COUNTER_PARTY_REQUEST: (state, {userId}) => ({
    ...state,
    reconciled: startQuery(state.reconciled, String(userId)),
  }),
  GET_COUNTER_PARTY_SUCCESS: (state, {data}) => ({
    ...state,
    reconciled: finishQuery(state.reconciled, data),
  }),
  GET_COUNTER_PARTY_FAILURE: state => ({...state, reconciled: failQuery(state.reconciled)}),
});
