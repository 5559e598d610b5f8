import type {PaymentsQuery} from 'App/api/methods/v4/delivery';
import type {PaymentType} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import {type Answer, askFor, failAnswer, storeAnswer} from 'App/store/answer';
import type {OrderState} from 'App/store/order';

/** The ways to pay, and the headings of their groups in their order. */
export type PaymentOffer = {types: PaymentType[]; groups?: string[]};

export type PaymentTypesState = {
  /** For one way of delivery and one sum. */
  paymentTypes: Answer<PaymentOffer>;
};

export const PAYMENT_TYPES: PaymentTypesState = {paymentTypes: {}};

export const paymentTypeActions = createActions({
  /**
   * What it takes is `selectDeliveryPaymentsRequest`. For a pickup point that the buyer only looks at, the point's
   * own fields replace some of these, and the question is another one.
   */
  deliveryPaymentsRequest: (fields: {question: string; scope?: string; query: PaymentsQuery}) =>
    fields,
  deliveryPaymentsSuccess: (data: PaymentOffer) => ({data}),
  deliveryPaymentsFailure: () => undefined,
});

export const paymentTypeHandlers: HandlersOf<OrderState, typeof paymentTypeActions> = {
  DELIVERY_PAYMENTS_REQUEST: (state, {question, scope}) => ({
    ...state,
    paymentTypes: askFor(state.paymentTypes, question, scope),
  }),
  DELIVERY_PAYMENTS_SUCCESS: (state, {data}) => ({
    ...state,
    paymentTypes: storeAnswer(state.paymentTypes, data),
  }),
  DELIVERY_PAYMENTS_FAILURE: state => ({...state, paymentTypes: failAnswer(state.paymentTypes)}),
};
