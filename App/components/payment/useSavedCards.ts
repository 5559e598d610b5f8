import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {selectPaymentCardsRequest} from 'App/store/order/paymentChoices';
import {hasFailedFor} from 'App/store/query';
import {selectUser} from 'App/store/user';

const ALL = {queryKey: 'all'};

/** The buyer's cards: all of them, or those that can pay for the order in the checkout. A guest has none. */
export const useSavedCards = (isForOrder: boolean) => {
  const dispatch = useAppDispatch();
  const isSignedIn = useAppSelector(state => !!selectUser(state));
  const forOrder = useAppSelector(selectPaymentCardsRequest);
  const request = isForOrder ? forOrder : ALL;
  const query = useAppSelector(({order}) => order.paymentCards);
  const load = () => {
    dispatch(paymentCardActions.getPaymentCardsRequest(request));
  };
  useQueryLoader(
    query,
    request.queryKey,
    load,
    isSignedIn && (!isForOrder || !!forOrder.deliveryTypeId),
  );
  return {
    /** Absent until they are known. */
    cards: query.loadedKey === request.queryKey ? query.data : undefined,
    hasFailed: hasFailedFor(query, request.queryKey),
    load,
  };
};
