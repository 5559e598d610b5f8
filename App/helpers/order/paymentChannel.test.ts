import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {getPaymentChannel} from './paymentChannel';

const SBER = 'https://securepayments.sberbank.ru/payment/merchants/page.html?mdOrder=70906e55';
const IN_BROWSER = {isBrowserPayment: true};
const BY_KIT = {sberPayEnabled: true};

test.each([
  ['a page of the bank', SBER, {}, 'page'],
  ['the same, where the app must not show it', SBER, IN_BROWSER, 'outside'],
  ['a bank that takes no money in apps', 'https://pay.raiffeisen.ru/qr/5', {}, 'outside'],
  ['a host that only ends like it', 'https://notraiffeisen.ru/pay', {}, 'page'],
  ['a link for all banks', 'https://qr.nspk.ru/AS10003P3RH0LJ2A9', {}, 'banks'],
  ['the same by its path', 'https://pay.example/qr/AS1000', {}, 'banks'],
  ['letters of a token', 'https://pay.example/aqr7/?token=qr&next=sber', IN_BROWSER, 'page'],
  ['no address', undefined, IN_BROWSER, 'page'],
])('%s', (_case, url, switches, channel) => {
  expect(getPaymentChannel({payment_form_data: {url}}, switches)).toBe(channel);
});

test.each([
  ['pays', 7, true, 'kit'],
  ['needs a payment', undefined, true, 'page'],
  ['needs the phone to be ready', 7, false, 'page'],
])('the payment SDK %s', (_case, payment_id, isReady, channel) => {
  AppConfig._isReadyForSPay = isReady;
  const order = {payment_id, paymentTypeId: Constants.paymentTypes.sberPay};
  expect(getPaymentChannel(order, BY_KIT)).toBe(channel);
});
