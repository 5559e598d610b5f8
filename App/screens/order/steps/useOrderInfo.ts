import {usePurchase} from 'App/components/jp/usePurchase';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {orderSelector} from 'App/store/order/draft';
import {summaryActions} from 'App/store/order/summary';
import {selectOrderInfoRequest} from 'App/store/order/totals';
import {useOrderAnswer} from './useOrderAnswer';

/**
 * Keeps what the order comes to in step with the server: by the summary of the buyer's cart, or by the purchase
 * whose participants its organiser orders for.
 */
export const useOrderInfo = () => {
  const {getState} = useAppStore();
  const isCart = useAppSelector(state => !orderSelector(state).jp_requests);
  const purchase = usePurchase(!isCart);
  const isLoading = useAppSelector(({order}) => order.summary.asked !== undefined);
  const {hasFailed, load} = useOrderAnswer(
    ({order}) => order.summary,
    selectOrderInfoRequest,
    summaryActions.orderInfoRequest,
    isCart,
  );
  return {
    ...(isCart ? {hasFailed, isLoading, load} : purchase),
    /** Asks anew what has been answered already: the cart may have changed elsewhere. */
    refresh: () => {
      const {summary, isPlacing} = getState().order;
      // An order on its way has taken its goods out of the cart, and still costs what it did.
      if (isCart && !isPlacing && summary.asked === undefined) {
        load();
      }
    },
  };
};
