// What an order comes to. Outside the slice, so that it loads only with what needs it.
import type {CartInfo} from 'App/api/records/cart';
import {selectPurchase} from 'App/store/jp';
import type {RootState} from 'App/store/rootReducer';
import {selectBuyerKeyParts} from 'App/store/user';
import {createSelector} from 'reselect';
import {selectDeliveryCosts, totalDeliverySumSelector} from './deliveryCosts';
import {selectDeliveryScope, toRequest} from './deliveryScope';
import {isPartnerGoods, orderSelector} from './draft';
import {selectIsSessionLost} from './draftUpdate';

/** The request for the summary, whose total then includes the delivery, its extra services and the promo code. */
export const selectOrderInfoRequest = createSelector(
  selectDeliveryScope,
  isPartnerGoods,
  (state: RootState) => orderSelector(state).promo_code,
  selectDeliveryCosts,
  selectBuyerKeyParts,
  (scope, isRemote, promoCode, {deliveryCost, extraServiceCost}, buyer) => {
    const query = {
      isRemote,
      hasPromoCode: !!promoCode,
      deliveryCost: deliveryCost ?? undefined,
      servicesCost: extraServiceCost,
    };
    // The server knows the promo code and the buyer, on whom prices depend, without being told.
    return toRequest(scope, query, [promoCode, buyer]);
  },
);

/** What an organiser orders for his participants: the server's summary tells of his own cart. */
export const selectOrderedPurchase = (state: RootState) =>
  orderSelector(state).jp_requests ? selectPurchase(state) : undefined;

/** Absent until the answer is for the order as it is now. */
export const selectOrderInfo = (state: RootState): CartInfo | undefined => {
  const {loadedKey, data} = state.order.summary;
  return !orderSelector(state).jp_requests && loadedKey === selectOrderInfoRequest(state).queryKey
    ? data?.info
    : undefined;
};

/** What the buyer's cart has in it, in one text; absent while that is unknown, or nothing. */
export const selectCartFingerprint = createSelector(
  selectOrderInfo,
  ({order}: RootState) => order.summary.data?.items,
  (info, items = []) =>
    info && items.length
      ? // There may be more rows than this page has: the count tells of changes in the others.
        [info.unitsCount, ...items.map(({id, qty}) => `${id}: ${qty}`)].join()
      : undefined,
);

/** The cart no longer tells what is ordered: the order is on its way or placed, or the buyer has lost his session. */
export const selectIsCheckoutOver = (state: RootState) =>
  !!state.order.placing || !!state.order.placedOrder || selectIsSessionLost(state);

/** Roubles. */
export const selectOrderSum = (state: RootState) => {
  const purchase = selectOrderedPurchase(state);
  return purchase
    ? totalDeliverySumSelector({purchase, ...selectDeliveryCosts(state)}).total
    : selectOrderInfo(state)?.cart_summary_blocks?.cartTotalSum;
};
