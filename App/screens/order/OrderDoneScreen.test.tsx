import {InAppReview} from 'App/components/order/InAppReview';
import {renderInApp} from 'App/components/renderInApp';
import {deviceConfig} from 'App/config/deviceConfig';
import {startTestStore} from 'App/workers/testStore';
import OrderDoneScreen from './OrderDoneScreen';

test('after an order, the app asks for a review in the app store, but not again after the next order', () => {
  jest.replaceProperty(deviceConfig, 'isEmulator', false);
  const ask = jest.spyOn(InAppReview, 'show').mockResolvedValue();
  const {store} = startTestStore({});
  const navigation = {setParams: jest.fn()} as never;
  for (const orderId of [5, 6]) {
    const route = {key: 'done', name: 'OrderDone' as const, params: {orderId}};
    renderInApp(<OrderDoneScreen navigation={navigation} route={route} />, {store}).unmount();
  }
  expect(ask).toHaveBeenCalledTimes(1);
});
