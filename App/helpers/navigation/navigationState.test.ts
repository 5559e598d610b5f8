/*
 * Checks what the helpers read from navigation states: the focused route, a story below the
 * screen, and the tab bar. The states are plain objects, and the table calls the helpers while it
 * is being built, so each test only compares a finished result.
 */
import {
  checkNavigationFromStories,
  getActiveRouteState,
  isTabsHiden,
  type RouteState,
} from './navigationState';

const cart: RouteState = {name: 'Cart', key: 'cart-1'};
/**
 * "Story" must be the second route, because the check looks at that position and not at the
 * focused route.
 */
const story: RouteState = {type: 'stack', index: 1, routes: [{name: 'Main'}, {name: 'Story'}]};
const tabs: RouteState = {type: 'tab', index: 1, routes: [{name: 'TabCatalog'}, cart]};
/**
 * Imitates the navigation object of a screen whose parent has this state. Without a state,
 * `getParent` exists but returns undefined, which differs from having no navigation object at all.
 */
const under = (state?: RouteState) => ({getParent: () => state && {getState: () => state}});

test.each([
  ['the active route of a navigator is its focused route', getActiveRouteState(tabs), cart],
  [
    'a route that contains no navigator is itself the active route',
    getActiveRouteState(cart),
    cart,
  ],
  [
    'there is no active route without a navigation state',
    getActiveRouteState(undefined),
    undefined,
  ],
  [
    'a screen above a story counts as opened from a story',
    checkNavigationFromStories(under(story)),
    true,
  ],
  [
    "a screen above the tabs doesn't count as opened from a story",
    checkNavigationFromStories(under(tabs)),
    false,
  ],
  ['a screen in a stack has no tab bar', isTabsHiden(under(story)), true],
  ['a screen without a parent navigator has no tab bar', isTabsHiden(under()), true],
  ['a screen in the tab navigator has a tab bar', isTabsHiden(under(tabs)), false],
  ['without a navigation object, the tab bar is assumed to be visible', isTabsHiden(), false],
])('%s', (_, found, expected) => expect(found).toEqual(expected));
