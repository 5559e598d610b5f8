import {type ActionsOf, createReducer} from './actions';
import {
  ORDER_DRAFT,
  type OrderDraftState,
  orderDraftActions,
  orderDraftHandlers,
} from './order/draft';
import {
  REFUND_FORM,
  type RefundFormState,
  refundFormActions,
  refundFormHandlers,
} from './order/refundForm';
import {forgetUser, type SignOut} from './signOut';

/** The server's forms name paths of this slice, such as "order.refundFormData". */
export type OrderState = OrderDraftState & RefundFormState;

const INITIAL_STATE: OrderState = {...ORDER_DRAFT, ...REFUND_FORM};

export const orderActions = {...orderDraftActions, ...refundFormActions};

export const reducer = createReducer<OrderState, ActionsOf<typeof orderActions> | SignOut>(
  INITIAL_STATE,
  {...forgetUser(INITIAL_STATE), ...orderDraftHandlers, ...refundFormHandlers},
);
