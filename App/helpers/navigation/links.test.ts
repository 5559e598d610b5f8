import {Constants} from 'App/config/Constants';
import {
  addUtm,
  cutUrlParam,
  getClearSlug,
  getUrlParam,
  isForOtherApp,
  isValidZVUrl,
  processLink,
  removeDomainName,
  setUrl,
} from './links';
import {getTrademarkLink} from './trademarkLink';

const {domainName, domainNameMobile, baseName} = Constants;

test.each([
  [undefined, `${domainName}/`],
  ['catalog/toys', `${domainName}/catalog/toys`],
  ['/catalog/', `${domainName}/catalog/`],
  ['//img.example/a//b.png', 'https://img.example/a//b.png'],
  ['http://example.com/a', 'http://example.com/a'],
])('makes %p absolute', (link, expected) => expect(processLink(link)).toBe(expected));

test('builds links to the mobile website and to a brand', () => {
  expect(processLink('/cart/', true)).toBe(`${domainNameMobile}/cart/`);
  expect(getTrademarkLink('ochag')).toBe(`${domainName}/trademark/ochag/`);
});

test.each([
  [`https://${baseName}/catalog/`, true],
  [`https://www.${baseName}`, true],
  [`app://www.${baseName}/cart/`, true],
  [`www.${baseName}/cart/`, true],
  [`//m.${baseName}/cart/`, true],
  [`https://${baseName}.evil.com/`, false],
  [`https://evil-${baseName}/`, false],
  [`https://evil.com/?from=${baseName}`, false],
  [`https://${baseName}@evil.com/`, false],
  [`https://${baseName}\\@evil.com/`, false],
  [`https://${baseName}/search/?q=a\\b`, true],
  ['/cart/', false],
  ['', false],
  [undefined, false],
])('%p is a link to the website: %p', (link, expected) =>
  expect(isValidZVUrl(link)).toBe(expected),
);

test.each([
  ['tel:+78000000000', true],
  [`mailto:help@${baseName}`, true],
  ['viber://chat?number=5', true],
  [`tavimart://www.${baseName}/cart/`, false],
  ['HTTPS://example.com/', false],
  ['//example.com/', false],
  ['/catalog/?from=tel:5', false],
])('%p opens another app: %p', (link, expected) => {
  expect(isForOtherApp(link)).toBe(expected);
  expect(addUtm(link, 'card') === link).toBe(expected);
});

test.each([
  ['/catalog/toys/?f=1', 'catalog/toys'],
  ['///a/b///', 'a/b'],
  [undefined, ''],
])('converts %p to the slug "%s"', (slug, expected) => expect(getClearSlug(slug)).toBe(expected));

test.each([
  ['/list/', '/list/?b=2'],
  ['/list/?a=1', '/list/?a=1&b=2'],
  ['?a=1', '?a=1&b=2'],
])('adds a parameter to %p', (url, expected) => expect(setUrl(url, 'b', '2')).toBe(expected));

test('reads a parameter of a link', () => {
  expect(getUrlParam('https://site/reset/?token=abc&email=a', 'token=')).toBe('abc');
  expect(getUrlParam('https://site/reset/', 'token=')).toBe('');
});

test('removes a parameter from a link', () => {
  expect(cutUrlParam('https://pay.example/a?x=1&back=2&back=3#end', 'back')).toBe(
    'https://pay.example/a?x=1#end',
  );
  expect(cutUrlParam('no address', 'back')).toBe('no address');
});

test("removes the website's address from a link, unless nothing else would be left", () => {
  expect(removeDomainName(`${domainName}/cart/`)).toBe('cart/');
  expect(removeDomainName(`${domainName}/`)).toBe(`${domainName}/`);
});
