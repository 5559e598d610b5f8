import type {OrderPayment} from 'App/api/records/payment';
import type {HandlerStore} from 'App/components/handlers/handlerProps';
import type {PaymentButtonType} from 'App/helpers/order/orders';
import {getInstance} from 'App/navigation/navigationHandle';
import {rememberPress} from 'App/navigation/rememberPage';
import {closeExternalTab, openExternalTab} from 'App/platform/externalTab';
import {initializeSber} from 'App/platform/kits/sberPay';
import {paymentInvoiceActions} from 'App/store/order/paymentInvoices';
import {placedOrderActions, selectIsOrderBusy} from 'App/store/order/placedOrders';
import {selectIsOffline, showOffline} from 'App/store/stuff';

type Choice = {
  /** How the buyer pays. */
  type: PaymentButtonType;
  contactNumber?: string;
  secret?: string;
};

/** Opens the page on which an invoice is paid. The press before it has called `openExternalTab`. */
export const payInvoice = (
  orderId: number,
  {id}: Pick<OrderPayment, 'id'>,
  {type, ...choice}: Choice,
) => {
  const isSBP = type === 'sbp' || undefined;
  if (isSBP) {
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

/** What there is to pay at once: of several invoices, and of several credits, the buyer chooses one. */
const findOnly = ([invoice, ...others]: OrderPayment[]) =>
  others.length || invoice?.paymentButton?.type === 'sber_green' ? undefined : invoice;

/**
 * A press on the button that pays an order: leads to the payment, or to the list of invoices where there is
 * something to choose.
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
  const {loadedKey, data} = getState().order.payments[orderId] ?? {};
  // Since the buyer has changed the way to pay, there may be another invoice. Several stay several.
  const known = loadedKey || (data?.unpaid.length ?? 0) > 1 ? data : undefined;
  const only = known && findOnly(known.unpaid);
  const isTabNeeded = !isSBP && (!known || (!!only && only.paymentButton?.type !== 'sbp'));
  const closeTab = isTabNeeded ? openExternalTab() : undefined;
  const isHere = rememberPress();
  const goOn = (unpaid: OrderPayment[] = []) => {
    dispatch(placedOrderActions.freeOrder(orderId));
    const invoice = findOnly(unpaid);
    const type = invoice?.paymentButton?.type ?? 'default';
    if (!isHere()) {
      // Nobody wants to pay on another page.
      closeTab?.();
    } else if (invoice) {
      if (type === 'sber_pay') {
        initializeSber();
      }
      payInvoice(orderId, invoice, {type: isSBP ? 'sbp' : type});
    } else {
      closeExternalTab();
      getInstance()?.push('CardPayment', {orderId, isSBP});
    }
  };
  dispatch(placedOrderActions.occupyOrder(orderId));
  dispatch(
    paymentInvoiceActions.checkPaymentsRequest({
      orderId,
      onSuccess: ({unpaid}) => goOn(unpaid),
      onFailure: () => goOn(),
    }),
  );
};
