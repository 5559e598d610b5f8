import {createActions, type HandlersOf} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';

/**
 * Changes that the user makes to placed orders. The orders themselves aren't stored here, because
 * the server composes the screens that show them.
 */
export type PlacedOrdersState = {
  /**
   * Grows when an order has changed and when the user returns to the app. Screens and lists that
   * show orders then refetch.
   */
  orderRevision: number;
  /**
   * Ids of orders with pending requests, one entry per request. Their buttons are busy until the
   * requests finish.
   */
  busyIds: readonly number[];
  /** Ids of cancelled orders. The server may need several minutes to cancel them. */
  cancelledIds: readonly number[];
};

export const INITIAL_PLACED_ORDERS: PlacedOrdersState = {
  orderRevision: 0,
  busyIds: [],
  cancelledIds: [],
};

export const placedOrderActions = createActions({
  /**
   * Dispatch after changing an order on the server, so that everything that shows orders refetches.
   */
  orderChanged: () => undefined,
  occupyOrder: (orderId: number) => ({orderId}),
  freeOrder: (orderId: number) => ({orderId}),
  /** Opens the cancellation form if the order can still be cancelled. */
  getOrderCancelReasonRequest: (orderId: number) => ({orderId}),
  cancelOrderRequest: (
    fields: {orderID: number; reasons: number[]; comment: string} & FormCallbacks<void>,
  ) => fields,
  cancelOrderSuccess: (orderId: number) => ({orderId}),
  /** Cancels one invoice; the rest of its order stays. */
  cancelCheckRequest: (fields: {checkID: number} & FormCallbacks<void>) => fields,
});

export const placedOrderHandlers: HandlersOf<OrderState, typeof placedOrderActions> = {
  ORDER_CHANGED: state => ({...state, orderRevision: state.orderRevision + 1}),
  OCCUPY_ORDER: (state, {orderId}) => ({...state, busyIds: [...state.busyIds, orderId]}),
  FREE_ORDER: (state, {orderId}) => {
    const finishedIndex = state.busyIds.indexOf(orderId);
    return {...state, busyIds: state.busyIds.filter((_id, index) => index !== finishedIndex)};
  },
  CANCEL_ORDER_SUCCESS: (state, {orderId}) => ({
    ...state,
    cancelledIds: [...state.cancelledIds, orderId],
  }),
};

export const selectOrderRevision = ({order}: RootState) => order.orderRevision;
export const selectIsOrderBusy = ({order}: RootState, orderId: number) =>
  order.busyIds.includes(orderId);
