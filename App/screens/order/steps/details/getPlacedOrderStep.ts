import type {PlacedOrder} from 'App/api/records/order';
import type {OrderProgress} from 'App/store/order/placing';

/**
 * Returns what to do when the last step is focused after the order was placed. The payment and the
 * thank-you page open only once. The server reports payments only to signed-in users, so the
 * payment page sets `paid` for guests.
 */
export const getPlacedOrderStep = (
  {payment_form_data}: PlacedOrder,
  progress?: OrderProgress,
): 'pay' | 'check' | 'thank' | 'leave' => {
  if (progress === 'thanked') {
    return 'leave';
  }
  if (progress === 'paying') {
    return 'check';
  }
  return payment_form_data && progress !== 'paid' ? 'pay' : 'thank';
};
