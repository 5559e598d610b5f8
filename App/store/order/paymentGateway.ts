import type {GatewayData, SbpBank} from 'App/api/records/payment';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';

/**
 * The steps of paying one invoice. Their answers go to the caller's callbacks and not into the store, so that the
 * page of one payment can't open with what was answered for another.
 */
export const paymentGatewayActions = createActions({
  /** Asks where to pay. `contactNumber`: the credit line that pays; a guest's order needs the secret of its link. */
  orderPaymentRequest: (
    fields: {
      paymentId: number;
      hash: string;
      contactNumber?: string;
      secret?: string;
      /** `bankInvoiceId`: with this the bank's payment kit can take the payment, in one of the bank's apps. */
    } & FormCallbacks<{gateway: GatewayData; bankInvoiceId?: string}>,
  ) => fields,
  /** The banks whose apps can pay by a link. */
  getQRPaymentRequest: (fields: {link: string} & FormCallbacks<SbpBank[]>) => fields,
  /** Whether the bank has the money. */
  getQrPaymentStatusRequest: (
    fields: {paymentId: number} & FormCallbacks<{isPaid: boolean; orderId?: number}>,
  ) => fields,
});
