import {getAddress, getPagesBelow, getStateFromPath, type Route} from './webAddress';

const inTab = (name: string, ...routes: Route[]) => ({
  routes: [{name: 'Main', state: {routes: [{name, state: {routes}}]}}],
});
const over = (route: Route) => ({
  routes: [...inTab('TabCatalog', {name: 'Catalog'}).routes, route],
});

test.each([
  ['/', inTab('TabCatalog', {name: 'Catalog'})],
  ['/cart', inTab('TabCart', {name: 'Cart'})],
  [
    '/home/ItemView?itemId=5',
    inTab('TabCatalog', {name: 'Catalog'}, {name: 'ItemView', params: {itemId: 5}}),
  ],
  [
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
    '/OtherItemList/OtherItemList?listType=temperature&accepted=%5B%22qty%22%5D',
    over({
      name: 'OtherItemList',
      state: {
        routes: [{name: 'OtherItemList', params: {listType: 'temperature', accepted: ['qty']}}],
      },
    }),
  ],
  [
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
    '/wish/WishList?collectionId=5',
    inTab('TabWish', {name: 'WishList'}, {name: 'WishList', params: {collectionId: 5}}),
  ],
  ['/profile/BonusInfo', inTab('TabProfile', {name: 'Profile'}, {name: 'BonusInfo', params: {}})],
  ['/OrderFeedbackForm', over({name: 'OrderFeedbackForm', params: {}})],
  [
    '/ContentScreens/Info?url=%2Fhelp%2F%3Fb%3D1&method=GET&interceptAllUrl=true',
    over({
      name: 'ContentScreens',
      state: {
        routes: [{name: 'Info', params: {url: '/help/?b=1', method: 'GET', interceptAllUrl: true}}],
      },
    }),
  ],
])('%s opens its page, and the page has this URL', (address, state) => {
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
  expect(getAddress(inTab('TabWish', {name: 'WishList'}, {name: 'ItemView', params}))).toBe(
    '/wish/ItemView?itemId=5',
  );
});

test('the URL of an order contains its number, even if the checkout has opened the order', () => {
  const order = {name: 'OrderInfo', params: {screen: 'OrderInfo', params: {orderID: 5}}};
  expect(getAddress(over({name: 'StepsOrder', state: {routes: [order]}}))).toBe(
    '/StepsOrder/OrderInfo?orderID=5',
  );
});

test.each([
  {
    what: 'the cart is below the checkout, even if a URL has opened the checkout',
    found: ['/cart', '/StepsOrder/OrderSteps'],
    below: [],
  },
  {
    what: 'the pages of the tab and of all flows are open',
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
    what: 'a step without a URL is missing below another page',
    opened: [
      '/cart',
      '/StepsOrder/OrderSteps',
      '/StepsOrder/OrderInfoStep',
      '/StepsOrder/PaymentCards',
    ],
    found: ['/cart', '/StepsOrder/OrderSteps', '/StepsOrder/PaymentCards'],
  },
  {
    what: 'the page below opens instead of a step without a URL',
    opened: ['/cart', '/StepsOrder/OrderSteps', '/StepsOrder/OrderInfoStep'],
    found: ['/cart', '/StepsOrder/OrderSteps'],
  },
])('after a reload, $what', ({found, opened = found, below = opened.slice(0, -1)}) => {
  const state = getStateFromPath(String(opened.at(-1)), below);
  expect([...getPagesBelow(state), getAddress(state)]).toEqual(found);
});

const START = getStateFromPath('/');
const LOGIN = '%7B%22url%22%3A%22https%3A%2F%2Fevil.example%22%2C%22method%22%3A%22GET%22%7D';

test.each<[string, typeof START]>([
  // Pages of other sites must not open in the app's web view.
  ['/ContentScreens/Info?method=GET&url=https%3A%2F%2Fevil.example%2F', START],
  ['/ContentScreens/Info?method=GET&url=%2F%2Fevil.example%2F', START],
  ['/ContentScreens/Info?html=%3Cform%3E&content=%3Cform%3E', START],
  ['/SignScreens/SocialLogin?content=%3Cform%3E', START],
  ...['ContentScreens', 'SignScreens', 'StoryBook', 'Main'].map(
    name => [`/${name}?screen=Info&params=${LOGIN}`, START] as [string, typeof START],
  ),
  // These pages don't exist, or a URL doesn't contain what they need.
  ['/constructor/toString', START],
  ['/SignScreens/Cart', START],
  ['/ImageViewer3d?photos=a', START],
  ['/cart/ItemView?itemId=five', getStateFromPath('/cart')],
  ['/home/Category?selectedFilters=[1', getStateFromPath('/home/Category')],
  ['/cart/ClaimCamera', getStateFromPath('/cart')],
  ['/StepsOrder/OrderPaymentStep', getStateFromPath('/StepsOrder/OrderSteps')],
])('%s opens the nearest valid page instead', (address, state) => {
  expect(getStateFromPath(address)).toEqual(state);
});

test("params that the route doesn't declare are ignored", () => {
  const address = '/home/ItemView?itemId=5&title=%D0%92%D0%B7%D0%BB%D0%BE%D0%BC&onBack=1&itemSid=x';
  expect(getStateFromPath(address)).toEqual(getStateFromPath('/home/ItemView?itemId=5'));
});
