/*
 * Checks both directions of the website's list links. Paths and list settings become a link
 * through `getFullSlug` and `getListLink`, and a link becomes settings again through
 * `getDecodedLinkParams`, whose result goes on to `getSortAndFilters`. `getRouteNameFromUrl` then
 * chooses the screen from the resolved parameters and the view type. The expected links are
 * compared as exact text, so the order of the parameters and the characters left unencoded are
 * part of what is fixed here.
 */
import {Constants} from 'App/config/Constants';
import {
  getDecodedLinkParams,
  getFullSlug,
  getLinkExtraParams,
  getListLink,
  getRouteNameFromUrl,
  getSortAndFilters,
} from './listLinks';

const {domainName} = Constants;

// Parameters follow the order of the object in `shareLinkMessage`, and empty ones are left out.
// The ids 1 and 2 become strings before `JSON.stringify`, while the colon and comma stay readable
// because `encodeURI` keeps them.
test.each([
  ['a list without a path is empty', getListLink('', {sort: 'price'}), ''],
  [
    "a category's item list has a view type",
    getListLink('/catalog/toys/', {}),
    `${domainName}/catalog/toys/?viewtype=list`,
  ],
  [
    "a category's page has no view type",
    getListLink('/catalog/toys/', {isPage: true}),
    `${domainName}/catalog/toys/`,
  ],
  [
    'a filtered list contains the filters and the sorting',
    getListLink('/catalog/toys/', {sort: 'price', filters: {brand: [1, 2]}}),
    `${domainName}/catalog/toys/?viewtype=list&f=%7B%22brand%22:%5B%221%22,%222%22%5D%7D&sort=price`,
  ],
])('the link to %s', (_, link, expected) => expect(link).toBe(expected));

test('a shared link restores the query, sorting and filters, including special characters', () => {
  const query = 'C# & "C++" = 100%? 🧸';
  const filters = {size: ['1/2" & more', 'a=b'], price: ['100,500']};
  // The query must survive two encoding steps: `encodeURI` turns "%" into "%25", and the second
  // step covers "&", "#", "+", "=" and "?", which would otherwise split or end the value.
  const params = getDecodedLinkParams(getListLink('search', {sort: 'price', filters, query}));
  expect(params.q).toBe(query);
  // The price comes back as numbers, because `parseFilters` splits "100,500" at the comma. The
  // view type is empty, since a link with a query gets no `viewtype`.
  expect(getSortAndFilters(params)).toEqual({
    selectedFilters: {...filters, price: [100, 500]},
    sort: 'price',
    viewtype: '',
  });
});

// Cutting after one UTF-16 unit leaves a lone surrogate, on which `encodeURI` throws. `encodeLink`
// replaces it with U+FFFD, whose UTF-8 bytes are EF BF BD.
test('a link to a search can be created even if the query ends with half an emoji', () =>
  expect(getListLink('search', {query: '🧸'.slice(0, 1)})).toContain('?q=%EF%BF%BD'));

// Each "+" becomes a space before decoding, so an encoded "%2B" still ends up as a real plus. Only
// the first "=" separates the name from the value; the others are joined back.
test.each([
  ['a parameter without a value is undefined', 'x?a=1&b', {a: '1', b: undefined}],
  ['a link without "?" has no parameters', 'a=1', {}],
  ['an encoded value is decoded', 'x?f=%7B%7D', {f: '{}'}],
  ['a value can contain "="', 'x?token=YQ==', {token: 'YQ=='}],
  ['a value with an invalid "%" stays unchanged', 'x?sale=50%', {sale: '50%'}],
  // The website's forms encode spaces as "+".
  [
    'a "+" becomes a space, and the fragment is ignored',
    'search/?q=C%2B%2B+%D0%B4%D0%BB%D1%8F+%D0%B4%D0%B5%D1%82%D0%B5%D0%B9#items',
    {q: 'C++ для детей'},
  ],
  ['a missing link has no parameters', undefined, {}],
])('parameters of a link: %s', (_, link, expected) =>
  expect(getDecodedLinkParams(link)).toEqual(expected),
);

test('getLinkExtraParams returns the parameters of a link without decoding them', () =>
  expect(getLinkExtraParams('x?f=%7B%7D')).toEqual({f: '%7B%7D'}));

test('a link without "?" is read as parameters, unless the caller requires a "?"', () => {
  const isQuestionMarkRequired = true;
  expect(getLinkExtraParams('a=1&b')).toEqual({a: '1', b: undefined});
  expect(getLinkExtraParams('a=1', isQuestionMarkRequired)).toEqual({});
});

// The first text makes `JSON.parse` throw. The others are valid JSON but not plain objects, so
// they take the explicit type check instead.
test.each(['{"brand":', '5', '[]', 'null'])('invalid filters in a link are ignored: %p', f =>
  expect(getSortAndFilters({f})).toEqual({sort: '', viewtype: ''}),
);

// The order of the checks in `getFullSlug` matters: a brand's path wins over `fullSlug`, and a
// tree category returns `referer` before slice or route are read. In the promotion's case,
// "catalog/toys" doesn't contain "promo", so the route replaces it and "sale" is appended.
test.each([
  ['the path of a brand', {trademarkFullSlug: 'trademark/a', fullSlug: 'b'}, 'trademark/a'],
  [
    'the path in `referer` for a category in a tree',
    {treeCategoryId: 1, referer: '/catalog/', fullSlug: 'b'},
    '/catalog/',
  ],
  [
    'a path that starts with "superprice" for a category with special prices',
    {slice: 'is_loco', fullSlug: 'toys'},
    'superprice/toys',
  ],
  [
    'the path of special prices unchanged if it is complete',
    {slice: 'is_loco', fullSlug: '/superprice/toys'},
    '/superprice/toys',
  ],
  ['undefined for special prices without a category', {slice: 'is_loco'}, undefined],
  [
    'the path of a category unchanged if it already contains the route',
    {route: 'catalog', fullSlug: 'catalog/toys', fullUrlPath: '/toys/'},
    'catalog/toys',
  ],
  [
    'the route of a promotion followed by its URL path',
    {route: 'promo', fullSlug: 'catalog/toys', fullUrlPath: 'sale'},
    'promo/sale',
  ],
  ['the URL path of a list if it has no other path', {fullUrlPath: 'sale'}, 'sale'],
  ['undefined for a missing list', undefined, undefined],
])('getFullSlug returns %s', (_, params, expected) => expect(getFullSlug(params)).toBe(expected));

// A brand opens its own page only without a category and outside a catalogue link. After that, a
// view type leads to the item list, except for screens that already are one.
test.each([
  {
    link: 'the list of all brands',
    routeName: 'Category',
    params: {fullSlug: '/trademark/'},
    screen: 'Trademarks',
  },
  {link: 'a brand', routeName: 'ItemList', params: {trademarkId: 1}, screen: 'TrademarkBushes'},
  {
    link: "a brand's items in the catalogue",
    routeName: 'ItemList',
    params: {trademarkId: 1},
    isCatalogLink: true,
    screen: 'ItemList',
  },
  {
    link: "the item list of a brand's category",
    routeName: 'Category',
    params: {trademarkId: 1, categoryId: 2},
    viewtype: 'list',
    screen: 'ItemList',
  },
  {link: 'a promotion', routeName: 'PromoList', params: {}, viewtype: 'list', screen: 'PromoList'},
])(
  'a link to $link opens the screen $screen',
  ({routeName, params, viewtype = '', isCatalogLink, screen}) =>
    expect(getRouteNameFromUrl(routeName, params, {viewtype}, isCatalogLink)).toBe(screen),
);
