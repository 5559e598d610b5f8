import {usePurchase} from 'App/components/jp/usePurchase';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {orderSelector} from 'App/store/order/draft';
import {summaryActions} from 'App/store/order/summary';
import {selectOrderInfoRequest} from 'App/store/order/totals';
import {useOrderQuery} from './useOrderQuery';

/**
 * Loads the order's sum, and reloads it when the order changes. The sum comes from the cart, or
 * from the joint purchase if an organiser orders for its participants.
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
  // The user may have changed the cart on the website or another device.
  useOnForeground(refresh);
  return {isLoading, hasFailed, load, refresh};
};
