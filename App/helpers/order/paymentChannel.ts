import type {PlacedOrder} from 'App/api/records/order';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {settings} from 'App/config/settings';
import {getHost} from 'App/helpers/navigation/links';

/** What the app's manifest says of payments. */
type PaymentSwitches = {isBrowserPayment?: boolean; sberPayEnabled?: boolean};

/** A part of the host or of the path says it; the query may hold any letters, and so may a part after its beginning. */
const isFastPayment = (address: string) =>
  address
    .replace(/[?#].*/, '')
    .split(/[/.]/)
    .some(part => /^qr\b/.test(part));

/**
 * Where an order is paid: outside the app, by the app of a bank that the buyer chooses, by the payment kit
 * of one bank, or on a page in the app.
 */
export const getPaymentChannel = (
  {payment_form_data, payment_id, paymentTypeId}: Omit<PlacedOrder, 'id'>,
  {isBrowserPayment, sberPayEnabled}: PaymentSwitches,
): 'outside' | 'banks' | 'kit' | 'page' => {
  const address = payment_form_data?.url ?? '';
  const host = getHost(address);
  const isRaiffeisen = `.${host}`.endsWith(`.${settings.raiffeisenHost}`);
  if (isRaiffeisen || (isBrowserPayment && host.includes('sber'))) {
    return 'outside';
  }
  if (isFastPayment(address)) {
    return 'banks';
  }
  const isBySberPay = paymentTypeId === Constants.paymentTypes.sberPay;
  return sberPayEnabled && isBySberPay && payment_id && AppConfig._isReadyForSPay ? 'kit' : 'page';
};
