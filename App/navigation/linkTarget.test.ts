import {getLinkTarget, type LinkContext, type LinkTarget} from './linkTarget';
import {AllScreens} from './registry';

const context: LinkContext = {
  currentScreen: 'Catalog',
  focusedRoute: 'Catalog',
  rootRoutes: ['Main', 'OrderInfo', 'ContentScreens'],
  isKnownRoute: name => Object.hasOwn(AllScreens, name),
  offers: [{type: 'hit'}, {type: 'sale'}],
};

type Target = Pick<LinkTarget, 'move' | 'name'> & {params?: object; settlementId?: number};

test.each<[string, Parameters<typeof getLinkTarget>[1], Partial<LinkContext>, Target]>([
  [
    'a page for the browser',
    {external: true, path: '/blog/'},
    {},
    {move: 'open outside', name: '/blog/'},
  ],
  [
    'a page without a screen',
    {routeName: 'hit/index', fullSlug: 'hit', params: {url: 'https://evil.example', color: 1}},
    {},
    {
      move: 'push',
      name: 'ContentScreens',
      params: {
        screen: 'Info',
        params: {
          url: '/a/?x=1',
          method: 'GET',
          pageType: 'web_view',
          interceptAllUrl: true,
          isOpenedFromLink: true,
          referer: 'hit',
          color: 1,
        },
      },
    },
  ],
  [
    'a text page, which no link may open by name',
    {routeName: 'InfoPage'},
    {currentScreen: 'Info'},
    {move: 'push', name: 'Info', params: {url: '/a/?x=1'}},
  ],
  [
    'an item, over another one too',
    {routeName: 'ItemView', path: '/item/5/', params: {itemId: 5}},
    {currentScreen: 'ItemView'},
    {move: 'push', name: 'ItemView', params: {itemId: 5, referer: '/item/5/'}},
  ],
  [
    'an order, which opens over the tabs',
    {routeName: 'OrderInfo', params: {orderID: 7}},
    {},
    {
      move: 'navigate',
      name: 'OrderInfo',
      params: {screen: 'OrderInfo', params: {orderID: 7, isOpenedFromLink: true}},
    },
  ],
  [
    'a screen of a given tab',
    {routeName: 'Cart', params: {tabName: 'TabCart'}},
    {},
    {move: 'navigate', name: 'TabCart', params: {screen: 'Cart'}},
  ],
  [
    'the orders',
    {routeName: 'OrderHistory'},
    {},
    {move: 'navigate', name: 'TabProfile', params: {screen: 'OrderHistory'}},
  ],
  [
    'the same screen again',
    {routeName: 'OrderHistory'},
    {currentScreen: 'OrderHistory'},
    {move: 'push', name: 'OrderHistory'},
  ],
  [
    'a promotion, whose tab is found',
    {routeName: 'Promotions', params: {routeName: 'sale'}},
    {currentScreen: 'Promotions'},
    {move: 'navigate', name: 'Promotions', params: {routeIndex: 1, tabName: 'sale'}},
  ],
  [
    'a city',
    {routeName: 'BonusInfo', params: {settlementId: 3}},
    {},
    {move: 'navigate', name: 'BonusInfo', settlementId: 3},
  ],
])('a link to %s', (_case, route, place, target) => {
  expect(getLinkTarget('/a/?x=1', route, {}, {...context, ...place})).toMatchObject(target);
});

test('a list is shown as its link asks', () => {
  const link = `/toys/?viewtype=list&sort=price&f=${encodeURIComponent('{"color":["1"]}')}&settlement_id=9`;
  expect(getLinkTarget(link, {routeName: 'Category'}, {}, context)).toMatchObject({
    move: 'push',
    name: 'ItemList',
    settlementId: 9,
    params: {sort: 'price', selectedFilters: {color: ['1']}, isItemList: true},
  });
});
