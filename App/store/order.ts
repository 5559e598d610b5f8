import {type ActionsOf, createReducer} from './actions';
import {DELIVERY, type DeliveryState} from './order/delivery';
import {
  ORDER_DRAFT,
  type OrderDraftState,
  orderDraftActions,
  orderDraftHandlers,
} from './order/draft';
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
  PlacingState &
  RefundFormState;

const INITIAL_STATE: OrderState = {
  ...ORDER_DRAFT,
  ...SUMMARY,
  ...DELIVERY,
  ...PLACING,
  ...REFUND_FORM,
};

export const orderActions = {
  ...orderDraftActions,
  ...summaryActions,
  ...placingActions,
  ...refundFormActions,
};

export const reducer = createReducer<OrderState, ActionsOf<typeof orderActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),
    ...orderDraftHandlers,
    ...summaryHandlers,
    ...placingHandlers,
    ...refundFormHandlers,
  },
);
