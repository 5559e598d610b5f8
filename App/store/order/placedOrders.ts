import {createActions, type HandlersOf} from 'App/store/actions';
import type {FormReply} from 'App/store/formReply';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';

/** What the buyer does with his orders once they are placed. Their pages come from the server whole. */
export type PlacedOrdersState = {
  /** Counts the changes of any of them: each page and list that shows them asks anew. */
  orderChanges: number;
  /** Those that the server is at work on, once for each piece of it: their buttons wait. */
  busyIds: readonly number[];
  /** Those that the server has taken back, or is about to: that takes it minutes. */
  cancelledIds: readonly number[];
};

export const PLACED_ORDERS: PlacedOrdersState = {orderChanges: 0, busyIds: [], cancelledIds: []};

export const placedOrderActions = createActions({
  /** Whoever has changed an order on the server says so, and all that shows it follows. */
  orderChanged: () => undefined,
  occupyOrder: (orderId: number) => ({orderId}),
  freeOrder: (orderId: number) => ({orderId}),
  /** Leads to the cancellation, if the order can still be cancelled. */
  getOrderCancelReasonRequest: (orderId: number) => ({orderId}),
  cancelOrderRequest: (
    fields: {orderID: number; reasons: number[]; comment: string} & FormReply<void>,
  ) => fields,
  cancelOrderSuccess: (orderId: number) => ({orderId}),
  /** Of one invoice; the rest of its order stays. */
  cancelCheckRequest: (fields: {checkID: number} & FormReply<void>) => fields,
});

export const placedOrderHandlers: HandlersOf<OrderState, typeof placedOrderActions> = {
  ORDER_CHANGED: state => ({...state, orderChanges: state.orderChanges + 1}),
  OCCUPY_ORDER: (state, {orderId}) => ({...state, busyIds: [...state.busyIds, orderId]}),
  FREE_ORDER: (state, {orderId}) => {
    const done = state.busyIds.indexOf(orderId);
    return {...state, busyIds: state.busyIds.filter((_id, place) => place !== done)};
  },
  CANCEL_ORDER_SUCCESS: (state, {orderId}) => ({
    ...state,
    cancelledIds: [...state.cancelledIds, orderId],
  }),
};

export const selectOrderChanges = ({order}: RootState) => order.orderChanges;
export const selectIsOrderBusy = ({order}: RootState, orderId: number) =>
  order.busyIds.includes(orderId);
