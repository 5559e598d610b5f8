/*
 * Checks the conversion between navigation states and web addresses in both directions. An address
 * must open a state that gives the same address again, a reload must bring back the pages
 * underneath, and an address that can't be opened as written must lead to a valid page. Two
 * helpers build the expected states, one for pages in a tab and one for pages above the tabs.
 */
import {getAddress, getPagesBelow, getStateFromPath, type Route} from './webAddress';

/**
 * The last route is the open page, and those before it lie underneath. `/home/ItemView?itemId=5`
 * therefore expects `Catalog` first and `ItemView` second.
 */
const inTab = (name: string, ...routes: Route[]) => ({
  routes: [{name: 'Main', state: {routes: [{name, state: {routes}}]}}],
});
/**
 * Puts a route beside `Main` in the root stack, so that the home page remains below it.
 */
const over = (route: Route) => ({
  routes: [...inTab('TabCatalog', {name: 'Catalog'}).routes, route],
});

// Each address must be spelled exactly as `getAddress` writes it, since the test also converts the
// state back. The order of the params and their encoding count, for example `%2C` for the comma in
// `71,72`.
test.each([
  ['the home page', '/', inTab('TabCatalog', {name: 'Catalog'})],
  ['the cart', '/cart', inTab('TabCart', {name: 'Cart'})],
  [
    'an item',
    '/home/ItemView?itemId=5',
    inTab('TabCatalog', {name: 'Catalog'}, {name: 'ItemView', params: {itemId: 5}}),
  ],
  [
    'a category with filters',
    '/home/Category?categoryId=5&sort=-price&selectedFilters=%7B%22price%22%3A%5B10%2C20%5D%7D',
    inTab(
      'TabCatalog',
      {name: 'Catalog'},
      {
        name: 'Category',
        params: {categoryId: 5, sort: '-price', selectedFilters: {price: [10, 20]}},
      },
    ),
  ],
  [
    'a notice about items in the cart',
    '/OtherItemList/OtherItemList?listType=temperature&accepted=%5B%22qty%22%5D',
    over({
      name: 'OtherItemList',
      state: {
        routes: [{name: 'OtherItemList', params: {listType: 'temperature', accepted: ['qty']}}],
      },
    }),
  ],
  [
    "the list of items that can't be delivered",
    '/OtherItemList/OtherItemList?listType=temperature&deliveryRestrictions=71%2C72&isRussianPostRestricted=true',
    over({
      name: 'OtherItemList',
      state: {
        routes: [
          {
            name: 'OtherItemList',
            params: {
              listType: 'temperature',
              deliveryRestrictions: '71,72',
              isRussianPostRestricted: true,
            },
          },
        ],
      },
    }),
  ],
  [
    'a single wish list',
    '/wish/WishList?collectionId=5',
    inTab('TabWish', {name: 'WishList'}, {name: 'WishList', params: {collectionId: 5}}),
  ],
  [
    'a page without params',
    '/profile/BonusInfo',
    inTab('TabProfile', {name: 'Profile'}, {name: 'BonusInfo', params: {}}),
  ],
  [
    'a screen outside all flows',
    '/OrderFeedbackForm',
    over({name: 'OrderFeedbackForm', params: {}}),
  ],
  [
    'a page in the web view',
    '/ContentScreens/Info?url=%2Fhelp%2F%3Fb%3D1&method=GET&interceptAllUrl=true',
    over({
      name: 'ContentScreens',
      state: {
        routes: [{name: 'Info', params: {url: '/help/?b=1', method: 'GET', interceptAllUrl: true}}],
      },
    }),
  ],
])('%s has a URL that opens it again', (_case, address, state) => {
  // `toEqual` skips keys that are `undefined`, but it tells an empty `params` from a missing one:
  // `/profile/BonusInfo` gives an empty object, `/cart` none.
  expect(getStateFromPath(address)).toEqual(state);
  expect(getAddress(state)).toBe(address);
});

test('a URL only contains the params that its route declares', () => {
  const params = {
    itemId: 5,
    itemSid: undefined,
    title: 'Мишка',
    pageType: 'item',
    onBack: () => undefined,
    data: [{}],
  };
  // The first segment comes from the tab, and the wish list below the item leaves no trace in the
  // address. `title` stays out even though it is plain text that a URL could hold.
  expect(getAddress(inTab('TabWish', {name: 'WishList'}, {name: 'ItemView', params}))).toBe(
    '/wish/ItemView?itemId=5',
  );
});

test('the URL of an order contains its number, even if the checkout has opened the order', () => {
  // The order has no `state` of its own here, only the nested `screen` and `params` with which
  // React Navigation opens a screen inside a flow. The number has to be found there.
  const order = {name: 'OrderInfo', params: {screen: 'OrderInfo', params: {orderID: 5}}};
  expect(getAddress(over({name: 'StepsOrder', state: {routes: [order]}}))).toBe(
    '/StepsOrder/OrderInfo?orderID=5',
  );
});

