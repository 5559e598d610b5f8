import {mapValues} from 'es-toolkit/object/mapValues';
import {pick} from 'es-toolkit/object/pick';
import {type ActionsOf, createReducer} from './actions';
import {beginDraft, clearDraftErrors} from './draft';
import {
  type ActiveOrdersState,
  activeOrderActions,
  activeOrderHandlers,
  INITIAL_ACTIVE_ORDERS,
} from './order/activeOrders';
import {
  type AddressDeliveryState,
  addressDeliveryActions,
  addressDeliveryHandlers,
  INITIAL_ADDRESS_DELIVERY,
} from './order/addressDelivery';
import {
  type DeliveryState,
  deliveryActions,
  deliveryHandlers,
  INITIAL_DELIVERY,
} from './order/delivery';
import {
  INITIAL_ORDER_DRAFT,
  type OrderDraftState,
  orderDraftActions,
  orderDraftHandlers,
} from './order/draft';
import {
  type ExtraServicesState,
  extraServiceActions,
  extraServiceHandlers,
  INITIAL_EXTRA_SERVICES,
} from './order/extraServices';
import {
  type FeedbackState,
  feedbackActions,
  feedbackHandlers,
  INITIAL_FEEDBACK,
} from './order/feedback';
import {
  INITIAL_ORGANIZERS,
  type OrganizersState,
  organizerActions,
  organizerHandlers,
} from './order/organizers';
import {
  INITIAL_PAYMENT_BONUSES,
  type PaymentBonusesState,
  paymentBonusActions,
  paymentBonusHandlers,
} from './order/paymentBonuses';
import {
  INITIAL_PAYMENT_CARDS,
  type PaymentCardsState,
  paymentCardActions,
  paymentCardHandlers,
} from './order/paymentCards';
import {
  INITIAL_PAYMENT_INVOICES,
  type PaymentInvoicesState,
  paymentInvoiceActions,
  paymentInvoiceHandlers,
} from './order/paymentInvoices';
import {
  INITIAL_PAYMENT_SPLIT,
  type PaymentSplitState,
  paymentSplitActions,
  paymentSplitHandlers,
} from './order/paymentSplit';
import {
  INITIAL_PAYMENT_TYPES,
  type PaymentTypesState,
  paymentTypeActions,
  paymentTypeHandlers,
} from './order/paymentTypes';
import {
  INITIAL_PICKUP_POINTS,
  type PickupPointsState,
  pickupPointActions,
  pickupPointHandlers,
} from './order/pickupPoints';
import {
  INITIAL_PLACED_ORDERS,
  type PlacedOrdersState,
  placedOrderActions,
  placedOrderHandlers,
} from './order/placedOrders';
import {INITIAL_PLACING, type PlacingState, placingActions, placingHandlers} from './order/placing';
import {
  INITIAL_REFUND_FORM,
  type RefundFormState,
  refundFormActions,
  refundFormHandlers,
} from './order/refundForm';
import {INITIAL_SUMMARY, type SummaryState, summaryActions, summaryHandlers} from './order/summary';
import {STALE} from './pagedList';
import type {QueryStatus} from './query';
import {resetOnSignOut, type SignIn, type SignOut} from './signOut';
import type {stuffActions} from './stuff';
import type {userActions} from './user';

export type OrderState = OrderDraftState &
  SummaryState &
  DeliveryState &
  AddressDeliveryState &
  PickupPointsState &
  OrganizersState &
  ExtraServicesState &
  PaymentBonusesState &
  PaymentCardsState &
  PaymentInvoicesState &
  PaymentSplitState &
  PaymentTypesState &
  PlacingState &
  ActiveOrdersState &
  PlacedOrdersState &
  FeedbackState &
  RefundFormState;

/**
 * Data that the steps of the checkout load. It is kept after a lost session, because later steps
 * also need the data of earlier ones.
 */
const INITIAL_CHECKOUT_DATA = {
  ...INITIAL_SUMMARY,
  ...INITIAL_DELIVERY,
  ...INITIAL_ADDRESS_DELIVERY,
  ...INITIAL_ORGANIZERS,
  ...INITIAL_EXTRA_SERVICES,
  ...INITIAL_PAYMENT_BONUSES,
  ...INITIAL_PAYMENT_CARDS,
  ...INITIAL_PAYMENT_SPLIT,
  ...INITIAL_PAYMENT_TYPES,
};

const CHECKOUT_FIELDS = Object.keys(
  INITIAL_CHECKOUT_DATA,
) as (keyof typeof INITIAL_CHECKOUT_DATA)[];
const REFUND_FIELDS = Object.keys(INITIAL_REFUND_FORM) as (keyof RefundFormState)[];

