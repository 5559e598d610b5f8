import type {SavedCard} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';

export type PaymentCardsState = {
  /** All saved cards, or only those that can pay for the order in the checkout. */
  paymentCards: Query<SavedCard[]>;
};

export const INITIAL_PAYMENT_CARDS: PaymentCardsState = {paymentCards: {}};

export const paymentCardActions = createActions({
  getPaymentCardsRequest: (fields: {
    queryKey: string;
    deliveryTypeId?: number;
    pickupPointId?: number;
  }) => fields,
  getPaymentCardsSuccess: (data: SavedCard[]) => ({data}),
  getPaymentCardsFailure: () => undefined,
  deletePaymentCardRequest: (fields: {card: string; onSuccess?: () => void}) => fields,
  deletePaymentCardSuccess: (card: string) => ({card}),
});

export const paymentCardHandlers: HandlersOf<OrderState, typeof paymentCardActions> = {
  GET_PAYMENT_CARDS_REQUEST: (state, {queryKey}) => ({
    ...state,
    paymentCards: startQuery(state.paymentCards, queryKey),
  }),
  GET_PAYMENT_CARDS_SUCCESS: (state, {data}) => ({
    ...state,
    paymentCards: finishQuery(state.paymentCards, data),
  }),
  GET_PAYMENT_CARDS_FAILURE: state => ({...state, paymentCards: failQuery(state.paymentCards)}),
  DELETE_PAYMENT_CARD_SUCCESS: ({paymentCards, ...state}, {card}) => ({
    ...state,
    paymentCards: {...paymentCards, data: paymentCards.data?.filter(saved => saved.card !== card)},
  }),
};
