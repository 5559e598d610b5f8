import type {QrOrder} from 'App/api/records/order';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';
import {appManifestSelector} from './stuff';
import {selectUserID} from './user';

/** What a buyer shows at a pickup point. */
export type PickupCodeState = {
  /** The orders that wait there. */
  orders?: QrOrder[];
  pinCode?: string;
};

export const INITIAL_STATE: PickupCodeState = {};

export const pickupCodeActions = createActions({
  getQROrdersRequest: () => undefined,
  getQROrdersSuccess: (fields: PickupCodeState) => fields,
  /** The last run of the app has kept it. */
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

/** Whether this order waits at a pickup point; without an id, whether any does. */
export const selectIsAtPickupPoint = ({pickupCode}: RootState, orderId?: number) =>
  !!pickupCode.orders?.some(({id}) => !orderId || Number(id) === Number(orderId));

/** Whether an order can be collected without asking the server for anything. */
export const selectHasPickupCode = (state: RootState) =>
  !!state.pickupCode.pinCode && !!selectUserID(state) && !appManifestSelector(state)?.isOldQR;

/** The text that the staff's device reads. */
export const selectPickupCode = (state: RootState) => {
  const {orders = [], pinCode = ''} = state.pickupCode;
  const user_id = selectUserID(state);
  const isOld = !!appManifestSelector(state)?.isOldQR;
  return JSON.stringify(isOld || !user_id ? orders : [{pinCode, user_id}]);
};
