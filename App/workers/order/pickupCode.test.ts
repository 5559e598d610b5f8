import {pickupCodeActions, selectIsAtPickupPoint, selectPickupCode} from 'App/store/pickupCode';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {storedPickupCode} from 'App/workers/storedPickupCode';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {userBindings} from 'App/workers/user/userBindings';
import {orderBindings} from './orderBindings';

jest.mock('App/platform/secureStorage', () => jest.requireActual('App/platform/secureStorage.web'));

const pin = mockSuccess({pinCode: '0123'});
const orders = mockSuccess([{id: 5}]);
const CODE = '[{"pinCode":"0123","user_id":7}]';

test.each([
  ['contains the user id and the PIN', pin, orders, {}, CODE, true],
  [
    'contains the user id and the PIN even if the list of orders fails to load',
    pin,
    mockClientError(),
    {},
    CODE,
    false,
  ],
  [
    'contains only the user id if the PIN fails to load',
    mockClientError(),
    orders,
    {},
    '[{"user_id":7,"pinCode":""}]',
    false,
  ],
  [
    'contains the order ids if the manifest disables PINs',
    mockClientError(),
    orders,
    {isOldQR: true},
    '[{"id":5}]',
    true,
  ],
])(
  'the code for a pickup point %s',
  async (_what, getOrderPinCode, getQROrders, manifest, code, isListed) => {
    const {store} = startTestStore({getQROrders, getOrderPinCode}, ...orderBindings);
    store.dispatch(stuffActions.getManifestSuccess(manifest));
    store.dispatch(userActions.userSuccess({id: 7}));
    store.dispatch(pickupCodeActions.getQROrdersRequest());
    await flushPromises();
    await flushPromises();
    const state = store.getState();
    expect(JSON.parse(selectPickupCode(state))).toEqual(JSON.parse(code));
    expect(selectIsAtPickupPoint(state, 5)).toBe(isListed);
    expect(selectIsAtPickupPoint(state, 6)).toBe(false);
    expect(selectIsAtPickupPoint(state)).toBe(isListed);
  },
);

test('the PIN for pickup points is stored for its user until they sign out', async () => {
  const api = {
    getQROrders: mockSuccess([{id: 5}]),
    getOrderPinCode: mockSuccess({pinCode: '0123'}),
    logout: mockSuccess(),
  };
  const {store} = startTestStore(api, ...orderBindings, ...userBindings);
  store.dispatch(userActions.userSuccess({id: 7}));
  store.dispatch(pickupCodeActions.getQROrdersRequest());
  await flushPromises();
  await flushPromises();
  expect(await Promise.all([7, 8].map(storedPickupCode.get))).toEqual(['0123', '']);
  store.dispatch(userActions.logout());
  await flushPromises();
  await flushPromises();
  expect(await storedPickupCode.get(7)).toBe('');
});
