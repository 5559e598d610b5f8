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
  ['finds the focused route of a navigator', getActiveRouteState(tabs), cart],
  ['returns a route without a navigator', getActiveRouteState(cart), cart],
  ['finds no route in a missing state', getActiveRouteState(undefined), undefined],
  [
    'recognises a screen that was opened from a story',
    checkNavigationFromStories(under(story)),
    true,
  ],
  [
    'recognises a screen that was opened from a tab',
    checkNavigationFromStories(under(tabs)),
    false,
  ],
  ['a screen in a stack has no tab bar', isTabsHiden(under(story)), true],
  ['a screen without a parent navigator has no tab bar', isTabsHiden(under()), true],
  ['a screen in the tab navigator has a tab bar', isTabsHiden(under(tabs)), false],
  ['without a navigation object, assumes a tab bar', isTabsHiden(), false],
])('%s', (_, found, expected) => expect(found).toEqual(expected));
