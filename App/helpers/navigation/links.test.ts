/*
 * Checks how links are completed, classified and edited. The expected addresses are built from the
 * same constants that the helpers use, so the tests hold for whatever domain is configured. Most
 * groups are tables whose first column completes the test's title.
 */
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

// The link with “//” also contains a double slash in its path, which must survive: only the
// beginning of a link decides how it is completed. It has to be recognized before a single slash,
// or it would get the website's address in front.
test.each([
  ["a missing link becomes the website's home page", undefined, `${domainName}/`],
  [
    "a path without a leading slash gets the website's address",
    'catalog/toys',
    `${domainName}/catalog/toys`,
  ],
  ["a path with a leading slash gets the website's address", '/catalog/', `${domainName}/catalog/`],
  [
    'a link that starts with “//” gets the protocol “https:”',
    '//img.example/a//b.png',
    'https://img.example/a//b.png',
  ],
  ['a complete link stays unchanged', 'http://example.com/a', 'http://example.com/a'],
])('%s', (_, link, expected) => expect(processLink(link)).toBe(expected));

// The brand's path has no leading slash, so `processLink` adds one between the domain and the
// path.
test('builds links to the mobile website and to a brand', () => {
  expect(processLink('/cart/', true)).toBe(`${domainNameMobile}/cart/`);
  expect(getTrademarkLink('ochag')).toBe(`${domainName}/trademark/ochag/`);
});

test.each([
  ["accepts the website's domain", `https://${baseName}/catalog/`, true],
  ['accepts the subdomain "www"', `https://www.${baseName}`, true],
  ["accepts the app's protocol", `app://www.${baseName}/cart/`, true],
  ['accepts a link without a protocol', `www.${baseName}/cart/`, true],
  ['accepts the mobile website', `//m.${baseName}/cart/`, true],
  ["rejects a domain that only starts like the website's", `https://${baseName}.evil.com/`, false],
  ["rejects a domain that only ends like the website's", `https://evil-${baseName}/`, false],
  [
    "rejects another host with the website's domain in the query",
    `https://evil.com/?from=${baseName}`,
    false,
  ],
  [
    "rejects another host with the website's domain as the user name",
    `https://${baseName}@evil.com/`,
    false,
  ],
  [
    "rejects another host after the website's domain and a backslash",
    `https://${baseName}\\@evil.com/`,
    false,
  ],
  ['accepts a backslash in the query', `https://${baseName}/search/?q=a\\b`, true],
  ['rejects a path without a domain', '/cart/', false],
  ['rejects an empty link', '', false],
  ['rejects a missing link', undefined, false],
])('the check for links to the website %s', (_, link, expected) =>
  expect(isValidZVUrl(link)).toBe(expected),
);

// Having a scheme other than a web page's isn't enough: the link with the app's own protocol has
// the website's host, so it stays in the app. The last link begins with a slash and is completed
// to a page of the website before its scheme is checked.
test.each([
  ['to a phone number opens', 'tel:+78000000000', true],
  ['to an email address opens', `mailto:help@${baseName}`, true],
  ['to a messenger opens', 'viber://chat?number=5', true],
  ["with the app's own protocol doesn't open", `tavimart://www.${baseName}/cart/`, false],
  ["to a website doesn't open", 'HTTPS://example.com/', false],
  ["without a protocol doesn't open", '//example.com/', false],
  ["that only contains “tel:” in its query doesn't open", '/catalog/?from=tel:5', false],
])('a link %s another app', (_, link, expected) => {
  expect(isForOtherApp(link)).toBe(expected);
  // `addUtm` must return links to other apps unchanged, and must change all the others in this
  // table.
  expect(addUtm(link, 'card') === link).toBe(expected);
});

test.each([
  ['has no outer slashes and no query', '/catalog/toys/?f=1', 'catalog/toys'],
  ['keeps the slashes between its parts', '///a/b///', 'a/b'],
  ['is empty if the path is missing', undefined, ''],
])('the slug of a path %s', (_, slug, expected) => expect(getClearSlug(slug)).toBe(expected));

// Only the presence of "?" decides the separator, so "?a=1" gets "&" although it has no path.
test.each([
  ['"?" to a link without parameters', '/list/', '/list/?b=2'],
  ['"&" to a link with parameters', '/list/?a=1', '/list/?a=1&b=2'],
  ['"&" to a link that consists only of parameters', '?a=1', '?a=1&b=2'],
])('a parameter is added with %s', (_, url, expected) =>
  expect(setUrl(url, 'b', '2')).toBe(expected),
);

// The key includes its "=", because the function simply takes the text between the key and the
// next "&".
test('getUrlParam returns a parameter of a link, or an empty string if it is missing', () => {
  expect(getUrlParam('https://site/reset/?token=abc&email=a', 'token=')).toBe('abc');
  expect(getUrlParam('https://site/reset/', 'token=')).toBe('');
});

test('cutUrlParam removes all values of a parameter from a link', () => {
  // Both values of "back" go, while the other parameter and the anchor stay.
  expect(cutUrlParam('https://pay.example/a?x=1&back=2&back=3#end', 'back')).toBe(
    'https://pay.example/a?x=1#end',
  );
  // A text that can't be parsed as an address comes back as it was.
  expect(cutUrlParam('no address', 'back')).toBe('no address');
});

// For the bare home page, the rest after the domain is an empty string, so the whole link is
// returned instead.
test("removes the website's address from a link, unless nothing else would be left", () => {
  expect(removeDomainName(`${domainName}/cart/`)).toBe('cart/');
  expect(removeDomainName(`${domainName}/`)).toBe(`${domainName}/`);
});
