import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {orderSelector} from 'App/store/order/draft';
import {summaryActions} from 'App/store/order/summary';
import {selectOrderInfoRequest} from 'App/store/order/totals';

/**
 * Keeps the order's summary in step with what the buyer chooses. It is that of his cart: what an organiser
 * orders for the participants of his purchase needs none.
 */
export const useOrderInfo = () => {
  const dispatch = useAppDispatch();
  const request = useAppSelector(selectOrderInfoRequest);
  const isCart = useAppSelector(state => !orderSelector(state).jp_requests);
  const {hasFailed, ...answer} = useAppSelector(({order}) => order.summary);
  const load = () => {
    dispatch(summaryActions.orderInfoRequest(request));
  };
  useInStep(answer, request.question, load, isCart);
  return {hasFailed: isCart && !!hasFailed, load};
};
