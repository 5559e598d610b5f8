/*
 * Tracks the loading of a credit limit in the user slice: the request raises a flag, and success
 * or failure lowers it. A failure keeps the limit from the last success, so an old value can
 * outlive a failed reload.
 */
import {createActions} from 'App/store/actions';
import type {UserHandlers, UserState} from './state';

export const sberCreditActions = createActions({
  sberCreditLimitRequest: (token: string) => ({token}),
  sberCreditLimitSuccess: (data: UserState['sberCreditLimit']) => ({data}),
  sberCreditLimitFailure: () => undefined,
});

export const sberCreditHandlers: UserHandlers<typeof sberCreditActions> = {
  SBER_CREDIT_LIMIT_REQUEST: state => ({...state, sberCreditLimitFetching: true}),
  SBER_CREDIT_LIMIT_SUCCESS: (state, {data}) => ({
    ...state,
    sberCreditLimitFetching: false,
    sberCreditLimit: data,
  }),
  SBER_CREDIT_LIMIT_FAILURE: state => ({...state, sberCreditLimitFetching: false}),
};
