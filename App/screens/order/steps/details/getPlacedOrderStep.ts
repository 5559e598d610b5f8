import type {PlacedOrder} from 'App/api/records/order';
import type {OrderProgress} from 'App/store/order/placing';

/**
 * What comes next when the buyer sees the check step of an order that is placed: he pays once and is thanked
 * once. Whether he has paid only the server knows, and it tells no guest.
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
