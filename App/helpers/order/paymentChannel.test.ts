import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {getPaymentChannel} from './paymentChannel';

const SBER = 'https://securepayments.sberbank.ru/payment/merchants/page.html?mdOrder=70906e55';
const IN_BROWSER = {isBrowserPayment: true};
const BY_KIT = {sberPayEnabled: true};

test.each([
  ['a bank’s page opens in the app', SBER, {}, 'page'],
  ['a bank’s page opens in the browser if the manifest requires it', SBER, IN_BROWSER, 'outside'],
  [
    'the page of a bank that supports no payments in apps opens in the browser',
    'https://pay.raiffeisen.ru/qr/5',
    {},
    'outside',
  ],
  [
    'a page opens in the app even if its host ends with the name of a bank that supports no payments in apps',
    'https://notraiffeisen.ru/pay',
    {},
    'page',
  ],
  [
    'a fast payment link opens the list of banks',
    'https://qr.nspk.ru/AS10003P3RH0LJ2A9',
    {},
    'banks',
  ],
  [
    'a fast payment link is recognised by its path and opens the list of banks',
    'https://pay.example/qr/AS1000',
    {},
    'banks',
  ],
  [
    'a page opens in the app if the name of a bank is only in its path or query',
    'https://pay.example/aqr7/?token=qr&next=sber',
    IN_BROWSER,
    'page',
  ],
  ['without an address, the payment opens in the app', undefined, IN_BROWSER, 'page'],
])('%s', (_case, url, switches, channel) => {
  expect(getPaymentChannel({payment_form_data: {url}}, switches)).toBe(channel);
});

test.each([
  ['is used if it is ready', 7, true, 'kit'],
  ["isn't used without a payment id", undefined, true, 'page'],
  ["isn't used while it isn't ready", 7, false, 'page'],
])('the payment SDK %s', (_case, payment_id, isReady, channel) => {
  AppConfig._isReadyForSPay = isReady;
  const order = {payment_id, paymentTypeId: Constants.paymentTypes.sberPay};
  expect(getPaymentChannel(order, BY_KIT)).toBe(channel);
});
