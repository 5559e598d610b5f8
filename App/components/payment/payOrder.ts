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
import {selectIsOffline, showOffline} from 'App/store/stuff';

type Choice = {
  /** Payment method. */
  type: PaymentButtonType;
  contactNumber?: string;
  secret?: string;
};

/** Opens the payment page of an invoice. Call `openExternalTab` before, during the press. */
export const payInvoice = (
  orderId: number,
  {id}: Pick<OrderPayment, 'id'>,
  {type, ...choice}: Choice,
) => {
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
 * Returns the only invoice. Undefined if the user has to choose between several invoices, or
 * between the credits of a `sber_green` invoice.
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
 * Handles a press on "pay": opens the payment, or the list of invoices if the user has to choose
 * one.
 */
export const payOrder = (
  {orderId, isSBP}: {orderId: number; isSBP?: boolean},
  {dispatch, getState}: HandlerStore,
) => {
  if (selectIsOffline(getState())) {
    dispatch(showOffline());
    return;
  }
  if (selectIsOrderBusy(getState(), orderId)) {
    return;
  }
  const {data, isCurrent} = readQuery(getState().order.payments[orderId], String(orderId));
  // Ignore a stale list with a single invoice, because a change of the payment method may have
  // replaced this invoice.
  const invoices = isCurrent || (data?.unpaid.length ?? 0) > 1 ? data : undefined;
  // Browsers open a tab only during the press. Open it now if the payment may need the bank's page.
  const isTabNeeded = !isSBP && mayOpenBankPage(invoices?.unpaid);
  const closeTab = isTabNeeded ? openExternalTab() : undefined;
  const isHere = rememberPress();
  const openPayment = (unpaid: OrderPayment[] = []) => {
    dispatch(placedOrderActions.freeOrder(orderId));
    const invoice = findOnlyInvoice(unpaid);
    const type = invoice?.paymentButton?.type ?? 'default';
    if (!isHere()) {
      // The user has left the page, so don't open the payment.
      closeTab?.();
    } else if (invoice) {
      if (type === 'sber_pay') {
        initializeSber();
      }
      payInvoice(orderId, invoice, {type: isSBP ? 'sbp' : type});
    } else {
      // Open the list of invoices. The user selects one there, or reloads the list if the request
      // has failed.
      closeExternalTab();
      getInstance()?.push('CardPayment', {orderId, isSBP});
    }
  };
  dispatch(placedOrderActions.occupyOrder(orderId));
  dispatch(
    paymentInvoiceActions.checkPaymentsRequest({
      orderId,
      onSuccess: ({unpaid}) => openPayment(unpaid),
      onFailure: () => openPayment(),
    }),
  );
};
