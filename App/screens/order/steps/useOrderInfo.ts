import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {orderSelector} from 'App/store/order/draft';
import {summaryActions} from 'App/store/order/summary';
import {selectOrderInfoRequest} from 'App/store/order/totals';
import {useOrderAnswer} from './useOrderAnswer';

/**
 * Keeps the order's summary in step with what the buyer chooses. It is that of his cart: what an organiser
 * orders for the participants of his purchase needs none.
 */
export const useOrderInfo = () => {
  const {getState} = useAppStore();
  const isCart = useAppSelector(state => !orderSelector(state).jp_requests);
  const isLoading = useAppSelector(({order}) => order.summary.asked !== undefined);
  const {hasFailed, load} = useOrderAnswer(
    ({order}) => order.summary,
    selectOrderInfoRequest,
    summaryActions.orderInfoRequest,
    isCart,
  );
  return {
    hasFailed: isCart && hasFailed,
    isLoading: isCart && isLoading,
    load,
    /** Asks anew what has been answered already: the cart may have changed elsewhere. */
    refresh: () => {
      if (isCart && getState().order.summary.asked === undefined) {
        load();
      }
    },
  };
};
