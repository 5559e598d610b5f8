import {createStore} from 'redux';
import {deferredSlices} from './deferredSlices';
import {orderDraftActions, orderSelector} from './order/draft';
import {addSlices, rootReducer} from './rootReducer';
import {userActions} from './user';

test('a lazily loaded Redux slice processes the actions that were dispatched before it loaded', () => {
  const store = createStore(rootReducer);
  store.dispatch(userActions.userSuccess({id: 7}));
  store.dispatch(orderDraftActions.updateOrderData({deliveryTypeId: 3}));
  expect(store.getState()).not.toHaveProperty('order');
  addSlices(deferredSlices);
  store.dispatch(orderDraftActions.updateOrderData({paymentTypeId: 8}));
  expect(orderSelector(store.getState())).toEqual({deliveryTypeId: 3, paymentTypeId: 8});
  expect(store.getState().user.user?.id).toBe(7);
});
