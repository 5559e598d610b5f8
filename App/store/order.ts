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

/** The answers that the steps of the checkout have asked for: later steps use those of earlier ones, too. */
const ANSWERS = {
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

const INITIAL_STATE: OrderState = {
  ...INITIAL_ORDER_DRAFT,
  ...ANSWERS,
  ...INITIAL_PICKUP_POINTS,
  ...INITIAL_PAYMENT_INVOICES,
  ...INITIAL_PLACING,
  ...INITIAL_ACTIVE_ORDERS,
  ...INITIAL_PLACED_ORDERS,
  ...INITIAL_FEEDBACK,
  ...INITIAL_REFUND_FORM,
};

/** Only for their types: who dispatches one takes it from its subject's own file. */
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

/** What was under way, or was refused because the session had ended, is asked for again. */
const renew = <Known extends object>(query: Known): Known => {
  const {pendingKey, failure}: QueryStatus = query;
  return pendingKey || failure
    ? {...query, pendingKey: undefined, failure: undefined, loadedKey: STALE}
    : query;
};

/** Whoever has lost his session goes on with his order, or his refund, when he is back. */
const keepBegun = (state: OrderState, userId: number): OrderState => ({
  ...INITIAL_STATE,
  ...(mapValues(
    pick(state, Object.keys(ANSWERS) as (keyof typeof ANSWERS)[]),
    renew,
  ) as typeof ANSWERS),
  ...pick(state, ['submitted', 'lostOrders', 'placedOrder', 'progress', 'sentCode']),
  ...pick(state, Object.keys(INITIAL_REFUND_FORM) as (keyof RefundFormState)[]),
  refundPages: mapValues(state.refundPages, page => page && renew(page)),
  savedAccounts: renew(state.savedAccounts),
  draft: clearDraftErrors(state.draft),
  refundForm: clearDraftErrors(state.refundForm),
  lostSessionUserId: userId,
});

/** What is kept waits for its buyer alone: another user, or a guest who orders meanwhile, begins anew. */
const giveBack = (state: OrderState, userId?: number): OrderState => {
  if (state.lostSessionUserId === undefined) {
    return state;
  }
  return state.lostSessionUserId === userId
    ? {...state, lostSessionUserId: undefined}
    : INITIAL_STATE;
};

/** What was chosen for a guest's placed order isn't taken over into an account: that order may be somebody else's. */
const leaveGuestOrder = (state: OrderState): OrderState =>
  (state.placedOrder || state.followsGuest) && state.lostSessionUserId === undefined
    ? {...state, draft: beginDraft({}, state.draft), followsGuest: false}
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
  // While the buyer was away his orders may have changed, or he may have paid elsewhere: pages ask for them anew.
  APP_RETURNED: state => ({...state, orderRevision: state.orderRevision + 1}),
  LOGOUT_FAILURE: (state, {userId}) => (userId ? keepBegun(state, userId) : INITIAL_STATE),
  GUEST_SIGNED_IN: leaveGuestOrder,
  USER_SUCCESS: (state, {user}) => giveBack(state, user.id),
  // What is kept belongs to the account whose session was lost, and this one is new.
  SIGN_UP_SUCCESS: state => giveBack(leaveGuestOrder(state)),
  ...orderDraftHandlers,
  CREATE_ORDER_DATA: (state, action) =>
    orderDraftHandlers.CREATE_ORDER_DATA(giveBack(state), action),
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
