import type {OrderDraft, PlacedOrder} from 'App/api/records/order';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {FormReply} from 'App/store/formReply';
import type {OrderState} from 'App/store/order';
import type {RootState} from 'App/store/rootReducer';
import {omit} from 'es-toolkit/object/omit';

/** From the press on the order button to the order, and the code by which the buyer confirms it. */
export type PlacingState = {
  /** One order at a time, from whichever page it is placed. */
  isPlacing: boolean;
  /** The last one of this run, with all that was chosen for it. */
  placedOrder?: PlacedOrder;
  /** The phone that got the last code, and when. */
  sentCode?: {phone: string; at: number};
};

export const PLACING: PlacingState = {isPlacing: false};

/** What became of the wish for a code. "decline": this buyer confirms his order by a call instead. */
export type CodeOutcome = 'sent' | 'delay' | 'limit' | 'decline';

export const placingActions = createActions({
  /** `order` comes from `getOrderToPlace`, or names an order that the cart is added to. */
  createOrderRequest: (fields: {order: OrderDraft} & FormReply<PlacedOrder>) => fields,
  createOrderStart: () => undefined,
  createOrderSuccess: (data: PlacedOrder) => ({data}),
  createOrderFailure: () => undefined,
  /** `onlyPhone`: nothing is known yet of the payment. */
  pinCodeRequest: (fields: {phone: string; onlyPhone?: boolean} & FormReply<CodeOutcome>) => fields,
  pinCodeSuccess: (phone: string) => ({phone}),
});

export const placingHandlers: HandlersOf<OrderState, typeof placingActions> = {
  CREATE_ORDER_START: state => ({...state, isPlacing: true}),
  CREATE_ORDER_SUCCESS: (state, {data}) => ({
    ...state,
    isPlacing: false,
    placedOrder: data,
    sentCode: undefined,
  }),
  CREATE_ORDER_FAILURE: state => ({...state, isPlacing: false}),
  PIN_CODE_SUCCESS: (state, {phone}) => ({...state, sentCode: {phone, at: Date.now()}}),
};

/**
 * The order as the server takes it from each page that can place one. `purchaseId`: the joint purchase for
 * which this checkout was opened; `readyCheckIds`: goods of earlier orders that come with it.
 */
export const getOrderToPlace = (
  draft: OrderDraft,
  {purchaseId, readyCheckIds}: {purchaseId?: number; readyCheckIds?: string} = {},
): OrderDraft => ({
  ...draft,
  ...(purchaseId && {jp_purchase_id: purchaseId}),
  ...(readyCheckIds !== undefined && {check_ready: readyCheckIds}),
  ...(draft.delivery_dates && {
    delivery_dates: draft.delivery_dates.map(date => ({
      extra_services: [],
      ...omit(date, ['initial_date', 'final_date']),
    })),
  }),
});

export const selectIsPlacing = ({order}: RootState) => order.isPlacing;
export const selectPlacedOrder = ({order}: RootState) => order.placedOrder;
