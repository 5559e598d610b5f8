import type {Api} from 'App/api/Api';
import type {OrderPaymentType} from 'App/api/records/payment';
import {Constants} from 'App/config/Constants';
import {toList, withoutNulls} from 'App/helpers/server/coerce';
import {getFormErrors, isOutcomeUnknown} from 'App/helpers/server/errors';
import {getPaymentTypeId} from 'App/store/order/paymentChoices';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {hasFailedFor} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {selectorSberToken} from 'App/store/user';
import {call, put, select, take} from 'typed-redux-saga';
import {handleOrderChangeFailure} from './handleOrderChangeFailure';
import {getSberApp} from './sberApp';

type Invoices = typeof paymentInvoiceActions;

/**
 * Loads the invoices of an order. If fewer are unpaid than before, one was paid, so also refetches
 * the screens that show the order.
 */
export function* getPayments(api: Api, {orderId, secret}: ReturnType<Invoices['paymentsRequest']>) {
  const sberToken = yield* select(selectorSberToken);
  const {ok, data} = yield* call(api.getPayments, orderId, sberToken, secret);
  if (!ok) {
    yield* put(paymentInvoiceActions.paymentsFailure(orderId));
    return;
  }
  const previousInvoices = yield* select(({order}) => order.payments[orderId]?.data);
  const unpaid = toList(withoutNulls(data?.items));
  yield* put(
    paymentInvoiceActions.paymentsSuccess(orderId, {unpaid, paid: toList(data?.paid_items)}),
  );
  const wasPaid = previousInvoices && unpaid.length < previousInvoices.unpaid.length;
  if (wasPaid) {
    yield* put(placedOrderActions.orderChanged());
  }
}

const toPaymentType = ({title, logoUrl, darkLogoUrl, ...type}: OrderPaymentType) => ({
  id: type.id,
  name: title,
  iconUrl: logoUrl,
  iconUrlDark: darkLogoUrl ?? logoUrl,
  fullFilledIcon: type.fullFilledIcon,
  subtitle: type.subtitle,
  bonus: type.bonus,
  is_disabled: type.disabled,
  selected: !!type.selected,
});

/** Loads the payment methods that an order can switch to, including the current one. */
function* loadTypes(api: Api, orderId: number | string) {
  const hasSberApp = yield* call(getSberApp);
  const isSberPayChosen = (yield* select(getPaymentTypeId)) === Constants.paymentTypes.sberPay;
  // Without the bank's app, list SberPay only if it is chosen in the checkout.
  const excluded = hasSberApp || isSberPayChosen ? '' : 'sber_pay';
  const {ok, data} = yield* call(api.getOrderPaymentTypes, orderId, excluded);
  return ok
    ? toList(data).map(({title, items}) => ({title, items: toList(items).map(toPaymentType)}))
    : undefined;
}

export function* getOrderPaymentTypes(
  api: Api,
  {orderId}: ReturnType<Invoices['getOrderPaymentTypesRequest']>,
) {
  const types = yield* loadTypes(api, orderId);
  yield* put(
    types
      ? paymentInvoiceActions.getOrderPaymentTypesSuccess(orderId, types)
      : paymentInvoiceActions.getOrderPaymentTypesFailure(orderId),
  );
}

const RESPONSE_TYPES = [
  paymentInvoiceActions.paymentsSuccess,
  paymentInvoiceActions.paymentsFailure,
  paymentInvoiceActions.getOrderPaymentTypesSuccess,
  paymentInvoiceActions.getOrderPaymentTypesFailure,
].map(({type}) => type);

/**
 * Waits until no request is pending. Don't wait for the response to one request instead: a newer
 * request cancels it, so that its response never arrives.
 */
function* waitWhile(isPending: (state: RootState) => boolean) {
  while (yield* select(isPending)) {
    yield* take(RESPONSE_TYPES);
  }
}

/** Loads the invoices through `getPayments` and waits for them. Returns undefined if that fails. */
function* loadPayments(order: {orderId: number | string; secret?: string}) {
  yield* put(paymentInvoiceActions.paymentsRequest(order));
  const selectQuery = (state: RootState) => state.order.payments[order.orderId];
  yield* waitWhile(state => selectQuery(state)?.pendingKey !== undefined);
  const query = yield* select(selectQuery);
  return hasFailedFor(query, String(order.orderId)) ? undefined : query?.data;
}

/** Reloads the invoices and passes them to the caller, who checks whether one was paid. */
export function* checkPayments(
  _api: Api,
  {orderId, secret, onSuccess, onFailure}: ReturnType<Invoices['checkPaymentsRequest']>,
) {
  const invoices = yield* loadPayments({orderId, secret});
  if (invoices) {
    onSuccess?.(invoices);
  } else {
    onFailure?.(getFormErrors());
  }
}

/** Loads the unpaid invoices of an order, and whether its payment method can be changed. */
export function* getPaymentsAndTypes(
  _api: Api,
  {orderId, onSuccess, onFailure}: ReturnType<Invoices['getPaymentsAndTypesRequest']>,
) {
  yield* put(paymentInvoiceActions.getOrderPaymentTypesRequest(orderId));
  const invoices = yield* loadPayments({orderId});
  const selectTypes = ({order}: RootState) => order.orderPaymentTypes[orderId];
  yield* waitWhile(state => selectTypes(state)?.pendingKey !== undefined);
  if (invoices) {
    const types = yield* select(selectTypes);
    const canChange = !!types?.data?.some(({items}) => items.length > 0);
    onSuccess?.({canChange, unpaid: invoices.unpaid});
  } else {
    onFailure?.(getFormErrors());
  }
}

/**
 * Checks in the order's payment methods whether the change was saved, because the response was
 * lost.
 */
function* isChosen(api: Api, orderId: number, paymentTypeId: number) {
  const types = yield* loadTypes(api, orderId);
  return !!types?.some(({items}) =>
    items.some(({id, selected}) => selected && id === paymentTypeId),
  );
}

export function* changePaymentType(
  api: Api,
  {orderId, paymentTypeId, ...reply}: ReturnType<Invoices['changePaymentTypeRequest']>,
) {
  const response = yield* call(api.changePaymentType, orderId, paymentTypeId);
  if (
    response.ok ||
    (isOutcomeUnknown(response) && (yield* isChosen(api, orderId, paymentTypeId)))
  ) {
    yield* put(paymentInvoiceActions.changePaymentTypeSuccess(orderId, paymentTypeId));
    yield* put(placedOrderActions.orderChanged());
    reply.onSuccess?.();
  } else {
    yield* handleOrderChangeFailure(response, reply);
  }
}
