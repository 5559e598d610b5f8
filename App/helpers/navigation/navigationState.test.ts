import {getActiveRouteState, isTabsHiden} from './navigationState';

test('finds the deepest focused route', () => {
  const cart = {key: 'cart-1', name: 'Cart', params: {pageType: 'cart'}};
  const tabs = {
    type: 'tab',
    index: 1,
    routes: [{name: 'TabWish'}, {name: 'TabCart', state: {index: 0, routes: [cart]}}],
  };
  const tab = {name: 'TabCart', state: {routes: []}};
  expect(getActiveRouteState({index: 0, routes: [{name: 'Main', state: tabs}]})).toBe(cart);
  expect(getActiveRouteState({index: 0, routes: [tab]})).toBe(tab);
  expect(getActiveRouteState(undefined)).toBeUndefined();
});

test('tells whether a screen stands outside the tabs', () => {
  const inside = (type: string) => ({getParent: () => ({getState: () => ({type})})});
  expect(isTabsHiden(inside('tab'))).toBe(false);
  expect(isTabsHiden(inside('stack'))).toBe(true);
  expect(isTabsHiden({getParent: () => undefined})).toBe(true);
  expect(isTabsHiden(undefined)).toBe(false);
});
