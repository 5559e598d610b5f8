import {type ActionsOf, createReducer} from './actions';
import {
  ADDRESS_DELIVERY,
  type AddressDeliveryState,
  addressDeliveryActions,
  addressDeliveryHandlers,
} from './order/addressDelivery';
import {DELIVERY, type DeliveryState, deliveryActions, deliveryHandlers} from './order/delivery';
import {
  DELIVERY_COSTS,
  type DeliveryCostsState,
  deliveryCostActions,
  deliveryCostHandlers,
} from './order/deliveryCosts';
import {
  ORDER_DRAFT,
  type OrderDraftState,
  orderDraftActions,
  orderDraftHandlers,
} from './order/draft';
import {
  ORGANIZERS,
  type OrganizersState,
  organizerActions,
  organizerHandlers,
} from './order/organizers';
import {
  PICKUP_POINTS,
  type PickupPointsState,
  pickupPointActions,
  pickupPointHandlers,
} from './order/pickupPoints';
import {PLACING, type PlacingState, placingActions, placingHandlers} from './order/placing';
import {
  REFUND_FORM,
  type RefundFormState,
  refundFormActions,
  refundFormHandlers,
} from './order/refundForm';
import {SUMMARY, type SummaryState, summaryActions, summaryHandlers} from './order/summary';
import {forgetUser, type SignOut} from './signOut';

/** The server's forms name paths of this slice, such as "order.refundFormData". */
export type OrderState = OrderDraftState &
  SummaryState &
  DeliveryState &
  AddressDeliveryState &
  PickupPointsState &
  OrganizersState &
  DeliveryCostsState &
  PlacingState &
  RefundFormState;

const INITIAL_STATE: OrderState = {
  ...ORDER_DRAFT,
  ...SUMMARY,
  ...DELIVERY,
  ...ADDRESS_DELIVERY,
  ...PICKUP_POINTS,
  ...ORGANIZERS,
  ...DELIVERY_COSTS,
  ...PLACING,
  ...REFUND_FORM,
};

export const orderActions = {
  ...orderDraftActions,
  ...summaryActions,
  ...deliveryActions,
  ...addressDeliveryActions,
  ...pickupPointActions,
  ...organizerActions,
  ...deliveryCostActions,
  ...placingActions,
  ...refundFormActions,
};

export const reducer = createReducer<OrderState, ActionsOf<typeof orderActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),
    ...orderDraftHandlers,
    ...summaryHandlers,
    ...deliveryHandlers,
    ...addressDeliveryHandlers,
    ...pickupPointHandlers,
    ...organizerHandlers,
    ...deliveryCostHandlers,
    ...placingHandlers,
    ...refundFormHandlers,
  },
);
