import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import type {RefundOutcome} from 'App/store/order/refundForm';
import {stuffActions} from 'App/store/stuff';

/** In place of the pages of a claim that is done with. */
export const openClaims = () =>
  getInstance()?.replaceDone(name => /Claim|Refund|PinCode/.test(name), 'ClaimList');

/** Leads on from the form, the passport and the code alike. */
export const useRefundOutcome = () => {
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
