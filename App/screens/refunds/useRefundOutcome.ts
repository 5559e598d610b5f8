/*
 * Opens what follows an accepted refund step: the code page, the claims, or the profile with a
 * modal on top.
 */
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {openClaims} from 'App/navigation/openClaims';
import type {RefundOutcome} from 'App/store/order/refundForm';
import {stuffActions} from 'App/store/stuff';

/** Leads on from the form, the passport and the code alike. */
export const useRefundOutcome = () => {
  const dispatch = useAppDispatch();
  return (outcome: RefundOutcome) => {
    // Read when the outcome arrives, not during rendering. Without a handle, `push` and `open` are
    // skipped.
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
