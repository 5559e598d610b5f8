import {mapValues} from 'es-toolkit/object/mapValues';
import {pick} from 'es-toolkit/object/pick';
import {type ActionsOf, createReducer} from './actions';
import type {Asked} from './answer';
import {beginDraft, forgiveDraft} from './draft';
import {
  ACTIVE_ORDERS,
  type ActiveOrdersState,
  activeOrderActions,
  activeOrderHandlers,
} from './order/activeOrders';
import {
  ADDRESS_DELIVERY,
  type AddressDeliveryState,
  addressDeliveryActions,
  addressDeliveryHandlers,
} from './order/addressDelivery';
import {DELIVERY, type DeliveryState, deliveryActions, deliveryHandlers} from './order/delivery';
import {
  ORDER_DRAFT,
  type OrderDraftState,
  orderDraftActions,
  orderDraftHandlers,
} from './order/draft';
import {
  EXTRA_SERVICES,
  type ExtraServicesState,
  extraServiceActions,
  extraServiceHandlers,
} from './order/extraServices';
import {FEEDBACK, type FeedbackState, feedbackActions, feedbackHandlers} from './order/feedback';
import {
  ORGANIZERS,
  type OrganizersState,
  organizerActions,
  organizerHandlers,
} from './order/organizers';
import {
  PAYMENT_BONUSES,
  type PaymentBonusesState,
  paymentBonusActions,
  paymentBonusHandlers,
} from './order/paymentBonuses';
import {
  PAYMENT_CARDS,
  type PaymentCardsState,
  paymentCardActions,
  paymentCardHandlers,
} from './order/paymentCards';
import {
  PAYMENT_INVOICES,
  type PaymentInvoicesState,
  paymentInvoiceActions,
  paymentInvoiceHandlers,
} from './order/paymentInvoices';
import {
  PAYMENT_SPLIT,
  type PaymentSplitState,
  paymentSplitActions,
  paymentSplitHandlers,
} from './order/paymentSplit';
import {
  PAYMENT_TYPES,
  type PaymentTypesState,
  paymentTypeActions,
  paymentTypeHandlers,
} from './order/paymentTypes';
import {
  PICKUP_POINTS,
  type PickupPointsState,
  pickupPointActions,
  pickupPointHandlers,
} from './order/pickupPoints';
import {
  PLACED_ORDERS,
  type PlacedOrdersState,
  placedOrderActions,
  placedOrderHandlers,
} from './order/placedOrders';
import {PLACING, type PlacingState, placingActions, placingHandlers} from './order/placing';
import {
  REFUND_FORM,
  type RefundFormState,
  refundFormActions,
  refundFormHandlers,
} from './order/refundForm';
import {SUMMARY, type SummaryState, summaryActions, summaryHandlers} from './order/summary';
import {OUTDATED} from './pages';
import {forgetUser, type SignIn, type SignOut} from './signOut';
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
  ...SUMMARY,
  ...DELIVERY,
  ...ADDRESS_DELIVERY,
  ...ORGANIZERS,
  ...EXTRA_SERVICES,
  ...PAYMENT_BONUSES,
  ...PAYMENT_CARDS,
  ...PAYMENT_SPLIT,
  ...PAYMENT_TYPES,
};

const INITIAL_STATE: OrderState = {
  ...ORDER_DRAFT,
  ...ANSWERS,
  ...PICKUP_POINTS,
  ...PAYMENT_INVOICES,
  ...PLACING,
  ...ACTIVE_ORDERS,
  ...PLACED_ORDERS,
  ...FEEDBACK,
  ...REFUND_FORM,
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
const renew = <Known extends object>(answer: Known): Known => {
  const {asked, failure}: Asked = answer;
  return asked || failure
    ? {...answer, asked: undefined, failure: undefined, answered: OUTDATED}
    : answer;
};

/** Whoever has lost his session goes on with his order, or his refund, when he is back. */
const keepBegun = (state: OrderState, userId: number): OrderState => ({
  ...INITIAL_STATE,
  ...(mapValues(
    pick(state, Object.keys(ANSWERS) as (keyof typeof ANSWERS)[]),
    renew,
  ) as typeof ANSWERS),
  ...pick(state, ['pressed', 'lostOrders', 'placedOrder', 'progress', 'sentCode']),
  ...pick(state, Object.keys(REFUND_FORM) as (keyof RefundFormState)[]),
  refundPages: mapValues(state.refundPages, page => page && renew(page)),
  savedAccounts: renew(state.savedAccounts),
  draft: forgiveDraft(state.draft),
  refundForm: forgiveDraft(state.refundForm),
  keptFor: userId,
});

/** What is kept waits for its buyer alone: another user, or a guest who orders meanwhile, begins anew. */
const giveBack = (state: OrderState, userId?: number): OrderState => {
  if (state.keptFor === undefined) {
    return state;
  }
  return state.keptFor === userId ? {...state, keptFor: undefined} : INITIAL_STATE;
};

/** What was chosen for a guest's placed order isn't taken over into an account: that order may be somebody else's. */
const leaveGuestOrder = (state: OrderState): OrderState =>
  (state.placedOrder || state.followsGuest) && state.keptFor === undefined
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
  ...forgetUser(INITIAL_STATE),
  // While the buyer was away his orders may have changed, or he may have paid elsewhere: pages ask for them anew.
  APP_RETURNED: state => ({...state, orderChanges: state.orderChanges + 1}),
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
