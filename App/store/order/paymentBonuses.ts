import type {BonusOffer} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';

export type PaymentBonusesState = {
  /** For one way to pay and one sum. Whether the buyer spends them is the draft's `isSpendingBonuses`. */
  bonus: Query<BonusOffer>;
};

export const INITIAL_PAYMENT_BONUSES: PaymentBonusesState = {bonus: {}};

export const paymentBonusActions = createActions({
  /** What it takes is `selectBonusRequest`. */
  getBonusRequest: (fields: {queryKey: string; paymentTypeId: number}) => fields,
  getBonusSuccess: (data: BonusOffer) => ({data}),
  getBonusFailure: () => undefined,
});

export const paymentBonusHandlers: HandlersOf<OrderState, typeof paymentBonusActions> = {
  GET_BONUS_REQUEST: (state, {queryKey}) => ({...state, bonus: startQuery(state.bonus, queryKey)}),
  GET_BONUS_SUCCESS: (state, {data}) => ({...state, bonus: finishQuery(state.bonus, data)}),
  GET_BONUS_FAILURE: state => ({...state, bonus: failQuery(state.bonus)}),
};
