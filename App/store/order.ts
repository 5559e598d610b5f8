import {pick} from 'es-toolkit/object/pick';
import {type ActionsOf, createReducer} from './actions';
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
import {forgetUser, type SignOut} from './signOut';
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

const INITIAL_STATE: OrderState = {
  ...ORDER_DRAFT,
  ...SUMMARY,
  ...DELIVERY,
  ...ADDRESS_DELIVERY,
  ...PICKUP_POINTS,
  ...ORGANIZERS,
  ...EXTRA_SERVICES,
  ...PAYMENT_BONUSES,
  ...PAYMENT_CARDS,
  ...PAYMENT_INVOICES,
  ...PAYMENT_SPLIT,
  ...PAYMENT_TYPES,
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

/** Whoever has lost his session goes on with his order when he is back. */
const KEPT_AFTER_LOSS = ['draft', 'lostOrders', 'placedOrder', 'progress'] as const;

export const reducer = createReducer<
  OrderState,
  ActionsOf<typeof orderActions> | SignOut | ReturnType<typeof userActions.userSuccess>
>(INITIAL_STATE, {
  ...forgetUser(INITIAL_STATE),
  LOGOUT_FAILURE: (state, {userId}) =>
    userId ? {...INITIAL_STATE, ...pick(state, KEPT_AFTER_LOSS), keptFor: userId} : INITIAL_STATE,
  // What was answered to a guest meanwhile counts for neither.
  USER_SUCCESS: (state, {user}) =>
    state.keptFor === undefined
      ? state
      : {...INITIAL_STATE, ...(state.keptFor === user.id && pick(state, KEPT_AFTER_LOSS))},
  ...orderDraftHandlers,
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
