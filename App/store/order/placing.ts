import type {OrderRecord, PlacedOrder} from 'App/api/records/order';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';
import {omit} from 'es-toolkit/object/omit';

/** The buyer was led to where he pays, has paid as a guest (the server tells only users of it), or was thanked. */
export type OrderProgress = 'paying' | 'paid' | 'thanked';

/** An order that was sent, and what was there before: if its answer is lost, only that tells it from others. */
export type SentOrder = {
  order: OrderRecord;
  /** What its goods are added to: an earlier order, or the buyer's own joint purchase. */
  joinedId?: number;
  goodIds: number[];
  /** The ids that each list of orders had before; absent for a list that hasn't answered. */
  known: (number[] | undefined)[];
  /** Read back from the device, which keeps little of an order. */
  isRestored?: boolean;
};

/** From the press on the order button to the order, and the code by which the buyer confirms it. */
export type PlacingState = {
  /** What its buyer saw on the check step when he pressed the order button. */
  submitted?: {order: OrderRecord; sum?: number};
  /** One order at a time, from whichever page it is placed. `looking`: its answer was lost, but perhaps not the order. */
  placing?: 'sending' | 'looking';
  /** Orders whose answer was lost and that aren't found yet, the oldest first: the server may finish them late. */
  lostOrders: readonly SentOrder[];
  /** The order that the checkout has placed, with all that was chosen for it; absent until then. */
  placedOrder?: PlacedOrder;
  /** How far its buyer has got: each page that follows an order opens once. */
  progress?: OrderProgress;
  /** The phone that got the last code, and when. */
  sentCode?: {phone: string; at: number};
};

export const INITIAL_PLACING: PlacingState = {lostOrders: []};

/** What became of the request for a code. "decline": this buyer confirms his order by a call instead. */
export type CodeOutcome = 'sent' | 'limit' | 'decline';

export const placingActions = createActions({
  orderPressed: (order: OrderRecord, sum?: number) => ({submitted: {order, sum}}),
  /** `order` comes from `getOrderToPlace`, or names an order that the cart is added to. */
  createOrderRequest: (fields: {order: OrderRecord} & FormCallbacks<PlacedOrder>) => fields,
  /** The last run of the app has ended before the order's answer came. */
  findSentOrderRequest: (sent: SentOrder) => ({sent}),
  createOrderStart: () => undefined,
  /** The answer was lost: any one of these orders may turn out to be placed. */
  createOrderLost: (lostOrders: readonly SentOrder[]) => ({lostOrders}),
  createOrderSuccess: (data: PlacedOrder) => ({data}),
  createOrderFailure: () => undefined,
  setOrderProgress: (progress: OrderProgress) => ({progress}),
  /** `onlyPhone`: leaves out the way to pay, as when staff ask for their code by SMS. */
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

/** The order as the server takes it from each page that can place one. */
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
