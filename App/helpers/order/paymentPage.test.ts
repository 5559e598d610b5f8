import {getAppLinks, getPaymentPage, isPaymentEnd} from './paymentPage';

const BANK = 'https://pay.bank.example/page';
const fields = {sum: 5};

test.each([
  [
    'a page without form data if the method is GET',
    {url: BANK, method: 'GET', data: fields},
    {url: BANK},
  ],
  [
    'a page with form data if the method is POST',
    {url: BANK, method: 'POST', data: fields},
    {url: BANK, fields},
  ],
  [
    'a page with form data if the server sends the data in `body`, as for new orders',
    {url: BANK, method: 'POST', body: fields},
    {url: BANK, fields},
  ],
  [
    'the browser if the server requires it',
    {url: `${BANK}?a=1&taviAppEnvRedirectSource=browser`},
    {url: `${BANK}?a=1`, isOutside: true},
  ],
  [
    'a bank’s app if the server sends a link to it',
    {url: BANK, data: {tPayAppLink: 'https://www.tbank.ru/tpay/1'}},
    {url: 'https://www.tbank.ru/tpay/1', isOutside: true},
  ],
  [
    'a page in the app even if its query contains the name of a bank’s app',
    {url: `${BANK}?next=tpay`},
    {url: `${BANK}?next=tpay`},
  ],
  [
    'the browser for a bank that supports no payments in apps',
    {url: 'https://pay.raiffeisen.ru/1'},
    {url: 'https://pay.raiffeisen.ru/1', isOutside: true},
  ],
])('a payment opens %s', (_case, gateway, page) => {
  expect(getPaymentPage(gateway, {})).toEqual({isOutside: false, fields: undefined, ...page});
});

const OPENER = 'https://pay.sberbank.ru/sberpay-opener.html';
const LINKS = encodeURIComponent('["sberpay://pay?id=1","tel:112","evil://x"]');

test.each([
  [
    'the payment ends as soon as the shop’s last page starts to load',
    'https://www.tavimart.ru/order/done/5/',
    false,
    true,
  ],
  [
    'the payment doesn’t end while another page of the shop is loading',
    'https://www.tavimart.ru/pay/back/',
    false,
    false,
  ],
  [
    'the payment ends once another page of the shop has loaded',
    'https://www.tavimart.ru/pay/back/',
    true,
    true,
  ],
  [
    'the shop’s address in a query doesn’t end the payment',
    `${BANK}?back=https://www.tavimart.ru/order/done/`,
    true,
    false,
  ],
  [
    'a host that looks like the shop’s doesn’t end the payment',
    'https://tavimart.ru.example/order/done/',
    true,
    false,
  ],
  [
    'the last page of a payment service ends the payment',
    'https://pay.yandex.ru/web/success?id=1',
    true,
    true,
  ],
  ['a bank’s page that opens its app ends the payment', `${OPENER}?links=${LINKS}`, true, true],
])('%s', (_case, visited, isLoaded, isEnd) => {
  expect(isPaymentEnd(visited, isLoaded)).toBe(isEnd);
});

test('only the bank’s page can open apps, and only the bank’s own apps', () => {
  expect(getAppLinks(`${OPENER}?links=${LINKS}`)).toEqual(['sberpay://pay?id=1']);
  expect(getAppLinks(`https://evil.example/sberpay-opener.html?links=${LINKS}`)).toEqual([]);
});
