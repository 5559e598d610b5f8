/*
 * Checks how a link, its resolved route and the state of the app turn into a move, a screen name
 * and params. The first table takes its routes from the fixture that answers for the server, the
 * second writes them by hand to reach single branches. Both share one `context`, and a case that
 * needs another current screen gets a copy of it.
 */
import type {ResolvedRoute} from 'App/api/records/app';
import {linkResponses} from 'App/fixtures/responses/links';
import {categories} from 'App/fixtures/shop/categories';
import type {Params} from 'App/navigation/navigationHandle';
import {AllScreens} from 'App/navigation/registry';
import {getLinkTarget, type LinkContext} from './linkTarget';

/**
 * The order of `offers` matters, because `routeIndex` is a position in this list. A route to
 * `Promotions` with `routeName: 'gifts'` selects index 1. `rootRoutes` decides which screens get
 * nested params: `OrderInfo` is in it, so its params sit under `screen: 'OrderInfo'`.
 */
const context: LinkContext = {
  currentScreen: 'Catalog',
  focusedRoute: 'Catalog',
  rootRoutes: ['Main', 'OrderInfo', 'ContentScreens'],
  // `Object.hasOwn` ignores inherited keys, so a name such as `toString` doesn't pass for a
  // screen.
  isKnownRoute: name => Object.hasOwn(AllScreens, name),
  offers: [{type: 'sales'}, {type: 'gifts'}],
  returnsToApp: address => address.startsWith('https://www.tavimart.ru/'),
};
const resolve = (link: string) => linkResponses.getRouteForLinks([link])[0] as ResolvedRoute;
/**
 * A category without a `parentId` must open as `Category`, one with a parent as `ItemList`. If the
 * fixture had no match, the link would read `/undefined/`.
 */
const rootSlug = categories.find(({parentId}) => !parentId)?.slug;
const subcategorySlug = categories.find(({parentId}) => parentId)?.slug;

test.each([
  {page: 'a main category', link: `/${rootSlug}/`, move: 'push', name: 'Category'},
  {
    page: 'a sorted subcategory',
    link: `/${subcategorySlug}/?sort=price`,
    move: 'push',
    name: 'ItemList',
    params: {sort: 'price'},
  },
  {page: 'all brands', link: '/trademark/', move: 'navigate', name: 'Trademarks'},
  {
    page: 'a promotion',
    link: '/promo/fiksceny/',
    move: 'push',
    name: 'PromoList',
    params: {referer: '/promo/fiksceny/'},
  },
  {page: 'the gifts', link: '/gift/', move: 'navigate', name: 'Promotions'},
  {
    page: 'the cart',
    link: '/cabinet/cart/?secret=1',
    move: 'navigate',
    name: 'Cart',
    params: {referer: '/cabinet/cart/?secret=1'},
  },
])('a link to $page opens its screen', ({page: _page, link, params = {}, ...target}) => {
  // `page` only serves the test name, so it is kept out of `target`. `params` is separated to
  // expect `isOpenedFromLink` even in cases that list no params.
  expect(getLinkTarget(link, resolve(link), {}, context)).toMatchObject({
    ...target,
    params: {isOpenedFromLink: true, ...params},
  });
});

test.each<{
  opens: string;
  route: ResolvedRoute;
  /**
   * Overrides the params of the route, but in the web view not `url`, `method` or `html`, which
   * are set last.
   */
  extra?: Params;
  /**
   * Defaults to `Catalog`. If it equals the route's screen, the move becomes a push, except for
   * `Promotions`, which only switches its tab.
   */
  currentScreen?: LinkContext['currentScreen'];
  /**
   * Only the listed keys are compared. A key listed as `undefined`, such as `html`, must not hold
   * a value.
   */
  target: object;
}>([
  {
    opens: 'another website outside the app',
    route: {external: true, path: 'https://example.com/'},
    target: {move: 'open outside', name: 'https://example.com/'},
  },
  {
    opens: 'the web view if the OS would open the link in the app again',
    route: {external: true, path: '/jobs/'},
    target: {
      move: 'push',
      name: 'ContentScreens',
      params: {screen: 'Info', params: {url: 'https://www.tavimart.ru/jobs/'}},
    },
  },
  {
    opens: 'the web view if the app has no screen for the page',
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
    opens: 'a screen that covers the tabs',
    route: {routeName: 'OrderInfo', params: {id: 1, fullSlug: '/orders/1/'}},
    // `referer` is the whole link, not only the path in `fullSlug`.
    target: {
      move: 'navigate',
      name: 'OrderInfo',
      params: {screen: 'OrderInfo', params: {id: 1, referer: '/a/'}},
    },
  },
  {
    opens: 'a screen in the tab that the server names',
    route: {routeName: 'PersonalData', params: {tabName: 'TabProfile'}},
    target: {move: 'navigate', name: 'TabProfile', params: {screen: 'PersonalData'}},
  },
  {
    opens: 'a screen even if the tab that the server names no longer exists',
    route: {routeName: 'PersonalData', params: {tabName: 'TabOffers'}},
    target: {move: 'navigate', name: 'PersonalData'},
  },
  {
    opens: 'the list of orders in the profile',
    route: {routeName: 'OrderHistory'},
    target: {move: 'navigate', name: 'TabProfile', params: {screen: 'OrderHistory'}},
  },
  {
    opens: 'the home page in its tab, even if there are extra params',
    route: {routeName: 'Catalog'},
    extra: {pageType: 'item'},
    target: {move: 'navigate', name: 'TabCatalog', params: {screen: 'Catalog'}},
  },
  {
    opens: 'a screen and changes the city',
    route: {routeName: 'Cart', params: {settlementId: 7}},
    target: {name: 'Cart', settlementId: 7},
  },
  {
    opens: 'a text page on top of another one',
    route: {routeName: 'InfoPage'},
    currentScreen: 'Info',
    target: {move: 'push', name: 'Info', params: {url: '/a/', interceptAllUrl: true}},
  },
  {
    opens: 'another page of the same kind on top of the current one',
    route: {routeName: 'OrderHistory'},
    currentScreen: 'OrderHistory',
    target: {move: 'push', name: 'OrderHistory'},
  },
  {
    opens: 'another promotion on the promotions screen that is already open',
    route: {routeName: 'Promotions', params: {routeName: 'gifts'}},
    currentScreen: 'Promotions',
    target: {move: 'navigate', name: 'Promotions', params: {routeIndex: 1, tabName: 'gifts'}},
  },
])('a link opens $opens', ({route, extra = {}, currentScreen = 'Catalog', target}) => {
  // The link is `/a/` in this whole table, so an expected `url` or `referer` of `/a/` shows that
  // the value comes from the link and not from the route.
  expect(getLinkTarget('/a/', route, extra, {...context, currentScreen})).toMatchObject(target);
});
