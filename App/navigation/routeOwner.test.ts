import {AllScreens} from './registry';
import {getRouteOwner} from './routeOwner';

const ROOT = [
  ...['Main', 'OrderInfo', 'SignScreens', 'SignUp', 'StepsOrder', 'OtherItemList', 'Consultant'],
  ...['NotInStockOrderItems', 'OrderFeedbackForm', 'RefundForm', 'Story'],
];
const TABS = ['TabCatalog', 'TabSearch', 'TabCart', 'TabWish', 'TabProfile'];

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
const inFlow = {...inWish, index: 1, routes: [...inWish.routes, {name: 'SignScreens'}]};
const inCheckout = {...inWish, index: 1, routes: [...inWish.routes, {name: 'StepsOrder'}]};

test.each([
  ['a screen of the current stack', 'ItemView', inWish, 'on the way'],
  ['a flow', 'OrderInfo', inWish, 'on the way'],
  ['a tab', 'TabCart', inWish, 'on the way'],
  ['a tab below a flow', 'TabCart', inFlow, 'TabCart'],
  ['the first page of another tab', 'Profile', inWish, 'TabProfile'],
  ['a page that only one tab has', 'OrderHistory', inWish, 'TabProfile'],
  ['a page that the tab below a flow also has', 'BonusInfo', inFlow, 'TabWish'],
  ['a page of a flow that is just opening', 'OrderDone', inCheckout, 'StepsOrder'],
  ['a page that only one flow has', 'ResetPassword', inWish, 'SignScreens'],
  ['an unknown route (none)', 'Nowhere', inWish, undefined],
])('finds the owner of %s', (_case, name, state, owner) => {
  expect(getRouteOwner(name, state as Parameters<typeof getRouteOwner>[1])).toBe(owner);
});

test('every screen that a link can open belongs to a tab or flow', () => {
  const isLost = (name: string) => !getRouteOwner(name, inWish as never);
  expect(Object.keys(AllScreens).filter(isLost)).toEqual([]);
});
