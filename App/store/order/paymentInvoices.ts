import type {OrderPayment, PaymentTypeGroup} from 'App/api/records/payment';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {OrderState} from 'App/store/order';
import {markStale} from 'App/store/pagedList';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';

type Id = number | string;
type ByOrder<Data> = Record<string, Query<Data>>;

export type OrderInvoices = {unpaid: OrderPayment[]; paid: OrderPayment[]};

/**
 * Invoices and payment methods of placed orders, by order id. Several orders can be open at the
 * same time.
 */
export type PaymentInvoicesState = {
  payments: ByOrder<OrderInvoices>;
  /** Payment methods that the order can switch to, including the current one. */
  orderPaymentTypes: ByOrder<PaymentTypeGroup[]>;
};

export const INITIAL_PAYMENT_INVOICES: PaymentInvoicesState = {payments: {}, orderPaymentTypes: {}};

export const paymentInvoiceActions = createActions({
  /** Loads the invoices of an order. A guest's order needs the `secret` from its link. */
  paymentsRequest: (fields: {orderId: Id; secret?: string}) => fields,
  paymentsSuccess: (orderId: Id, data: OrderInvoices) => ({orderId, data}),
  paymentsFailure: (orderId: Id) => ({orderId}),
  /**
   * Same as `paymentsRequest`, but also passes the invoices to the caller, who can check whether
   * one was paid.
   */
  checkPaymentsRequest: (fields: {orderId: Id; secret?: string} & FormCallbacks<OrderInvoices>) =>
    fields,
  getOrderPaymentTypesRequest: (orderId: Id) => ({orderId}),
  getOrderPaymentTypesSuccess: (orderId: Id, data: PaymentTypeGroup[]) => ({orderId, data}),
  getOrderPaymentTypesFailure: (orderId: Id) => ({orderId}),
  /**
   * Loads the invoices and the payment methods when the user presses a pay button. The caller gets
   * the unpaid invoices and whether the payment method can be changed.
   */
  getPaymentsAndTypesRequest: (
    fields: {orderId: Id} & FormCallbacks<{canChange: boolean; unpaid: OrderPayment[]}>,
  ) => fields,
  changePaymentTypeRequest: (
    fields: {orderId: number; paymentTypeId: number} & FormCallbacks<void>,
  ) => fields,
  changePaymentTypeSuccess: (orderId: Id, paymentTypeId: number) => ({orderId, paymentTypeId}),
});

const change = <Data>(
  queries: ByOrder<Data>,
  orderId: Id,
  step: (query: Query<Data>) => Query<Data>,
): ByOrder<Data> => ({...queries, [orderId]: step(queries[orderId] ?? {})});

export const paymentInvoiceHandlers: HandlersOf<OrderState, typeof paymentInvoiceActions> = {
  PAYMENTS_REQUEST: (state, {orderId}) => ({
    ...state,
    payments: change(state.payments, orderId, query => startQuery(query, String(orderId))),
  }),
  PAYMENTS_SUCCESS: (state, {orderId, data}) => ({
    ...state,
    payments: change(state.payments, orderId, query => finishQuery(query, data)),
  }),
  PAYMENTS_FAILURE: (state, {orderId}) => ({
    ...state,
    payments: change(state.payments, orderId, failQuery),
  }),
  GET_ORDER_PAYMENT_TYPES_REQUEST: (state, {orderId}) => ({
    ...state,
    orderPaymentTypes: change(state.orderPaymentTypes, orderId, query =>
      startQuery(query, String(orderId)),
    ),
  }),
  GET_ORDER_PAYMENT_TYPES_SUCCESS: (state, {orderId, data}) => ({
    ...state,
    orderPaymentTypes: change(state.orderPaymentTypes, orderId, query => finishQuery(query, data)),
  }),
  GET_ORDER_PAYMENT_TYPES_FAILURE: (state, {orderId}) => ({
    ...state,
    orderPaymentTypes: change(state.orderPaymentTypes, orderId, failQuery),
  }),
  CHANGE_PAYMENT_TYPE_SUCCESS: (state, {orderId, paymentTypeId}) => ({
    ...state,
    orderPaymentTypes: change(state.orderPaymentTypes, orderId, query => ({
      ...query,
      data: query.data?.map(group => ({
        ...group,
        items: group.items.map(type => ({...type, selected: type.id === paymentTypeId})),
      })),
    })),
    // Reload the invoices, because they depend on the payment method.
    payments: change(state.payments, orderId, markStale),
  }),
};
