import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {selectPaymentCardsRequest} from 'App/store/order/paymentChoices';
import {selectUser} from 'App/store/user';

const ALL_CARDS = {queryKey: 'all'};

/**
 * Loads the user's saved cards: all of them, or those that can pay for the order in the checkout.
 * Guests have none.
 */
export const useSavedCards = ({isForOrder}: {isForOrder: boolean}) => {
  const dispatch = useAppDispatch();
  const isSignedIn = useAppSelector(state => !!selectUser(state));
  const orderRequest = useAppSelector(selectPaymentCardsRequest);
  const request = isForOrder ? orderRequest : ALL_CARDS;
  const load = () => {
    dispatch(paymentCardActions.getPaymentCardsRequest(request));
  };
  // For an order, wait until its delivery method is known: it determines which cards can pay.
  const canLoad = isSignedIn && (!isForOrder || !!orderRequest.deliveryTypeId);
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({order}) => order.paymentCards),
    request.queryKey,
    load,
    canLoad,
  );
  return {cards: isCurrent ? data : undefined, hasFailed, load};
};
