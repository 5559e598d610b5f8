import type {PlacedOrder} from 'App/api/records/order';
import type {GatewayData} from 'App/api/records/payment';
import {Constants} from 'App/config/Constants';
import {settings} from 'App/config/settings';
import {cutUrlParam, getHost, getUrlParam, isOwnUrl} from 'App/helpers/navigation/links';
import {getPaymentChannel} from './paymentChannel';

const isOn = (address: string, host: string) => `.${getHost(address)}`.endsWith(`.${host}`);
const getPath = (address: string) => address.replace(/[?#].*/, '').replace(/^\w+:\/\/[^/]*/, '');

/** By this parameter the server sends a payment to the browser. */
const SOURCE = 'taviAppEnvRedirectSource';
const BANK_APPS = /sbercredit|tbank|tpay/i;

const isForBrowser = (address: string) =>
  getUrlParam(address, `${SOURCE}=`) === 'browser' || BANK_APPS.test(address.replace(/[?#].*/, ''));

type PaymentPage = {
  url: string;
  /** It is paid in the browser, or in a bank's app. */
  isOutside: boolean;
  fields?: Record<string, unknown>;
};

/** Where it is paid: by one of many banks, by the payment kit of one, or on a page. */
export type OpenedPayment = {channel: 'banks' | 'kit' | 'page'; gateway: GatewayData};

/** The bank's app or page that takes the money; nothing where the server names none. */
export const getPaymentLink = ({url, data}: GatewayData) => data?.tPayAppLink || url;

type Switches = Parameters<typeof getPaymentChannel>[1];

/** Where an order is paid that was just placed; absent where its answer doesn't say. */
export const getCreatedPayment = (
  order: PlacedOrder,
  switches: Switches,
): OpenedPayment | undefined => {
  const {payment_form_data: gateway = {}} = order;
  const channel = getPaymentChannel(order, switches);
  if (channel === 'kit' && gateway.data?.sdkBankInvoiceId) {
    return {channel, gateway};
  }
  return getPaymentLink(gateway)
    ? {channel: channel === 'banks' ? channel : 'page', gateway}
    : undefined;
};

/** What opens where the server lets an invoice be paid. */
export const getPaymentPage = (gateway: GatewayData, switches: Switches): PaymentPage => {
  const {url, method, data, body} = gateway;
  const link = getPaymentLink(gateway) ?? '';
  const isOutside =
    !url ||
    isForBrowser(link) ||
    isForBrowser(url) ||
    getPaymentChannel({payment_form_data: gateway}, switches) === 'outside';
  return {
    url: isOutside ? cutUrlParam(link, SOURCE) : url,
    isOutside,
    fields: isOutside || method?.toUpperCase() === 'GET' ? undefined : (data ?? body),
  };
};

/**
 * Whether a page that the payment has led to ends it. That says nothing of the money: declined cards end
 * there, too.
 */
export const isPaymentEnd = (visited: string, isLoaded: boolean): boolean => {
  const path = getPath(visited);
  if (isOwnUrl(visited)) {
    // Other pages of the shop's tell its server how the payment went, by being loaded.
    return isLoaded || path.includes('/order/done/');
  }
  return (
    (isOn(visited, settings.yandexHost) && path.includes('/web/success')) ||
    (isLoaded && getAppLinks(visited).length > 0)
  );
};

/** The apps that a page of the bank wants to pay with. Nobody else can have one opened. */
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

/** Where instalments are agreed on. It tells its frames, not its address, when that is done. */
export const isSplitPage = (visited: string): boolean =>
  getHost(visited) === settings.yandexSplitHost && getPath(visited).startsWith('/checkout');
