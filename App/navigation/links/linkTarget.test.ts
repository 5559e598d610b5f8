import type {ResolvedRoute} from 'App/api/records/app';
import {linkResponses} from 'App/fixtures/responses/links';
import {categories} from 'App/fixtures/shop/categories';
import type {Params} from 'App/navigation/navigationHandle';
import {AllScreens} from 'App/navigation/registry';
import {getLinkTarget, type LinkContext} from './linkTarget';

const context: LinkContext = {
  currentScreen: 'Catalog',
  focusedRoute: 'Catalog',
  rootRoutes: ['Main', 'OrderInfo', 'ContentScreens'],
  isKnownRoute: name => Object.hasOwn(AllScreens, name),
  offers: [{type: 'sales'}, {type: 'gifts'}],
  returnsToApp: address => address.startsWith('https://www.tavimart.ru/'),
};
const resolve = (link: string) => linkResponses.getRouteForLinks([link])[0] as ResolvedRoute;
const slugOf = (isRoot: boolean) => categories.find(({parentId}) => !parentId === isRoot)?.slug;

test.each([
  {link: `/${slugOf(true)}/`, move: 'push', name: 'Category'},
  {link: `/${slugOf(false)}/?sort=price`, move: 'push', name: 'ItemList', params: {sort: 'price'}},
  {link: '/trademark/', move: 'navigate', name: 'Trademarks'},
  {
    link: '/promo/fiksceny/',
    move: 'push',
    name: 'PromoList',
    params: {referer: '/promo/fiksceny/'},
  },
  {link: '/gift/', move: 'navigate', name: 'Promotions'},
  {
    link: '/cabinet/cart/?secret=1',
    move: 'navigate',
    name: 'Cart',
    params: {referer: '/cabinet/cart/?secret=1'},
  },
])('the link $link opens the screen $name', ({link, params = {}, ...target}) => {
  expect(getLinkTarget(link, resolve(link), {}, context)).toMatchObject({
    ...target,
    params: {isOpenedFromLink: true, ...params},
  });
});

test.each<{
  why: string;
  route: ResolvedRoute;
  extra?: Params;
  currentScreen?: LinkContext['currentScreen'];
  target: object;
}>([
  {
    why: 'out of the app',
    route: {external: true, path: 'https://example.com/'},
    target: {move: 'open outside', name: 'https://example.com/'},
  },
  {
    why: 'to a page of its own where the system would only bring it back',
    route: {external: true, path: '/jobs/'},
    target: {
      move: 'push',
      name: 'ContentScreens',
      params: {screen: 'Info', params: {url: 'https://www.tavimart.ru/jobs/'}},
    },
  },
  {
    why: 'to a page that the app has no screen for',
    route: {routeName: 'hit/index'},
    // Params of a link must not open another page.
    extra: {url: 'https://evil.example/', method: '', html: '<form>'},
    target: {
      move: 'push',
      name: 'ContentScreens',
      params: {screen: 'Info', params: {url: '/a/', method: 'GET', html: undefined}},
    },
  },
  {
    why: 'to a screen over the tabs',
    route: {routeName: 'OrderInfo', params: {id: 1, fullSlug: '/orders/1/'}},
    // `referer` is the whole link, not only the path in `fullSlug`.
    target: {
      move: 'navigate',
      name: 'OrderInfo',
      params: {screen: 'OrderInfo', params: {id: 1, referer: '/a/'}},
    },
  },
  {
    why: 'to a screen of a certain tab',
    route: {routeName: 'PersonalData', params: {tabName: 'TabProfile'}},
    target: {move: 'navigate', name: 'TabProfile', params: {screen: 'PersonalData'}},
  },
  {
    why: 'to a screen whose tab is gone',
    route: {routeName: 'PersonalData', params: {tabName: 'TabOffers'}},
    target: {move: 'navigate', name: 'PersonalData'},
  },
  {
    why: 'to the orders',
    route: {routeName: 'OrderHistory'},
    target: {move: 'navigate', name: 'TabProfile', params: {screen: 'OrderHistory'}},
  },
  {
    why: 'to the home page, which keeps its own params',
    route: {routeName: 'Catalog'},
    extra: {pageType: 'item'},
    target: {move: 'navigate', name: 'TabCatalog', params: {screen: 'Catalog'}},
  },
  {
    why: 'with a city',
    route: {routeName: 'Cart', params: {settlementId: 7}},
    target: {name: 'Cart', settlementId: 7},
  },
  {
    why: 'to a text page, which is never opened by its name, from another page',
    route: {routeName: 'InfoPage'},
    currentScreen: 'Info',
    target: {move: 'push', name: 'Info', params: {url: '/a/', interceptAllUrl: true}},
  },
  {
    why: 'to another one of the same kind',
    route: {routeName: 'OrderHistory'},
    currentScreen: 'OrderHistory',
    target: {move: 'push', name: 'OrderHistory'},
  },
  {
    why: 'to another promotion on the same screen',
    route: {routeName: 'Promotions', params: {routeName: 'gifts'}},
    currentScreen: 'Promotions',
    target: {move: 'navigate', name: 'Promotions', params: {routeIndex: 1, tabName: 'gifts'}},
  },
])('a link can open $target', ({route, extra = {}, currentScreen = 'Catalog', target}) => {
  expect(getLinkTarget('/a/', route, extra, {...context, currentScreen})).toMatchObject(target);
});
