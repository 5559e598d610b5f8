import {TimeDelay} from 'App/config/TimeDelay';
import {cartActions} from 'App/store/cart';
import {debounced, every, latest, leading, loaded, ofUser, watcher} from 'App/workers/bindings';
import {
  clearAllRestrictedItems,
  getCart,
  getCartInfo,
  getCartNoticeItems,
  getCartNotices,
  getDiscounts,
  getRestrictedItemsBySids,
  getUnavailableCart,
  reloadCurrentPage,
} from './cart';
import {queuedChanges, showRetailToast, watchCartChanges} from './cartChanges';

const checkout = loaded(() => import('./checkout'));

export const cartBindings = [
  // The queue outlives a sign-out, of which the emptying of the cart is a part.
  watcher(queuedChanges, watchCartChanges),
  ofUser(
    every(cartActions.showRetailToast, showRetailToast),
    debounced(TimeDelay.delay1000, cartActions.deleteItemCartRequest, reloadCurrentPage),
    latest(cartActions.cartRequest, getCart),
    latest(cartActions.getCartInfoRequest, getCartInfo),
    latest(cartActions.getCartNoticesRequest, getCartNotices),
    latest(cartActions.cartNoticeItemsRequest, getCartNoticeItems),
    latest(cartActions.getUnavailableCartRequest, getUnavailableCart),
    latest(cartActions.getRestrictedItemsRequest, getRestrictedItemsBySids),
    latest(cartActions.clearAllRestrictedItems, clearAllRestrictedItems),
    leading(cartActions.checkoutRequest, checkout('enterCheckout')),
    leading(cartActions.addToPurchaseRequest, checkout('addToPurchase')),
    latest(cartActions.getDiscountsRequest, getDiscounts),
  ),
];
