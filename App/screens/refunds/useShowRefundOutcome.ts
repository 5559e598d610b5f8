import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {openClaims} from 'App/navigation/openClaims';
import type {RefundOutcome} from 'App/store/order/refundForm';
import {stuffActions} from 'App/store/stuff';

/**
 * Returns a function that opens the next page after the refund form, the passport page or the code
 * was accepted.
 */
export const useShowRefundOutcome = () => {
  const dispatch = useAppDispatch();
  return (outcome: RefundOutcome) => {
    const navigation = getInstance();
    if (outcome === 'code') {
      navigation?.push('PinCode');
    } else if (outcome === 'filed') {
      openClaims();
    } else {
      navigation?.open('Profile', {tabName: 'TabProfile'});
      dispatch(stuffActions.showSwipeModal('RefundSent'));
    }
  };
};
