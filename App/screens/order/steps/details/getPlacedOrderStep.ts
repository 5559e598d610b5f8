import type {PlacedOrder} from 'App/api/records/order';
import type {OrderProgress} from 'App/store/order/placing';

/**
 * Returns what to do when the last step is focused after the order was placed. The payment and the
 * thank-you page open only once. Only the server knows whether the order is paid, and it doesn't
 * tell guests.
 */
export const getPlacedOrderStep = (
  {payment_form_data}: PlacedOrder,
  progress?: OrderProgress,
): 'pay' | 'ask' | 'thank' | 'leave' => {
  if (progress === 'thanked') {
    return 'leave';
  }
  if (progress === 'paying') {
    return 'ask';
  }
  return payment_form_data && progress !== 'paid' ? 'pay' : 'thank';
};
