/*
 * Checks which navigator `getRouteOwner` picks for a route name, given hand-built navigation
 * states. Each state has the tabs under `Main`, and two of them put a flow on top. The expected
 * answer is `'reachable'`, the name of a tab or flow, or undefined for an unknown route.
 */
import {AllScreens} from './registry';
import {getRouteOwner} from './routeOwner';

const ROOT = [
  ...['Main', 'OrderInfo', 'SignScreens', 'SignUp', 'StepsOrder', 'OtherItemList', 'Consultant'],
  ...['NotInStockOrderItems', 'OrderFeedbackForm', 'RefundForm', 'Story'],
];
const TABS = ['TabCatalog', 'TabSearch', 'TabCart', 'TabWish', 'TabProfile'];

/**
 * Only the chosen tab gets a nested state. `tab` must be in `TABS`, as its position becomes the
 * index: `TabWish` gives 3, an unlisted name -1.
 */
const stateOn = (tab: string, screens: string[]) => ({
  index: 0,
  routeNames: ROOT,
  routes: [
    {
      name: 'Main',
      state: {
        index: TABS.indexOf(tab),
        routeNames: TABS,
        routes: TABS.map(name => ({
          name,
          state:
            name === tab ? {routeNames: screens, routes: [{name: screens[0] ?? ''}]} : undefined,
        })),
      },
    },
  ],
});

const inWish = stateOn('TabWish', ['WishList', 'ItemView']);
/**
 * `Main` stays at index 0 with its state, so the tab under the flow can still be read.
 */
const inFlow = {...inWish, index: 1, routes: [...inWish.routes, {name: 'SignScreens'}]};
/**
 * `StepsOrder` has no nested state here, so its own screens, such as `OrderDone`, appear nowhere
 * in the state.
 */
const inCheckout = {...inWish, index: 1, routes: [...inWish.routes, {name: 'StepsOrder'}]};

type State = Parameters<typeof getRouteOwner>[1];

test.each([
  ['another screen of the current stack', 'ItemView'],
  ['a flow', 'OrderInfo'],
  ['another tab', 'TabCart'],
])('from a tab, React Navigation can open %s directly', (_case, name) => {
  expect(getRouteOwner(name, inWish as State)).toBe('reachable');
});

test.each([
  ['a tab can open while a flow covers the tabs', 'TabCart', inFlow, 'TabCart'],
  ['the first page of another tab opens in that tab', 'Profile', inWish, 'TabProfile'],
  ['a page that only one tab contains opens there', 'OrderHistory', inWish, 'TabProfile'],
  [
    'a page that several tabs contain opens in the current tab, even if a flow covers that tab',
    'BonusInfo',
    inFlow,
    'TabWish',
  ],
  [
    'a page of the checkout opens in the checkout, even if the checkout has only just opened',
    'OrderDone',
    inCheckout,
    'StepsOrder',
  ],
  ['a page that only one flow contains opens there', 'ResetPassword', inWish, 'SignScreens'],
  ['an unknown route opens nowhere', 'Nowhere', inWish, undefined],
])('%s', (_case, name, state, owner) => {
  expect(getRouteOwner(name, state as State)).toBe(owner);
});

test('every screen that a link can open belongs to a tab or flow', () => {
  // `'reachable'` also counts as found; comparing with an empty list makes a failure print the
  // lost names.
  const isLost = (name: string) => !getRouteOwner(name, inWish as never);
  expect(Object.keys(AllScreens).filter(isLost)).toEqual([]);
});
