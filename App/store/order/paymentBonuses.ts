import type {BonusOffer} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askFor, failAnswer, storeAnswer} from 'App/store/answer';
import type {OrderState} from 'App/store/order';

export type PaymentBonusesState = {
  /** For one way to pay and one sum. Whether the buyer spends them is the draft's `isSpendingBonuses`. */
  bonus: Answer<BonusOffer>;
};

export const PAYMENT_BONUSES: PaymentBonusesState = {bonus: {}};

export const paymentBonusActions = createActions({
  /** What it takes is `selectBonusRequest`. */
  getBonusRequest: (fields: {question: string; paymentTypeId: number}) => fields,
  getBonusSuccess: (data: BonusOffer) => ({data}),
  getBonusFailure: () => undefined,
});

export const paymentBonusHandlers: HandlersOf<OrderState, typeof paymentBonusActions> = {
  GET_BONUS_REQUEST: (state, {question}) => ({...state, bonus: askFor(state.bonus, question)}),
  GET_BONUS_SUCCESS: (state, {data}) => ({...state, bonus: storeAnswer(state.bonus, data)}),
  GET_BONUS_FAILURE: state => ({...state, bonus: failAnswer(state.bonus)}),
};
