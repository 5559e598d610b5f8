import type {SbpBank} from 'App/api/records/payment';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {paymentGatewayActions} from 'App/store/order/paymentGateway';
import {useEffect, useEffectEvent, useState} from 'react';

/** The banks that can pay by a link. None is a failure, too. */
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
