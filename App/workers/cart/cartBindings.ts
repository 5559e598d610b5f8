import {TimeDelay} from 'App/config/TimeDelay';
import {cartActions} from 'App/store/cart';
import {
  cancelOnSignOut,
  debounced,
  every,
  latest,
  latestPer,
  lazyWorkers,
  leading,
  submitted,
  watcher,
} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';
import {
  getCart,
  getCartInfo,
  getCartNotices,
  getDiscounts,
  getUnavailableCart,
  reloadLastPage,
} from './cart';
import {queuedChanges, watchCartChanges} from './cartChanges';
import {showRetailToast} from './quantityNotices';

const noticeRows = lazyWorkers(() => import('./noticeRows'));
const checkout = lazyWorkers(() => import('./checkout'));

export const cartBindings = [
  // Not in `cancelOnSignOut`, because emptying the cart is part of the sign-out.
  watcher(queuedChanges, watchCartChanges),
  cancelOnSignOut(
    every(cartActions.showRetailToast, showRetailToast),
    debounced(TimeDelay.delay1000, cartActions.reloadCartSoon, reloadLastPage),
    latest(cartActions.cartRequest, getCart),
    latest(cartActions.getCartInfoRequest, getCartInfo),
    latest(cartActions.getCartNoticesRequest, retryInBackground(getCartNotices)),
    latestPer(
      cartActions.cartNoticeItemsRequest,
      ({noticeType}) => noticeType,
      noticeRows('getCartNoticeItems', ({noticeType}) =>
        cartActions.cartNoticeItemsFailure(noticeType),
      ),
    ),
    latest(cartActions.getUnavailableCartRequest, getUnavailableCart),
    submitted(cartActions.clearAllRestrictedItems, noticeRows('clearAllRestrictedItems')),
    leading(cartActions.checkoutRequest, checkout('enterCheckout', cartActions.checkoutEnd)),
    leading(cartActions.addToPurchaseRequest, checkout('addToPurchase', cartActions.checkoutEnd)),
    latest(cartActions.getDiscountsRequest, retryInBackground(getDiscounts)),
  ),
];
