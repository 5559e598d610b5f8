import {TimeDelay} from 'App/config/TimeDelay';
import {cartActions} from 'App/store/cart';
import {debounced, every, latest, ofUser, submitted, watcher} from 'App/workers/bindings';
import {
  changeCalculatedItem,
  changeCalculatedOrder,
  clearAllRestrictedItems,
  clearUnavailableItems,
  getCart,
  getCartInfo,
  getCartNoticeItems,
  getCartNotices,
  getDiscounts,
  getRestrictedItemsBySids,
  getUnavailableCart,
  massAdditionToCart,
  reloadCurrentPage,
  repeatOrder,
} from './cart';
import {showRetailToast, watchCartChanges} from './cartChanges';

const {cartUpdateItemRequest, cartRemoveItemRequest, clearCartRequest} = cartActions;

export const cartBindings = [
  // The queue outlives a sign-out, of which the emptying of the cart is a part.
  watcher([cartUpdateItemRequest, cartRemoveItemRequest, clearCartRequest], watchCartChanges),
  ofUser(
    every(cartActions.showRetailToast, showRetailToast),
    debounced(TimeDelay.delay1000, cartActions.deleteItemCartRequest, reloadCurrentPage),
    latest(cartActions.cartRequest, getCart),
    latest(cartActions.getCartInfoRequest, getCartInfo),
    latest(cartActions.getCartNoticesRequest, getCartNotices),
    latest(cartActions.cartNoticeItemsRequest, getCartNoticeItems),
    latest(cartActions.getUnavailableCartRequest, getUnavailableCart),
    latest(cartActions.clearUnavailableItemsRequest, clearUnavailableItems),
    latest(cartActions.getRestrictedItemsRequest, getRestrictedItemsBySids),
    latest(cartActions.clearAllRestrictedItems, clearAllRestrictedItems),
    latest(cartActions.changeCalculatedItemRequest, changeCalculatedItem),
    latest(cartActions.changeCalculatedOrderRequest, changeCalculatedOrder),
    latest(cartActions.repeatOrderRequest, repeatOrder),
    submitted(cartActions.massAdditionToCartRequest, massAdditionToCart),
    latest(cartActions.getDiscountsRequest, getDiscounts),
  ),
];
