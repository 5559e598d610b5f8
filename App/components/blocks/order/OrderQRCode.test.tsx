import {renderInApp} from 'App/components/renderInApp';
import {pickupCodeActions} from 'App/store/pickupCode';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {OrderQRCode} from './OrderQRCode';

test.each([
  {name: '`OrderQRCode` requests the list of orders that can be collected', requests: 1},
  {
    name: "`OrderQRCode` doesn't request the list of orders that can be collected if the page already loads this list",
    isLoadedByPage: true,
    requests: 0,
  },
])('$name', async props => {
  const api = {
    getQROrders: mockSuccess([{id: 5}]),
    getOrderPinCode: mockSuccess({pinCode: '0123'}),
  };
  const {store} = startTestStore(api, ...orderBindings);
  store.dispatch(userActions.userSuccess({id: 7}));
  store.dispatch(pickupCodeActions.getQROrdersSuccess({orders: []}));
  renderInApp(<OrderQRCode orderID={5} isLoadedByPage={props.isLoadedByPage} />, {store});
  await act(flushPromises);
  expect(api.getQROrders).toHaveBeenCalledTimes(props.requests);
});
