import type {PlacedOrder} from 'App/api/records/order';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {settings} from 'App/config/settings';
import {getHost} from 'App/helpers/navigation/links';

/** Payment settings from the app's manifest. */
type PaymentSwitches = {isBrowserPayment?: boolean; sberPayEnabled?: boolean};

/**
 * Whether the link is for the fast payment system. Such links contain a part that begins with the
 * word "qr" in their host or path. The query can contain any text, so it is ignored.
 */
const isFastPayment = (address: string) =>
  address
    .replace(/[?#].*/, '')
    .split(/[/.]/)
    .some(part => /^qr\b/.test(part));

/**
 * Returns where the user pays for an order: outside the app (`outside`), in the app of a bank that
 * they choose (`banks`), with the payment SDK of one bank (`kit`), or on a page in the app
 * (`page`).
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