// `opened` lists the pages from the oldest to the current one, and `found` those expected after
// the reload. Without `opened`, nothing may get lost. The first case passes an empty `below`, yet
// still expects the cart under the checkout.
test.each([
  {
    what: 'the cart is below the checkout, even if a URL has opened the checkout',
    found: ['/cart', '/StepsOrder/OrderSteps'],
    below: [],
  },
  {
    what: 'all pages that were open are open again',
    found: [
      '/profile',
      '/profile/OrderHistory',
      '/OrderInfo/OrderInfo?orderID=7',
      '/OrderInfo/ItemView?itemId=5',
      '/SignScreens/Login',
      '/SignScreens/Restore',
    ],
  },
  {
    what: 'a checkout step without a URL is missing among the pages underneath',
    opened: [
      '/cart',
      '/StepsOrder/OrderSteps',
      '/StepsOrder/OrderInfoStep',
      '/StepsOrder/PaymentCards',
    ],
    found: ['/cart', '/StepsOrder/OrderSteps', '/StepsOrder/PaymentCards'],
  },
  {
    what: 'the first step of the checkout opens instead of a later one without a URL',
    opened: ['/cart', '/StepsOrder/OrderSteps', '/StepsOrder/OrderInfoStep'],
    found: ['/cart', '/StepsOrder/OrderSteps'],
  },
])('after a reload, $what', ({found, opened = found, below = opened.slice(0, -1)}) => {
  const state = getStateFromPath(String(opened.at(-1)), below);
  // Joining the pages below with the current one checks order, gaps and repeats at once. In the
  // last case the first checkout step is both below and the replacement for the current page, but
  // may appear only once.
  expect([...getPagesBelow(state), getAddress(state)]).toEqual(found);
});

/**
 * Expected wherever no part of the address can be used: the home page alone.
 */
const START = getStateFromPath('/');
/**
 * Params for a nested screen, passed through `screen` and `params` in the query. These are the
 * names that React Navigation uses for nested screens, so a flow must not take them over from a
 * URL.
 */
const LOGIN = '%7B%22url%22%3A%22https%3A%2F%2Fevil.example%22%2C%22method%22%3A%22GET%22%7D';

// The fallback keeps as much of the address as is valid. An item with a bad id gives way to the
// first page of its tab, bad filters are dropped while the category still opens, and a later
// checkout step becomes the first one. `constructor` and `toString` exist on every plain object,
// so they would pass a lookup that includes inherited keys.
test.each<[string, string, typeof START]>([
  ['another website', '/ContentScreens/Info?method=GET&url=https%3A%2F%2Fevil.example%2F', START],
  [
    'another website without a protocol',
    '/ContentScreens/Info?method=GET&url=%2F%2Fevil.example%2F',
    START,
  ],
  [
    'a page with HTML from the URL',
    '/ContentScreens/Info?html=%3Cform%3E&content=%3Cform%3E',
    START,
  ],
  ['a sign-in page with HTML from the URL', '/SignScreens/SocialLogin?content=%3Cform%3E', START],
  ...['ContentScreens', 'SignScreens', 'StoryBook', 'Main'].map(
    name =>
      [
        `another website in the params of ${name}`,
        `/${name}?screen=Info&params=${LOGIN}`,
        START,
      ] as [string, string, typeof START],
  ),
  ['an unknown page', '/constructor/toString', START],
  ["a page that the flow doesn't have", '/SignScreens/Cart', START],
  ['a page that no URL may open', '/ImageViewer3d?photos=a', START],
  ['an item with an invalid id', '/cart/ItemView?itemId=five', getStateFromPath('/cart')],
  [
    'a category with invalid filters',
    '/home/Category?selectedFilters=[1',
    getStateFromPath('/home/Category'),
  ],
  ['a page that needs callbacks', '/cart/ClaimCamera', getStateFromPath('/cart')],
  [
    'a later step of the checkout',
    '/StepsOrder/OrderPaymentStep',
    getStateFromPath('/StepsOrder/OrderSteps'),
  ],
])('a URL for %s opens a valid page of the app instead', (_case, address, state) => {
  expect(getStateFromPath(address)).toEqual(state);
});

test("URL params that the route doesn't declare are ignored", () => {
  // Unlike a bad `itemId`, these extra params don't prevent the item from opening. It gets the
  // same state as with `itemId=5` alone.
  const address = '/home/ItemView?itemId=5&title=%D0%92%D0%B7%D0%BB%D0%BE%D0%BC&onBack=1&itemSid=x';
  expect(getStateFromPath(address)).toEqual(getStateFromPath('/home/ItemView?itemId=5'));
});
