import type {CurrencyRecord} from 'App/api/records/user';
import {type ActionsOf, createActions, createReducer} from './actions';
import {failQuery, finishQuery, type Query, startQuery} from './query';

/** The currencies in which prices can be shown. The user's own choice stands in `user`. */
export type CurrenciesState = Query<CurrencyRecord[]>;

export const INITIAL_STATE: CurrenciesState = {};

/** The question that the list answers: there is only one. */
export const CURRENCIES_KEY = 'all';

export const currencyActions = createActions({
  currencyListRequest: () => undefined,
  currencyListSuccess: (data: CurrencyRecord[]) => ({data}),
  currencyListFailure: () => undefined,
});

export const reducer = createReducer<CurrenciesState, ActionsOf<typeof currencyActions>>(
  INITIAL_STATE,
  {
    CURRENCY_LIST_REQUEST: state => startQuery(state, CURRENCIES_KEY),
    CURRENCY_LIST_SUCCESS: (state, {data}) => finishQuery(state, data),
    CURRENCY_LIST_FAILURE: failQuery,
  },
);
