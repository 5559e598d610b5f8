import type {CurrencyRecord} from 'App/api/records/user';
import {type ActionsOf, createActions, createReducer} from './actions';
import {failQuery, finishQuery, type Query, startQuery} from './query';

/** Currencies that the app can show prices in. The user's choice is in the `user` slice. */
type CurrenciesState = Query<CurrencyRecord[]>;

export const INITIAL_STATE: CurrenciesState = {};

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
