import type {OrderRecord} from 'App/api/records/order';
import {getConfirmation} from 'App/helpers/order/confirmation';
import type {Draft} from 'App/store/draft';
import {getInstance} from './navigationHandle';

/** Leads to the page on which the buyer confirms his order. False when he needn't. */
export const openConfirmation = ({errors, values}: Draft<OrderRecord>) => {
  const confirmation = getConfirmation(errors, values);
  if (confirmation === 'call') {
    getInstance()?.push('OrderPhoneConfirmation');
  } else if (confirmation) {
    getInstance()?.push('VerificationScreen', {isForStaff: confirmation === 'push'});
  }
  return !!confirmation;
};
