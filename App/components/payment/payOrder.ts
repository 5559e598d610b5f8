import type {OrderPayment} from 'App/api/records/payment';
import type {HandlerStore} from 'App/components/handlers/handlerProps';
import type {PaymentButtonType} from 'App/helpers/order/orders';
import {getInstance} from 'App/navigation/navigationHandle';
import {rememberPress} from 'App/navigation/rememberPage';
import {closeExternalTab, openExternalTab} from 'App/platform/externalTab';
import {initializeSber} from 'App/platform/kits/sberPay';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {placedOrderActions, selectIsOrderBusy} from 'App/store/order/placedOrders';
import {readQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {selectIsOffline, showOffline} from 'App/store/stuff';

type Choice = {
  type: PaymentButtonType;
  contactNumber?: string;
  secret?: string;
};

type PressedPayment = {orderId: number; isSBP?: boolean};

/**
 * Opens the payment page of an invoice. If the payment may need the bank's page, call
 * `openExternalTab` in the press handler first, because browsers block tabs that open later.
 */
export const payInvoice = (
  orderId: number,
  {id}: Pick<OrderPayment, 'id'>,
  {type, ...choice}: Choice,
) => {
  // Undefined instead of false, which would appear in the URL.
  const isSBP = type === 'sbp' || undefined;
  if (isSBP) {
    // Close the browser tab, because the user selects their bank in the app.
    closeExternalTab();
  }
  getInstance()?.push('PaymentGateway', {
    orderId,
    paymentId: id,
    isSBP,
    isPressed: true,
    ...choice,
  });
};

/**
 * Returns the invoice if there is exactly one. Undefined for a `sber_green` invoice, because the
 * user may have to choose a credit line first.
 */
const findOnlyInvoice = ([invoice, ...others]: OrderPayment[]) =>
  others.length || invoice?.paymentButton?.type === 'sber_green' ? undefined : invoice;

/**
 * Whether the payment may open the bank's page. `unpaid` is undefined if the invoices are unknown.
 */
const mayOpenBankPage = (unpaid?: OrderPayment[]) => {
  if (!unpaid) {
    return true;
  }
  const onlyInvoice = findOnlyInvoice(unpaid);
  return !!onlyInvoice && onlyInvoice.paymentButton?.type !== 'sbp';
};

/**
 * Returns the unpaid invoices that are already in the store. Undefined if none are loaded, or if
 * they may be wrong.
 */
const readUnpaidInvoices = (state: RootState, orderId: number) => {
  const {data, isCurrent} = readQuery(state.order.payments[orderId], String(orderId));
  // Ignore a stale list with a single invoice, because a change of the payment method may have
  // replaced this invoice.
  const hasSeveral = (data?.unpaid.length ?? 0) > 1;
  return isCurrent || hasSeveral ? data?.unpaid : undefined;
};

const openPayment = (unpaid: OrderPayment[], {orderId, isSBP}: PressedPayment) => {
  const invoice = findOnlyInvoice(unpaid);
  if (!invoice) {
    closeExternalTab();
    // Let the user select an invoice, or reload the list if the request has failed.
    getInstance()?.push('CardPayment', {orderId, isSBP});
    return;
  }
  const type = invoice.paymentButton?.type ?? 'default';
  if (type === 'sber_pay') {
    initializeSber();
  }
  payInvoice(orderId, invoice, {type: isSBP ? 'sbp' : type});
};

/**
 * Handles a press on "pay": reloads the invoices of the order, and then opens the payment or the
 * list of invoices.
 */
export const payOrder = (pressed: PressedPayment, {dispatch, getState}: HandlerStore) => {
  const {orderId, isSBP} = pressed;
  if (selectIsOffline(getState())) {
    dispatch(showOffline());
    return;
  }
  if (selectIsOrderBusy(getState(), orderId)) {
    return;
  }
  // Browsers open a tab only during the press. Open it now if the payment may need the bank's page.
  const isTabNeeded = !isSBP && mayOpenBankPage(readUnpaidInvoices(getState(), orderId));
  const closeTab = isTabNeeded ? openExternalTab() : undefined;
  const isHere = rememberPress();
  const finish = (unpaid: OrderPayment[]) => {
    dispatch(placedOrderActions.freeOrder(orderId));
    if (isHere()) {
      openPayment(unpaid, pressed);
    } else {
      // The user has left the page, so don't open the payment.
      closeTab?.();
    }
  };
  dispatch(placedOrderActions.occupyOrder(orderId));
  dispatch(
    paymentInvoiceActions.checkPaymentsRequest({
      orderId,
      onSuccess: ({unpaid}) => finish(unpaid),
      onFailure: () => finish([]),
    }),
  );
};
