import {
  checkNavigationFromStories,
  getActiveRouteState,
  isTabsHiden,
  type RouteState,
} from './navigationState';

const cart: RouteState = {name: 'Cart', key: 'cart-1'};
const story: RouteState = {type: 'stack', index: 1, routes: [{name: 'Main'}, {name: 'Story'}]};
const tabs: RouteState = {type: 'tab', index: 1, routes: [{name: 'TabCatalog'}, cart]};
const under = (state?: RouteState) => ({getParent: () => state && {getState: () => state}});

test.each([
  [getActiveRouteState(tabs), cart],
  [getActiveRouteState(cart), cart],
  [getActiveRouteState(undefined), undefined],
  [checkNavigationFromStories(under(story)), true],
  [checkNavigationFromStories(under(tabs)), false],
  [isTabsHiden(under(story)), true],
  [isTabsHiden(under()), true],
  [isTabsHiden(under(tabs)), false],
  [isTabsHiden(), false],
])('%s', (found, expected) => expect(found).toEqual(expected));
