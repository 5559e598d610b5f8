import type {Api} from 'App/api/Api';
import {toList, withoutNulls} from 'App/helpers/server/coerce';
import {getFormErrors} from 'App/helpers/server/errors';
import type {paymentGatewayActions} from 'App/store/order/paymentGateway';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {call, put} from 'typed-redux-saga';
import {getSberApp} from './sberApp';

type Gateway = typeof paymentGatewayActions;

/**
 * Requests the bank's page or link for an invoice. `bankInvoiceId` is for paying in the bank's app,
 * so it is only set if the app is installed.
 */
export function* orderPayment(
  api: Api,
  {
    paymentId,
    hash,
    contactNumber,
    secret,
    onSuccess,
    onFailure,
  }: ReturnType<Gateway['orderPaymentRequest']>,
) {
  const response = yield* call(api.orderPayment, paymentId, hash, contactNumber, secret);
  if (!response.ok || !response.data) {
    onFailure?.(getFormErrors(response));
    return;
  }
  const gateway = withoutNulls(response.data);
  const hasSberApp = yield* call(getSberApp);
  onSuccess?.({gateway, bankInvoiceId: hasSberApp ? gateway.data?.sdkBankInvoiceId : undefined});
}

export function* getQrPayment(
  api: Api,
  {link, onSuccess, onFailure}: ReturnType<Gateway['getQRPaymentRequest']>,
) {
  const response = yield* call(api.getQRPayment, link);
  if (response.ok) {
    onSuccess?.(toList(withoutNulls(response.data?.bank_list)));
  } else {
    onFailure?.(getFormErrors(response));
  }
}

export function* getQrPaymentStatus(
  api: Api,
  {paymentId, onSuccess, onFailure}: ReturnType<Gateway['getQrPaymentStatusRequest']>,
) {
  const response = yield* call(api.getQrPaymentStatus, paymentId);
  if (response.ok && response.data?.status) {
    const {status, orderId} = response.data;
    const isPaid = status === 'done';
    if (isPaid) {
      yield* put(placedOrderActions.orderChanged());
    }
    onSuccess?.({isPaid, orderId});
  } else {
    onFailure?.(getFormErrors(response));
  }
}
