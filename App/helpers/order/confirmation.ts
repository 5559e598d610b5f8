import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import type {FlatErrors} from 'App/helpers/server/errors';
import {getCountryForPhone, RUSSIA} from 'App/helpers/user/phones';

/**
 * Errors with which the server requests a confirmation of the order, or rejects the confirmation
 * code.
 */
export const CONFIRMATION_ERRORS: readonly string[] = [
  'is_pin_code_required',
  'is_pin_code_employee_required',
  'pin_code',
];

/**
 * Whether the order is confirmed in a phone call: the shop sends no codes to this number, or the
 * number is foreign and can't receive them.
 */
export const isConfirmedByCall = ({pin_code, contact_phone}: OrderRecord) =>
  pin_code === Constants.pinCode.decline || getCountryForPhone(contact_phone) !== RUSSIA;

/**
 * Returns how the user must confirm the order. Returns undefined if the server doesn't require it,
 * and if the order has other errors, because a code would be sent in vain. Employees receive their
 * code as a push notification.
 */
export const getConfirmation = (
  errors: FlatErrors,
  order: OrderRecord,
): 'push' | 'code' | 'call' | undefined => {
  if (Object.keys(errors).some(name => !CONFIRMATION_ERRORS.includes(name))) {
    return undefined;
  }
  if (errors.is_pin_code_employee_required) {
    return 'push';
  }
  if (!errors.is_pin_code_required && !errors.pin_code) {
    return undefined;
  }
  return isConfirmedByCall(order) ? 'call' : 'code';
};
