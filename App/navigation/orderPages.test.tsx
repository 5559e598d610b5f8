import {StoreProvider} from 'App/components/StoreProvider';
import {getOrderId} from 'App/helpers/order/orderId';
import {startTestStore} from 'App/workers/testStore';
import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {act, render} from '@testing-library/react-native';
import {createHandle} from './createHandle';
import {createStack} from './createStack';
import {screen} from './screen';

const Page = () => null;
const page = screen<object>(async () => ({default: Page}), {});
const Flow = createStack([{OrderInfo: page, ItemView: page}], {handsDownParams: 'toAll'});
const Root = createNativeStackNavigator();

test('a link to another order opens that one, over the order that was open', async () => {
  const {store} = startTestStore({});
  const container = createNavigationContainerRef();
  render(
    <StoreProvider store={store}>
      <NavigationContainer ref={container}>
        <Root.Navigator>
          <Root.Screen name="Main" component={Page} />
          <Root.Screen name="OrderInfo" component={Flow} />
        </Root.Navigator>
      </NavigationContainer>
    </StoreProvider>,
  );
  const handle = createHandle(container as never, store as never);
  const open = (orderId: number) => act(async () => handle.open('OrderInfo', {orderId}));
  const getShownId = () => getOrderId(handle.getCurrentRoute()?.params);

  await open(5);
  await act(async () => handle.push('ItemView', {itemId: 1}));
  await open(6);
  expect(getShownId()).toBe(6);
  // A second press on the same link.
  await open(6);
  await act(async () => void handle.goBack());
  expect(handle.getCurrentRoute()).toMatchObject({name: 'ItemView'});
  await open(5);
  expect(getShownId()).toBe(5);
  expect(container.getRootState()?.routes[1]?.state?.routes).toHaveLength(1);
});
