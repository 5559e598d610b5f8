import type {OrderRecord, PlacedOrder} from 'App/api/records/order';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';
import {omit} from 'es-toolkit/object/omit';

/**
 * Progress since the order was placed: the payment screen was opened, a guest has paid, or the
 * thank-you screen was shown. The server reports payments to guests only with the secret from their
 * email, so the app has to remember a guest's payment.
 */
export type OrderProgress = 'paying' | 'paid' | 'thanked';

/**
 * A sent order, with the orders and cart items that existed before it. If the response is lost,
 * only a comparison with them shows which order on the server is the new one.
 */
export type SentOrder = {
  order: OrderRecord;
  /** Id of the earlier order, or of the user's own joint purchase, that the items are added to. */
  joinedId?: number;
  goodIds: number[];
  /**
   * Ids that each of the user's order lists contained before this order was sent. Undefined for a
   * list that failed to load.
   */
  known: (number[] | undefined)[];
  /** Set if the order was restored from the device, which stores only some of its fields. */
  isRestored?: boolean;
};

/**
 * Everything from pressing the order button to the placed order, including the confirmation code.
 */
export type PlacingState = {
  /** The order and sum that the user saw when they pressed the order button. */
  submitted?: {order: OrderRecord; sum?: number};
  /**
   * Set while an order is being placed. Only one order can be placed at a time, from any screen.
   * "looking" means that the response was lost and the app checks whether the order exists.
   */
  placing?: 'sending' | 'looking';
  /**
   * Orders whose response was lost and that haven't been found yet, oldest first. The server may
   * still place them.
   */
  lostOrders: readonly SentOrder[];
  /** The order that was placed last, with everything that the user chose for it. */
  placedOrder?: PlacedOrder;
  /** Makes sure that the payment and thank-you screens open only once. */
  progress?: OrderProgress;
  /** Phone number that the last confirmation code was sent to, and when. */
  sentCode?: {phone: string; at: number};
};

export const INITIAL_PLACING: PlacingState = {lostOrders: []};

/**
 * Result of requesting a confirmation code. "limit" means too many requests. "decline" means that
 * this user confirms the order by phone call instead.
 */
export type CodeOutcome = 'sent' | 'limit' | 'decline';

export const placingActions = createActions({
  orderPressed: (order: OrderRecord, sum?: number) => ({submitted: {order, sum}}),
  /**
   * Pass an order from `getOrderToPlace`, or only `re_ordering_id` and `type` to add the cart to an
   * earlier order.
   */
  createOrderRequest: (fields: {order: OrderRecord} & FormCallbacks<PlacedOrder>) => fields,
  /**
   * Checks whether an order was placed if the app or the session ended before the response arrived.
   */
  findSentOrderRequest: (sent: SentOrder) => ({sent}),
  createOrderStart: () => undefined,
  /**
   * A response was lost, so any of these orders may have been placed. An empty list forgets the
   * lost orders.
   */
  createOrderLost: (lostOrders: readonly SentOrder[]) => ({lostOrders}),
  createOrderSuccess: (data: PlacedOrder) => ({data}),
  createOrderFailure: () => undefined,
  setOrderProgress: (progress: OrderProgress) => ({progress}),
  /**
   * Requests a confirmation code. Set `onlyPhone` to send an employee's code by SMS instead of a
   * push notification.
   */
  pinCodeRequest: (fields: {phone: string; onlyPhone?: boolean} & FormCallbacks<CodeOutcome>) =>
    fields,
  pinCodeSuccess: (phone: string) => ({phone}),
});

export const placingHandlers: HandlersOf<OrderState, typeof placingActions> = {
  ORDER_PRESSED: (state, {submitted}) => ({...state, submitted}),
  CREATE_ORDER_START: state => ({...state, placing: 'sending'}),
  CREATE_ORDER_LOST: (state, {lostOrders}) => ({...state, placing: 'looking', lostOrders}),
  CREATE_ORDER_SUCCESS: (state, {data}) => ({
    ...state,
    placing: undefined,
    lostOrders: [],
    placedOrder: data,
    progress: undefined,
    sentCode: undefined,
  }),
  CREATE_ORDER_FAILURE: state => ({...state, placing: undefined}),
  SET_ORDER_PROGRESS: (state, {progress}) => ({...state, progress}),
  PIN_CODE_SUCCESS: (state, {phone}) => ({...state, sentCode: {phone, at: Date.now()}}),
};

/** Returns the order for `createOrderRequest`, without the date fields that only the app uses. */
export const getOrderToPlace = (order: OrderRecord): OrderRecord => ({
  ...order,
  ...(order.delivery_dates && {
    delivery_dates: order.delivery_dates.map(date => ({
      extra_services: [],
      ...omit(date, ['initial_date', 'final_date']),
    })),
  }),
});

export const selectIsPlacing = ({order}: RootState) => !!order.placing;
export const selectPlacedOrder = ({order}: RootState) => order.placedOrder;
export const selectSentCode = ({order}: RootState) => order.sentCode;
