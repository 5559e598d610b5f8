import {placedOrderActions} from 'App/store/order/placedOrders';
import {userActions} from 'App/store/user';
import {orderBindings} from 'App/workers/order/orderBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {waitFor} from '@testing-library/react-native';
import {userBindings} from './userBindings';

test('if the bonus balance fails to load, the old balance stays', async () => {
  const getBalance = mockSuccess({available: 120});
  const {store} = startTestStore({getBonusBalance: getBalance}, ...userBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  for (const isRefused of [false, true]) {
    if (isRefused) {
      getBalance.mockImplementation(mockClientError());
    }
    store.dispatch(userActions.getBonusBalanceRequest());
    await flushPromises();
    expect(store.getState().user.bonus).toBe(120);
  }
});

test('the bonus balance reloads when an order changes', async () => {
  const getBonusBalance = mockSuccess({available: 120});
  const {store} = startTestStore({getBonusBalance}, ...userBindings, ...orderBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  store.dispatch(placedOrderActions.orderChanged());
  await waitFor(() => expect(store.getState().user.bonus).toBe(120));
});

test('a bonus balance that arrives after a sign-out is ignored', async () => {
  const {store} = startTestStore({getBonusBalance: mockSuccess({available: 120})}, ...userBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  store.dispatch(userActions.getBonusBalanceRequest());
  store.dispatch(userActions.logoutSuccess());
  await flushPromises();
  expect(store.getState().user.bonus).toBeNull();
});
