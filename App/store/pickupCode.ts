import type {QrOrder} from 'App/api/records/order';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';
import {appManifestSelector} from './stuff';
import {selectUserID} from './user';

/** Code that the user shows at a pickup point to collect orders. */
type PickupCodeState = {
  /** Orders that wait at a pickup point. */
  orders?: QrOrder[];
  pinCode?: string;
};

export const INITIAL_STATE: PickupCodeState = {};

export const pickupCodeActions = createActions({
  getQROrdersRequest: () => undefined,
  getQROrdersSuccess: (fields: PickupCodeState) => fields,
  /** Restores the PIN that the device has stored. */
  pickupCodeRestored: (pinCode: string) => ({pinCode}),
});

export const reducer = createReducer<
  PickupCodeState,
  ActionsOf<typeof pickupCodeActions> | SignOut
>(INITIAL_STATE, {
  ...resetOnSignOut(INITIAL_STATE),
  GET_QR_ORDERS_SUCCESS: (state, {orders, pinCode}) => ({
    orders: orders ?? state.orders,
    pinCode: pinCode || state.pinCode,
  }),
  PICKUP_CODE_RESTORED: (state, {pinCode}) => ({...state, pinCode: state.pinCode || pinCode}),
});

/** Whether this order waits at a pickup point. Without `orderId`, whether any order does. */
export const selectIsAtPickupPoint = ({pickupCode}: RootState, orderId?: number) =>
  !!pickupCode.orders?.some(({id}) => !orderId || Number(id) === Number(orderId));

/** Whether the code is available without a request to the server. */
export const selectHasPickupCode = (state: RootState) =>
  !!state.pickupCode.pinCode && !!selectUserID(state) && !appManifestSelector(state)?.isOldQR;

/** Content of the QR code that the staff scans. */
export const selectPickupCode = (state: RootState) => {
  const {orders = [], pinCode = ''} = state.pickupCode;
  const user_id = selectUserID(state);
  const isOld = !!appManifestSelector(state)?.isOldQR;
  return JSON.stringify(isOld || !user_id ? orders : [{pinCode, user_id}]);
};
