import {getShownRoutes} from 'App/helpers/navigation/navigationState';
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {
  CommonActions,
  createNavigationContainerRef,
  NavigationContainer,
  type NavigationState,
} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, render} from '@testing-library/react-native';
import {restoreState} from './browserHistory.web';
import type {Route, State} from './webAddress';

const page = (name: string, key?: string, params?: object): Route => ({name, key, params});
const onTab = (index: number, home: Route[], cart: Route[]) => ({
  index: 0,
  type: 'stack',
  routes: [
    {
      name: 'Main',
      key: 'main',
      state: {
        index,
        type: 'tab',
        routes: [
          {
            name: 'TabCatalog',
            key: 'a',
            params: {screen: 'Promotions'},
            state: {type: 'stack', routes: home},
          },
          {name: 'TabCart', key: 'b', state: {type: 'stack', routes: cart}},
        ],
      },
    },
  ],
});

test('the browser’s "back" restores the earlier page, but keeps other tabs and the params that screens have set', () => {
  const home = page('Catalog', '1');
  const earlier = onTab(0, [home, page('ItemView', '2', {itemId: 5})], [page('Cart', '3')]);
  const cart = [page('Cart', '3'), page('ItemView', '4', {itemId: 9})];
  // In the meantime, the user has closed the item, and the home page has set a param.
  const current = onTab(1, [{...home, params: {isVisibleModal: true}}], cart);
  const state = restoreState(earlier, current);
  // The tab's `screen` param is removed. Otherwise, the tab would open that screen again.
  expect(state.routes[0]?.state?.routes[0]?.params).toEqual({});
  expect(state).toMatchObject({
    routes: [
      {
        key: 'main',
        state: {
          index: 0,
          routes: [
            {
              state: {index: 1, routes: [{params: {isVisibleModal: true}}, {params: {itemId: 5}}]},
            },
            {state: {routes: cart}},
          ],
        },
      },
    ],
  });
});

type Navigation = {setParams: (params: object) => void};
const navigations: Record<string, Navigation> = {};
const Page = ({route, navigation}: {route: {key: string}; navigation: Navigation}) => {
  navigations[route.key] = navigation;
  return null;
};
const Tab = createBottomTabNavigator();
const Stack = createNativeStackNavigator();
const Pages = () => (
  <Stack.Navigator>
    <Stack.Screen name="First" component={Page} />
    <Stack.Screen name="ItemView" component={Page} />
  </Stack.Navigator>
);
const Tabs = () => (
  <Tab.Navigator>
    <Tab.Screen name="TabCart" component={Pages} />
    <Tab.Screen name="TabProfile" component={Pages} />
  </Tab.Navigator>
);

test.each([
  {place: 'the tab that the user returns to', tab: 'TabCart', screen: 'First'},
  {place: 'another tab', tab: 'TabProfile', screen: 'ItemView'},
])(
  'the browser’s "back" works even if a page in $place sets its params at the same time',
  async ({tab, screen}) => {
    const container = createNavigationContainerRef();
    render(
      <NavigationContainer ref={container}>
        <Stack.Navigator>
          <Stack.Screen name="Main" component={Tabs} />
        </Stack.Navigator>
      </NavigationContainer>,
    );
    const getState = () => container.getRootState() as State;
    const item = {screen: tab, params: {screen: 'ItemView', initial: false}};
    await act(async () => container.dispatch(CommonActions.navigate('Main', item)));
    const opened = getState().routes[0]?.state?.routes.find(({name}) => name === tab)?.state;
    const {key = ''} = opened?.routes.find(({name}) => name === screen) ?? {};

    const cart = {name: 'TabCart', state: {routes: [page('First')]}};
    const earlier = {routes: [{name: 'Main', state: {routes: [cart]}}]};
    await act(async () => {
      container.resetRoot(restoreState(earlier, getState()) as NavigationState);
      navigations[key]?.setParams({title: 'Товар'});
    });
    expect(getShownRoutes(getState()).map(({name}) => name)).toEqual(['Main', 'TabCart', 'First']);
  },
);
