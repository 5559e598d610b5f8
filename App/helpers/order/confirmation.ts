import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import type {FlatErrors} from 'App/helpers/server/errors';
import {getCountryForPhone, RUSSIA} from 'App/helpers/user/phones';

/** What the server says when it wants an order confirmed, or wasn't content with the code. */
export const CONFIRMATION_ERRORS: readonly string[] = [
  'is_pin_code_required',
  'is_pin_code_employee_required',
  'pin_code',
];

/** "call": the shop refuses codes for this phone, or it is abroad, where none arrive. */
export const isConfirmedByCall = ({pin_code, contact_phone}: OrderRecord) =>
  pin_code === Constants.pinCode.decline || getCountryForPhone(contact_phone) !== RUSSIA;

/**
 * How the buyer has to confirm his order. Undefined when nobody has asked for it, and while anything else is
 * wrong: no code is wasted on that. Staff get theirs by push.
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
