import {createActions, type HandlersOf} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';

/** What the buyer does with his orders once they are placed. The server composes the pages that show them. */
export type PlacedOrdersState = {
  /** Counts the changes of any of them: each page and list that shows them asks anew. */
  orderRevision: number;
  /** Orders with requests under way, once for each request: their buttons wait. */
  busyIds: readonly number[];
  /** Orders that the server has cancelled, or is about to: that may take it minutes. */
  cancelledIds: readonly number[];
};

export const INITIAL_PLACED_ORDERS: PlacedOrdersState = {
  orderRevision: 0,
  busyIds: [],
  cancelledIds: [],
};

export const placedOrderActions = createActions({
  /** Dispatched by whoever has changed an order on the server: all that shows orders asks anew. */
  orderChanged: () => undefined,
  occupyOrder: (orderId: number) => ({orderId}),
  freeOrder: (orderId: number) => ({orderId}),
  /** Leads to the cancellation, if the order can still be cancelled. */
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
    const done = state.busyIds.indexOf(orderId);
    return {...state, busyIds: state.busyIds.filter((_id, place) => place !== done)};
  },
  CANCEL_ORDER_SUCCESS: (state, {orderId}) => ({
    ...state,
    cancelledIds: [...state.cancelledIds, orderId],
  }),
};

export const selectOrderRevision = ({order}: RootState) => order.orderRevision;
export const selectIsOrderBusy = ({order}: RootState, orderId: number) =>
  order.busyIds.includes(orderId);
