import type {OrderPayment} from 'App/api/records/payment';
import type {PaymentButtonType} from 'App/helpers/order/orders';
import {getInstance} from 'App/navigation/navigationHandle';
import {openForeignTab} from 'App/platform/foreignTab';

type Choice = {
  /** The road that the buyer takes. */
  type: PaymentButtonType;
  contactNumber?: string;
  secret?: string;
};

/** Opens the page on which an invoice is paid. It belongs into the press itself: see `openForeignTab`. */
export const payInvoice = (
  orderId: number,
  {id}: Pick<OrderPayment, 'id'>,
  {type, ...choice}: Choice,
) => {
  const isSBP = type === 'sbp';
  if (!isSBP) {
    openForeignTab();
  }
  const title = isSBP || type === 'sber_green' ? '' : 'Оплата банковской картой';
  getInstance()?.push('PaymentGateway', {orderId, paymentId: id, isSBP, title, ...choice});
};
