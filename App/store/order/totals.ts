// What an order comes to. It stands apart from its slice, which comes with the start.
import type {CartInfo} from 'App/api/records/cart';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import {selectDeliveryCosts, totalDeliverySumSelector} from './deliveryCosts';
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

/** Absent until it is that of the order as it is now. */
const selectInfo = (state: RootState): CartInfo | undefined => {
  const {answered, data} = state.order.summary;
  return answered === selectOrderInfoRequest(state).question ? data?.info : undefined;
};

/** Roubles. */
export const selectOrderSum = (state: RootState) =>
  selectInfo(state)?.cart_summary_blocks?.cartTotalSum;

/** What the order is placed with says itself how many bonuses are spent on it. */
const selectWriteOff = (state: RootState) =>
  Math.max(0, -Number(orderSelector(state).bonus ?? 0)) || 0;

/** What the buyer sees before he orders, and what he pays. */
export const selectOrderTotals = createSelector(
  selectInfo,
  selectDeliveryCosts,
  isPartnerGoods,
  selectWriteOff,
  (info, costs, isRemoteOrder, writeOff) => ({
    ...totalDeliverySumSelector({info, ...costs, isRemoteOrder, writeOff}),
    writeOff,
  }),
);
