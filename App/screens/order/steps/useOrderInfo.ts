import {usePurchase} from 'App/components/jp/usePurchase';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {orderSelector} from 'App/store/order/draft';
import {summaryActions} from 'App/store/order/summary';
import {selectOrderInfoRequest} from 'App/store/order/totals';
import {useOrderQuery} from './useOrderQuery';

/**
 * Keeps what the order comes to in step with the server: by the summary of the buyer's cart, or by the purchase
 * whose participants its organiser orders for.
 */
export const useOrderInfo = () => {
  const isCart = useAppSelector(state => !orderSelector(state).jp_requests);
  const purchase = usePurchase(!isCart);
  const summary = useOrderQuery(
    ({order}) => order.summary,
    selectOrderInfoRequest,
    summaryActions.orderInfoRequest,
    isCart,
  );
  const {isLoading, hasFailed, load} = isCart ? summary : purchase;
  const refresh = () => {
    if (isCart) {
      summary.refresh();
    }
  };
  // He may have changed his cart on the site, or on another phone.
  useOnForeground(refresh);
  return {isLoading, hasFailed, load, refresh};
};
