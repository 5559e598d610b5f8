import type {OrderRecord} from 'App/api/records/order';
import {getConfirmation} from 'App/helpers/order/confirmation';
import type {Draft} from 'App/store/draft';
import {getInstance} from './navigationHandle';

/**
 * Opens the page where the user confirms the order. Returns false if it opens no page, because no
 * confirmation is needed or the order has other errors.
 */
export const openConfirmation = ({errors, values}: Draft<OrderRecord>) => {
  const confirmation = getConfirmation(errors, values);
  if (confirmation === 'call') {
    getInstance()?.push('OrderPhoneConfirmation');
  } else if (confirmation) {
    getInstance()?.push('VerificationScreen', {isForStaff: confirmation === 'push'});
  }
  return !!confirmation;
};
