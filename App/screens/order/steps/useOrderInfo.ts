import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {summaryActions} from 'App/store/order/summary';
import {selectOrderInfoRequest} from 'App/store/order/totals';

/** Keeps the order's summary in step with what the buyer chooses. */
export const useOrderInfo = () => {
  const dispatch = useAppDispatch();
  const request = useAppSelector(selectOrderInfoRequest);
  const {hasFailed, ...answer} = useAppSelector(({order}) => order.summary);
  const load = () => {
    dispatch(summaryActions.orderInfoRequest(request));
  };
  useInStep(answer, request.question, load);
  return {hasFailed: !!hasFailed, load};
};
