// What an order comes to. It stands apart from its slice, which comes with the start.
import type {CartInfo} from 'App/api/records/cart';
import {selectPurchase} from 'App/store/jp';
import type {RootState} from 'App/store/rootReducer';
import {selectBuyer} from 'App/store/user';
import {createSelector} from 'reselect';
import {selectDeliveryCosts, totalDeliverySumSelector} from './deliveryCosts';
import {selectDeliveryScope, toRequest} from './deliveryScope';
import {isPartnerGoods, orderSelector} from './draft';
import {selectIsBuyerGone} from './draftUpdate';

/** What the summary is asked with, so that its total holds the delivery, its extra services and the promo code. */
export const selectOrderInfoRequest = createSelector(
  selectDeliveryScope,
  isPartnerGoods,
  (state: RootState) => orderSelector(state).promo_code,
  selectDeliveryCosts,
  selectBuyer,
  (scope, isRemote, promoCode, {deliveryCost, extraServiceCost}, buyer) => {
    const query = {
      isRemote,
      hasPromoCode: !!promoCode,
      deliveryCost: deliveryCost ?? undefined,
      servicesCost: extraServiceCost,
    };
    // The server knows the code itself, and whose prices hold.
    return toRequest(scope, query, [promoCode, buyer]);
  },
);

/** What an organiser orders for his participants: the server's summary tells of his own cart. */
export const selectOrderedPurchase = (state: RootState) =>
  orderSelector(state).jp_requests ? selectPurchase(state) : undefined;

/** Absent until it is that of the order as it is now. */
export const selectOrderInfo = (state: RootState): CartInfo | undefined => {
  const {answered, data} = state.order.summary;
  return !orderSelector(state).jp_requests && answered === selectOrderInfoRequest(state).question
    ? data?.info
    : undefined;
};

/** What the buyer's cart has in it, in one text; absent while that is unknown, or nothing. */
export const selectOrderedGoods = createSelector(
  selectOrderInfo,
  ({order}: RootState) => order.summary.data?.items,
  (info, items = []) =>
    info && items.length
      ? // There may be more rows than one page has.
        [info.unitsCount, ...items.map(({id, qty}) => `${id}: ${qty}`)].join()
      : undefined,
);

/** An order on its way has taken its goods out of the cart, and so has a buyer who has lost his session. */
export const selectIsCartGone = (state: RootState) =>
  !!state.order.placing || !!state.order.placedOrder || selectIsBuyerGone(state);

/** Roubles. */
export const selectOrderSum = (state: RootState) => {
  const purchase = selectOrderedPurchase(state);
  return purchase
    ? totalDeliverySumSelector({purchase, ...selectDeliveryCosts(state)}).total
    : selectOrderInfo(state)?.cart_summary_blocks?.cartTotalSum;
};
