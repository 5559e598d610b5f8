// Summary and sum of the order. Kept out of the slice, so that this module loads only with the code
// that uses it.
import type {CartInfo} from 'App/api/records/cart';
import {selectPurchase} from 'App/store/jp';
import type {RootState} from 'App/store/rootReducer';
import {selectBuyerKeyParts} from 'App/store/user';
import {createSelector} from 'reselect';
import {selectDeliveryCosts, totalDeliverySumSelector} from './deliveryCosts';
import {selectDeliveryScope, toRequest} from './deliveryScope';
import {isPartnerGoods, orderSelector} from './draft';
import {selectIsSessionLost} from './draftUpdate';

/**
 * Request for the order summary. Its total includes the delivery, the extra services and the promo
 * code.
 */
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
    // Add the promo code and the buyer only to the query key: prices depend on both, but the server
    // already knows them.
    return toRequest(scope, query, [promoCode, buyer]);
  },
);

/**
 * The joint purchase, if its organiser orders for the participants. The server's summary can't be
 * used then, because it describes the organiser's own cart.
 */
export const selectOrderedPurchase = (state: RootState) =>
  orderSelector(state).jp_requests ? selectPurchase(state) : undefined;

/**
 * Order summary from the server. Undefined until it is loaded for the current order, and when an
 * organiser orders for participants.
 */
export const selectCurrentOrderInfo = (state: RootState): CartInfo | undefined => {
  const {loadedKey, data} = state.order.summary;
  return !orderSelector(state).jp_requests && loadedKey === selectOrderInfoRequest(state).queryKey
    ? data?.info
    : undefined;
};

/**
 * Items and quantities in the cart as one string, to detect changes. Undefined if the cart is empty
 * or not loaded yet.
 */
export const selectCartFingerprint = createSelector(
  selectCurrentOrderInfo,
  ({order}: RootState) => order.summary.data?.items,
  (info, items = []) =>
    info && items.length
      ? // The list may contain only the first page of items. The total count shows changes on the
        // other pages.
        [info.unitsCount, ...items.map(({id, qty}) => `${id}: ${qty}`)].join()
      : undefined,
);

/**
 * Whether the cart no longer matches the order, because the order is being placed, is already
 * placed, or its user has lost their session.
 */
export const selectIsCheckoutOver = (state: RootState) =>
  !!state.order.placing || !!state.order.placedOrder || selectIsSessionLost(state);

/** Sum of the order in roubles, before bonuses are subtracted. Undefined until it is loaded. */
export const selectOrderSum = (state: RootState) => {
  const purchase = selectOrderedPurchase(state);
  return purchase
    ? totalDeliverySumSelector({purchase, ...selectDeliveryCosts(state)}).total
    : selectCurrentOrderInfo(state)?.cart_summary_blocks?.cartTotalSum;
};