const INITIAL_STATE: OrderState = {
  ...INITIAL_ORDER_DRAFT,
  ...INITIAL_CHECKOUT_DATA,
  ...INITIAL_PICKUP_POINTS,
  ...INITIAL_PAYMENT_INVOICES,
  ...INITIAL_PLACING,
  ...INITIAL_ACTIVE_ORDERS,
  ...INITIAL_PLACED_ORDERS,
  ...INITIAL_FEEDBACK,
  ...INITIAL_REFUND_FORM,
};

/**
 * Combined only to derive the types of the actions. To dispatch an action, import it from the file
 * of its topic.
 */
const orderActions = {
  ...orderDraftActions,
  ...summaryActions,
  ...deliveryActions,
  ...addressDeliveryActions,
  ...pickupPointActions,
  ...organizerActions,
  ...extraServiceActions,
  ...paymentBonusActions,
  ...paymentCardActions,
  ...paymentInvoiceActions,
  ...paymentSplitActions,
  ...paymentTypeActions,
  ...placingActions,
  ...activeOrderActions,
  ...placedOrderActions,
  ...feedbackActions,
  ...refundFormActions,
};

/**
 * Marks data as stale if its request was pending, or has failed, perhaps because the session had
 * ended.
 */
const markUnfinishedStale = <Data extends object>(query: Data): Data => {
  const {pendingKey, failure}: QueryStatus = query;
  return pendingKey || failure
    ? {...query, pendingKey: undefined, failure: undefined, loadedKey: STALE}
    : query;
};

/**
 * Resets the state after a lost session, except for the user's order and refund. The user can
 * continue them after signing in again. Data whose request was interrupted becomes stale.
 */
const keepUnfinishedOrder = (state: OrderState, userId: number): OrderState => {
  const checkoutData = mapValues(pick(state, CHECKOUT_FIELDS), markUnfinishedStale);
  return {
    ...INITIAL_STATE,
    ...(checkoutData as typeof INITIAL_CHECKOUT_DATA),
    ...pick(state, ['submitted', 'lostOrders', 'placedOrder', 'progress', 'sentCode']),
    ...pick(state, REFUND_FIELDS),
    refundPages: mapValues(state.refundPages, page => page && markUnfinishedStale(page)),
    savedAccounts: markUnfinishedStale(state.savedAccounts),
    draft: clearDraftErrors(state.draft),
    refundForm: clearDraftErrors(state.refundForm),
    lostSessionUserId: userId,
  };
};

/**
 * Keeps the saved order if `userId` is the user whose session was lost. For another user, or a
 * guest who opens the checkout in the meantime, resets everything.
 */
const returnKeptOrder = (state: OrderState, userId?: number): OrderState => {
  if (state.lostSessionUserId === undefined) {
    return state;
  }
  return state.lostSessionUserId === userId
    ? {...state, lostSessionUserId: undefined}
    : INITIAL_STATE;
};

/**
 * Clears a draft with the choices of an order that the user placed as a guest, because that order
 * may have been for somebody else. Keeps the draft of a lost session.
 */
const clearGuestChoices = (state: OrderState): OrderState =>
  (state.placedOrder || state.copiesPlacedOrder) && state.lostSessionUserId === undefined
    ? {...state, draft: beginDraft({}, state.draft), copiesPlacedOrder: false}
    : state;

export const reducer = createReducer<
  OrderState,
  | ActionsOf<typeof orderActions>
  | SignOut
  | SignIn
  | ReturnType<typeof userActions.userSuccess | typeof userActions.signUpSuccess>
  | ReturnType<typeof stuffActions.appReturned>
>(INITIAL_STATE, {
  ...resetOnSignOut(INITIAL_STATE),
  // Let the pages reload the user's orders, which may have changed while the app was in the
  // background, for example after a payment elsewhere.
  APP_RETURNED: state => ({...state, orderRevision: state.orderRevision + 1}),
  LOGOUT_FAILURE: (state, {userId}) =>
    userId ? keepUnfinishedOrder(state, userId) : INITIAL_STATE,
  GUEST_SIGNED_IN: clearGuestChoices,
  USER_SUCCESS: (state, {user}) => returnKeptOrder(state, user.id),
  // Reset an order that was kept after a lost session: it belongs to another account, not to this
  // new one.
  SIGN_UP_SUCCESS: state => returnKeptOrder(clearGuestChoices(state)),
  ...orderDraftHandlers,
  CREATE_ORDER_DATA: (state, action) =>
    orderDraftHandlers.CREATE_ORDER_DATA(returnKeptOrder(state), action),
  ...summaryHandlers,
  ...deliveryHandlers,
  ...addressDeliveryHandlers,
  ...pickupPointHandlers,
  ...organizerHandlers,
  ...extraServiceHandlers,
  ...paymentBonusHandlers,
  ...paymentCardHandlers,
  ...paymentInvoiceHandlers,
  ...paymentSplitHandlers,
  ...paymentTypeHandlers,
  ...placingHandlers,
  ...activeOrderHandlers,
  ...placedOrderHandlers,
  ...feedbackHandlers,
  ...refundFormHandlers,
});
