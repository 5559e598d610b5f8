import type {PaymentsParams} from 'App/api/methods/v4/delivery';
import type {PaymentType} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';

/** The ways to pay, and the headings of their groups in their order. */
export type PaymentOffer = {types: PaymentType[]; groups?: string[]};

export type PaymentTypesState = {
  /** For one way of delivery and one sum. */
  paymentTypes: Query<PaymentOffer>;
};

export const INITIAL_PAYMENT_TYPES: PaymentTypesState = {paymentTypes: {}};

export const paymentTypeActions = createActions({
  /**
   * What it takes is `selectDeliveryPaymentsRequest`. For a pickup point that the buyer only looks at, the point's
   * own fields replace some of these, and the question is another one.
   */
  deliveryPaymentsRequest: (fields: {queryKey: string; scope?: string; query: PaymentsParams}) =>
    fields,
  deliveryPaymentsSuccess: (data: PaymentOffer) => ({data}),
  deliveryPaymentsFailure: () => undefined,
});

export const paymentTypeHandlers: HandlersOf<OrderState, typeof paymentTypeActions> = {
  DELIVERY_PAYMENTS_REQUEST: (state, {queryKey, scope}) => ({
    ...state,
    paymentTypes: startQuery(state.paymentTypes, queryKey, scope),
  }),
  DELIVERY_PAYMENTS_SUCCESS: (state, {data}) => ({
    ...state,
    paymentTypes: finishQuery(state.paymentTypes, data),
  }),
  DELIVERY_PAYMENTS_FAILURE: state => ({...state, paymentTypes: failQuery(state.paymentTypes)}),
};
