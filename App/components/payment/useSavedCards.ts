import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {hasFailedFor} from 'App/store/answer';
import {paymentCardActions} from 'App/store/order/paymentCards';
import {selectPaymentCardsRequest} from 'App/store/order/paymentChoices';
import {selectUser} from 'App/store/user';

const ALL = {question: 'all'};

/** The buyer's cards: all of them, or those that can pay for the order in the checkout. A guest has none. */
export const useSavedCards = (isForOrder: boolean) => {
  const dispatch = useAppDispatch();
  const isSignedIn = useAppSelector(state => !!selectUser(state));
  const forOrder = useAppSelector(selectPaymentCardsRequest);
  const request = isForOrder ? forOrder : ALL;
  const answer = useAppSelector(({order}) => order.paymentCards);
  const load = () => {
    dispatch(paymentCardActions.getPaymentCardsRequest(request));
  };
  useInStep(
    answer,
    request.question,
    load,
    isSignedIn && (!isForOrder || !!forOrder.deliveryTypeId),
  );
  return {
    /** Absent until they are known. */
    cards: answer.answered === request.question ? answer.data : undefined,
    hasFailed: hasFailedFor(answer, request.question),
    load,
  };
};
