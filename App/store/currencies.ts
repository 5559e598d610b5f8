import type {CurrencyRecord} from 'App/api/records/user';
import {type ActionsOf, createActions, createReducer} from './actions';
import {type Answer, askFor, failAnswer, storeAnswer} from './answer';

/** The currencies in which prices can be shown. The user's own choice stands in `user`. */
export type CurrenciesState = Answer<CurrencyRecord[]>;

export const INITIAL_STATE: CurrenciesState = {};

/** The question that the list answers: there is only one. */
export const ALL_CURRENCIES = 'all';

export const currencyActions = createActions({
  currencyListRequest: () => undefined,
  currencyListSuccess: (data: CurrencyRecord[]) => ({data}),
  currencyListFailure: () => undefined,
});

export const reducer = createReducer<CurrenciesState, ActionsOf<typeof currencyActions>>(
  INITIAL_STATE,
  {
    CURRENCY_LIST_REQUEST: state => askFor(state, ALL_CURRENCIES),
    CURRENCY_LIST_SUCCESS: (state, {data}) => storeAnswer(state, data),
    CURRENCY_LIST_FAILURE: failAnswer,
  },
);
