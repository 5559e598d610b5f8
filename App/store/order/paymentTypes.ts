import type {PaymentsParams} from 'App/api/methods/v4/delivery';
import type {PaymentType} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';

/** Payment methods, and the headings of their groups in display order. */
export type PaymentOffer = {types: PaymentType[]; groups?: string[]};

export type PaymentTypesState = {
  /** Payment methods for one delivery method and one sum. */
  paymentTypes: Query<PaymentOffer>;
};

export const INITIAL_PAYMENT_TYPES: PaymentTypesState = {paymentTypes: {}};

export const paymentTypeActions = createActions({
  /**
   * Pass the result of `selectDeliveryPaymentsRequest`. To load the payment methods of a pickup
   * point that isn't chosen yet, replace the delivery fields in `query` with those of the point and
   * pass a different `queryKey`.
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
