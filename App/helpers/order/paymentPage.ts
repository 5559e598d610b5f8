import type {PlacedOrder} from 'App/api/records/order';
import type {GatewayData} from 'App/api/records/payment';
import {Constants} from 'App/config/Constants';
import {settings} from 'App/config/settings';
import {cutUrlParam, getHost, getUrlParam, isOwnUrl} from 'App/helpers/navigation/links';
import {getPaymentChannel} from './paymentChannel';

const isOn = (address: string, host: string) => `.${getHost(address)}`.endsWith(`.${host}`);
const getPath = (address: string) => address.replace(/[?#].*/, '').replace(/^\w+:\/\/[^/]*/, '');

/** The server adds this parameter if the payment must open in the browser. */
const BROWSER_PARAM = 'taviAppEnvRedirectSource';
const BANK_APPS = /sbercredit|tbank|tpay/i;

const isForBrowser = (address: string) =>
  getUrlParam(address, `${BROWSER_PARAM}=`) === 'browser' ||
  BANK_APPS.test(address.replace(/[?#].*/, ''));

type PaymentPage = {
  url: string;
  /** Whether the payment opens outside the app, in the browser or in a bank's app. */
  isOutside: boolean;
  fields?: Record<string, unknown>;
};

/**
 * Payment, and the channel in which the user makes it: the app of a bank that they choose, the
 * payment SDK of one bank, or a page.
 */
export type OpenedPayment = {channel: 'banks' | 'kit' | 'page'; gateway: GatewayData};

/** Returns the link to the bank's app or page, or undefined if the server sent none. */
export const getPaymentLink = ({url, data}: GatewayData) => data?.tPayAppLink || url;

type Switches = Parameters<typeof getPaymentChannel>[1];

/**
 * Returns where the user pays for a newly placed order. Undefined if the server's response contains
 * no link or invoice that the app could open.
 */
export const getCreatedPayment = (
  order: PlacedOrder,
  switches: Switches,
): OpenedPayment | undefined => {
  const {payment_form_data: gateway = {}} = order;
  const channel = getPaymentChannel(order, switches);
  if (channel === 'kit' && gateway.data?.sdkBankInvoiceId) {
    return {channel, gateway};
  }
  // Treat a payment outside the app as a "page", too, because `getPaymentPage` decides where it
  // opens.
  return getPaymentLink(gateway)
    ? {channel: channel === 'banks' ? channel : 'page', gateway}
    : undefined;
};

export const getPaymentPage = (gateway: GatewayData, switches: Switches): PaymentPage => {
  const {url, method, data, body} = gateway;
  const link = getPaymentLink(gateway) ?? '';
  // Without `url`, the link is for a bank's app.
  const isOutside =
    !url ||
    isForBrowser(link) ||
    isForBrowser(url) ||
    getPaymentChannel({payment_form_data: gateway}, switches) === 'outside';
  if (isOutside) {
    return {url: cutUrlParam(link, BROWSER_PARAM), isOutside: true};
  }
  const hasFields = method?.toUpperCase() !== 'GET';
  return {url, isOutside: false, fields: hasFields ? (data ?? body) : undefined};
};

/**
 * Whether this page is the end of the payment process. The payment itself may have failed: declined
 * cards end here, too.
 */
export const isPaymentEnd = (visited: string, isLoaded: boolean): boolean => {
  const path = getPath(visited);
  if (isOwnUrl(visited)) {
    // Pages other than "/order/done/" must load first, because loading them tells the shop's server
    // the result of the payment.
    return isLoaded || path.includes('/order/done/');
  }
  return (
    (isOn(visited, settings.yandexHost) && path.includes('/web/success')) ||
    // The user continues in the bank's app.
    (isLoaded && getAppLinks(visited).length > 0)
  );
};

/**
 * Returns the links to banking apps that a page of the bank wants to open. Other websites can't
 * open apps.
 */
export const getAppLinks = (visited: string): string[] => {
  if (!isOn(visited, settings.sberHost) || !getPath(visited).includes('sberpay-opener.html')) {
    return [];
  }
  const [, links = ''] = /\[(.*?)\]/.exec(decodeAddress(visited)) ?? [];
  return links
    .split(',')
    .map(link => link.trim().replace(/^"|"$/g, ''))
    .filter(link => Constants.arrayOfSberLinks.some(scheme => link.startsWith(scheme)));
};

const decodeAddress = (address: string) => {
  try {
    return decodeURIComponent(address);
  } catch {
    return address;
  }
};

/**
 * Whether the page offers payment in instalments. When the user has finished, no new page loads,
 * but the app gets a `message` event.
 */
export const isSplitPage = (visited: string): boolean =>
  getHost(visited) === settings.yandexSplitHost && getPath(visited).startsWith('/checkout');
