import type {BonusOffer} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';

export type PaymentBonusesState = {
  /**
   * Bonuses that the user can earn or spend, for one payment method and one sum. Whether they want
   * to spend them is stored in the draft as `isSpendingBonuses`.
   */
  bonus: Query<BonusOffer>;
};

export const INITIAL_PAYMENT_BONUSES: PaymentBonusesState = {bonus: {}};

export const paymentBonusActions = createActions({
  /** Pass the result of `selectBonusRequest`. */
  getBonusRequest: (fields: {queryKey: string; paymentTypeId: number}) => fields,
  getBonusSuccess: (data: BonusOffer) => ({data}),
  getBonusFailure: () => undefined,
});

export const paymentBonusHandlers: HandlersOf<OrderState, typeof paymentBonusActions> = {
  GET_BONUS_REQUEST: (state, {queryKey}) => ({...state, bonus: startQuery(state.bonus, queryKey)}),
  GET_BONUS_SUCCESS: (state, {data}) => ({...state, bonus: finishQuery(state.bonus, data)}),
  GET_BONUS_FAILURE: state => ({...state, bonus: failQuery(state.bonus)}),
};
