import type {GatewayData, SbpBank} from 'App/api/records/payment';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';

/**
 * Steps of paying an invoice. The responses go to the caller's callbacks and not into the store, so
 * that a payment screen never opens with the data of another payment.
 */
export const paymentGatewayActions = createActions({
  /**
   * Loads the payment gateway's URL and data for an invoice. `contactNumber` is the number of the
   * credit line to pay from. `secret` comes from the link to a guest's order, which can't be paid
   * without it. The result contains `bankInvoiceId` if the user can pay in the bank's app.
   */
  orderPaymentRequest: (
    fields: {
      paymentId: number;
      hash: string;
      contactNumber?: string;
      secret?: string;
    } & FormCallbacks<{gateway: GatewayData; bankInvoiceId?: string}>,
  ) => fields,
  /** Loads the banks whose apps can pay with this link. */
  getQRPaymentRequest: (fields: {link: string} & FormCallbacks<SbpBank[]>) => fields,
  /** Checks whether the bank has received the payment. */
  getQrPaymentStatusRequest: (
    fields: {paymentId: number} & FormCallbacks<{isPaid: boolean; orderId?: number}>,
  ) => fields,
});
