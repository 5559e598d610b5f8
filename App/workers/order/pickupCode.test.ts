import {pickupCodeActions, selectIsAtPickupPoint, selectPickupCode} from 'App/store/pickupCode';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {answer, refuse, settle, startTestStore} from 'App/workers/testStore';
import {orderBindings} from './orderBindings';

test.each([
  [
    'names the buyer and the PIN',
    answer({pinCode: '0123'}),
    {},
    '[{"pinCode":"0123","user_id":7}]',
  ],
  ['is shown only with the PIN', refuse(), {}, undefined],
  ['holds the orders where there are no PINs', refuse(), {isOldQR: true}, '[{"id":5}]'],
])('the code for a pickup point %s', async (_what, getOrderPinCode, manifest, code) => {
  const getQROrders = answer([{id: 5}]);
  const {store} = startTestStore({getQROrders, getOrderPinCode}, ...orderBindings);
  store.dispatch(stuffActions.getManifestSuccess(manifest));
  store.dispatch(userActions.userSuccess({id: 7}));
  store.dispatch(pickupCodeActions.getQROrdersRequest());
  await settle();
  await settle();
  const state = store.getState();
  expect(selectIsAtPickupPoint(state, 5) ? selectPickupCode(state) : undefined).toBe(code);
  expect(selectIsAtPickupPoint(state, 6)).toBe(false);
});
