/*
 * Keeps the bonus balance: a request leaves the old value in place, and a success replaces it,
 * even with null.
 */
import {createActions} from 'App/store/actions';
import type {UserHandlers} from './state';

export const bonusActions = createActions({
  getBonusBalanceRequest: () => undefined,
  getBonusBalanceSuccess: (data: number | null) => ({data}),
});

export const bonusHandlers: UserHandlers<typeof bonusActions> = {
  GET_BONUS_BALANCE_SUCCESS: (state, {data}) => ({...state, bonus: data}),
};
