import type {SavedCard} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askFor, failAnswer, storeAnswer} from 'App/store/answer';
import type {OrderState} from 'App/store/order';

export type PaymentCardsState = {
  /** The saved cards that can pay for one way of delivery; all of them if the request names none. */
  paymentCards: Answer<SavedCard[]>;
};

export const PAYMENT_CARDS: PaymentCardsState = {paymentCards: {}};

export const paymentCardActions = createActions({
  getPaymentCardsRequest: (fields: {
    question: string;
    deliveryTypeId?: number;
    pickupPointId?: number;
  }) => fields,
  getPaymentCardsSuccess: (data: SavedCard[]) => ({data}),
  getPaymentCardsFailure: () => undefined,
  deletePaymentCardRequest: (fields: {card: string; onSuccess?: () => void}) => fields,
  deletePaymentCardSuccess: (card: string) => ({card}),
});

export const paymentCardHandlers: HandlersOf<OrderState, typeof paymentCardActions> = {
  GET_PAYMENT_CARDS_REQUEST: (state, {question}) => ({
    ...state,
    paymentCards: askFor(state.paymentCards, question),
  }),
  GET_PAYMENT_CARDS_SUCCESS: (state, {data}) => ({
    ...state,
    paymentCards: storeAnswer(state.paymentCards, data),
  }),
  GET_PAYMENT_CARDS_FAILURE: state => ({...state, paymentCards: failAnswer(state.paymentCards)}),
  DELETE_PAYMENT_CARD_SUCCESS: ({paymentCards, ...state}, {card}) => ({
    ...state,
    paymentCards: {...paymentCards, data: paymentCards.data?.filter(saved => saved.card !== card)},
  }),
};
