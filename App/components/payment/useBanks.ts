import type {SbpBank} from 'App/api/records/payment';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {paymentGatewayActions} from 'App/store/order/paymentGateway';
import {useEffect, useEffectEvent, useState} from 'react';

/**
 * Loads the banks whose apps can pay with this SBP link. An empty list counts as a failure, so that
 * the user can retry.
 */
export const useBanks = (link = '') => {
  const dispatch = useAppDispatch();
  const [banks, setBanks] = useState<SbpBank[]>();
  const [hasFailed, setHasFailed] = useState(false);
  const load = () => {
    setHasFailed(false);
    const onFailure = () => setHasFailed(true);
    dispatch(
      paymentGatewayActions.getQRPaymentRequest({
        link,
        onSuccess: found => (found.length ? setBanks(found) : onFailure()),
        onFailure,
      }),
    );
  };
  const loadFirst = useEffectEvent(load);
  useEffect(() => loadFirst(), []);
  return {banks, hasFailed, load};
};
