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

test.each([
  [getListLink('', {sort: 'price'}), ''],
  [getListLink('/catalog/toys/', {}), `${domainName}/catalog/toys/?viewtype=list`],
  [getListLink('/catalog/toys/', {isPage: true}), `${domainName}/catalog/toys/`],
  [
    getListLink('/catalog/toys/', {sort: 'price', filters: {brand: [1, 2]}}),
    `${domainName}/catalog/toys/?viewtype=list&f=%7B%22brand%22:%5B%221%22,%222%22%5D%7D&sort=price`,
  ],
])('builds the list link "%s"', (link, expected) => expect(link).toBe(expected));

test('a shared link restores the query, sorting and filters, including special characters', () => {
  const query = 'C# & "C++" = 100%? 🧸';
  const filters = {size: ['1/2" & more', 'a=b'], price: ['100,500']};
  const params = getDecodedLinkParams(getListLink('search', {sort: 'price', filters, query}));
  expect(params.q).toBe(query);
  expect(getSortAndFilters(params)).toEqual({
    selectedFilters: {...filters, price: [100, 500]},
    sort: 'price',
    viewtype: '',
  });
});

test('shares a query that ends with half an emoji', () =>
  expect(getListLink('search', {query: '🧸'.slice(0, 1)})).toContain('?q=%EF%BF%BD'));

test.each([
  ['x?a=1&b', {a: '1', b: undefined}],
  ['a=1', {}],
  ['x?f=%7B%7D', {f: '{}'}],
  ['x?token=YQ==', {token: 'YQ=='}],
  ['x?sale=50%', {sale: '50%'}],
  // Encoded by a form on the website.
  [
    'search/?q=C%2B%2B+%D0%B4%D0%BB%D1%8F+%D0%B4%D0%B5%D1%82%D0%B5%D0%B9#items',
    {q: 'C++ для детей'},
  ],
  [undefined, {}],
])('decodes the parameters of %p', (link, expected) =>
  expect(getDecodedLinkParams(link)).toEqual(expected),
);

test('can read the parameters of a link without decoding them', () => {
  expect(getLinkExtraParams('x?f=%7B%7D')).toEqual({f: '%7B%7D'});
  expect(getLinkExtraParams('a=1&b')).toEqual({a: '1', b: undefined});
  expect(getLinkExtraParams('a=1', true)).toEqual({});
});

test.each(['{"brand":', '5', '[]', 'null'])('ignores the invalid filters %p', f =>
  expect(getSortAndFilters({f})).toEqual({sort: '', viewtype: ''}),
);

test.each([
  ['a brand', {trademarkFullSlug: 'trademark/a', fullSlug: 'b'}, 'trademark/a'],
  [
    'the list from which a category was opened',
    {treeCategoryId: 1, referer: '/catalog/', fullSlug: 'b'},
    '/catalog/',
  ],
  ['a category with special prices', {slice: 'is_loco', fullSlug: 'toys'}, 'superprice/toys'],
  [
    'special prices with a complete path',
    {slice: 'is_loco', fullSlug: '/superprice/toys'},
    '/superprice/toys',
  ],
  ['special prices without a category', {slice: 'is_loco'}, undefined],
  [
    'a category whose path contains its route',
    {route: 'catalog', fullSlug: 'catalog/toys', fullUrlPath: '/toys/'},
    'catalog/toys',
  ],
  [
    'a path that continues its route',
    {route: 'promo', fullSlug: 'catalog/toys', fullUrlPath: 'sale'},
    'promo/sale',
  ],
  ['a route with only a URL path', {fullUrlPath: 'sale'}, 'sale'],
  ['missing params', undefined, undefined],
])('returns the path of %s', (_, params, expected) => expect(getFullSlug(params)).toBe(expected));

test.each([
  ['the list of all brands', 'Category', {fullSlug: '/trademark/'}, '', false, 'Trademarks'],
  ['the categories of a brand', 'ItemList', {trademarkId: 1}, '', false, 'TrademarkBushes'],
  [
    'the items of a brand in a link to the catalogue',
    'ItemList',
    {trademarkId: 1},
    '',
    true,
    'ItemList',
  ],
  [
    'a category as a list of items',
    'Category',
    {trademarkId: 1, categoryId: 2},
    'list',
    false,
    'ItemList',
  ],
  ['a promotion on its own screen', 'PromoList', {}, 'list', false, 'PromoList'],
])('opens %s', (_, name, params, viewtype, isCatalog, expected) =>
  expect(getRouteNameFromUrl(name, params, {viewtype}, isCatalog)).toBe(expected),
);
