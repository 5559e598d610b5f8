import {type ActionsOf, createReducer} from './actions';
import {
  REFUND_FORM,
  type RefundFormState,
  type refundFormActions,
  refundFormHandlers,
} from './order/refundForm';
import {forgetUser, type SignOut} from './signOut';

/** The server's forms name paths of this slice, such as "order.refundFormData". */
export type OrderState = RefundFormState;

const INITIAL_STATE: OrderState = REFUND_FORM;

export const reducer = createReducer<OrderState, ActionsOf<typeof refundFormActions> | SignOut>(
  INITIAL_STATE,
  {...forgetUser(INITIAL_STATE), ...refundFormHandlers},
);
