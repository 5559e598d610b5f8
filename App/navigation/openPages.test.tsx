import {StoreProvider} from 'App/components/StoreProvider';
import {getOrderId} from 'App/helpers/order/orderId';
import {startTestStore} from 'App/workers/testStore';
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, render} from '@testing-library/react-native';
import {createHandle} from './createHandle';
import {createStack} from './createStack';
import type {NavigationHandle} from './navigationHandle';
import {screen} from './screen';

const Page = () => null;
const page = screen<object>(async () => ({default: Page}), {});
const Tab = createBottomTabNavigator();
const Profile = createStack([{Profile: page, ItemView: page}]);
const Tabs = () => (
  <Tab.Navigator>
    <Tab.Screen name="TabProfile" component={Profile} />
  </Tab.Navigator>
);
const Root = createNativeStackNavigator();
const flows = {
  OrderInfo: createStack([{OrderInfo: page, ItemView: page}], {forwardsParams: true}),
  StepsOrder: createStack([{OrderSteps: page, OrderInfoStep: page}]),
  JP: createStack([{JPMain: page}]),
};

const start = () => {
  const {store} = startTestStore({});
  const container = createNavigationContainerRef();
  render(
    <StoreProvider store={store}>
      <NavigationContainer ref={container}>
        <Root.Navigator>
          <Root.Screen name="Main" component={Tabs} />
          {Object.entries(flows).map(([name, flow]) => (
            <Root.Screen key={name} name={name} component={flow} />
          ))}
        </Root.Navigator>
      </NavigationContainer>
    </StoreProvider>,
  );
  return {container, handle: createHandle(container as never, store as never)};
};

test('a link to another order opens a new page, and a link to an open order returns to its page', async () => {
  const {container, handle} = start();
  const open = (orderId: number) => act(async () => handle.open('OrderInfo', {orderId}));
  const getShownId = () => getOrderId(handle.getCurrentRoute()?.params);

  await open(5);
  await act(async () => handle.push('ItemView', {itemId: 1}));
  await open(6);
  expect(getShownId()).toBe(6);
  // Pressing the same link again must not open another page.
  await open(6);
  await act(async () => void handle.goBack());
  expect(handle.getCurrentRoute()).toMatchObject({name: 'ItemView'});
  await open(5);
  expect(getShownId()).toBe(5);
  expect(container.getRootState()?.routes[1]?.state?.routes).toHaveLength(1);
});

type Move = (handle: NavigationHandle) => void;

test.each<{title: string; page: string; moves: Move[]}>([
  {
    title: 'the first step of the checkout',
    page: 'OrderSteps',
    moves: [
      to => to.push('StepsOrder', {screen: 'OrderSteps', params: {isPurchase: true}}),
      to => to.push('OrderInfoStep'),
      to => to.popTo('OrderSteps'),
    ],
  },
  {
    title: 'the joint purchase',
    page: 'JPMain',
    moves: [
      to => to.push('JP', {screen: 'JPMain'}),
      to => to.push('StepsOrder', {screen: 'OrderSteps'}),
      to => to.popTo('JP', {screen: 'JPMain'}),
    ],
  },
  {
    title: 'the profile',
    page: 'Profile',
    moves: [
      to => to.navigate('Profile'),
      to => to.push('ItemView', {itemId: 1}),
      to => to.popTo('Main', {screen: 'TabProfile', params: {screen: 'Profile'}}),
    ],
  },
])('$title keeps its params when the user goes back to it', async ({page: name, moves}) => {
  const {handle} = start();
  const [open, ...others] = moves;
  await act(async () => open?.(handle));
  await act(async () => handle.setParams({subtitle: '2 заявки'}));
  const page = handle.getCurrentRoute();
  for (const move of others) {
    await act(async () => move(handle));
    expect(handle.getCurrentRoute()?.name === name).toBe(move === others.at(-1));
  }
  expect(handle.getCurrentRoute()).toEqual(page);
});
