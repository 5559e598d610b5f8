// What an order comes to. It stands apart from its slice, which comes with the start.
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import {selectDeliveryCosts} from './deliveryCosts';
import {selectDeliveryScope} from './deliveryScope';
import {isPartnerGoods, orderSelector} from './draft';

/** What the summary is asked with, so that its total holds the delivery, its extra services and the promo code. */
export const selectOrderInfoRequest = createSelector(
  selectDeliveryScope,
  isPartnerGoods,
  (state: RootState) => orderSelector(state).promo_code,
  selectDeliveryCosts,
  (scope, isRemote, promoCode, {deliveryCost, extraServiceCost}) => ({
    question: scope + JSON.stringify([isRemote, promoCode, deliveryCost, extraServiceCost]),
    isRemote,
    hasPromoCode: !!promoCode,
    deliveryCost: deliveryCost ?? undefined,
    servicesCost: extraServiceCost,
  }),
);

/** Roubles; absent until the summary is that of the order as it is now. */
export const selectOrderSum = (state: RootState): number | undefined => {
  const {answered, data} = state.order.summary;
  return answered === selectOrderInfoRequest(state).question
    ? data?.info.cart_summary_blocks?.cartTotalSum
    : undefined;
};
