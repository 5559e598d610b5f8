import {deviceConfig} from 'App/config/deviceConfig';
import {getToday} from 'App/helpers/dates/timestamps';
import {cartActions, cartPageSelector} from 'App/store/cart';
import {selectIsCartBusy} from 'App/store/cart/loading';
import {catalogActions} from 'App/store/catalog';
import {categoryActions} from 'App/store/category';
import {itemStatusActions, selectItemIdsWhere} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import {selectDay, stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {all, call, put, select, take} from 'typed-redux-saga';

function* refreshUser() {
  const {stuff, user, category} = yield* select((state: RootState) => state);
  const isBusy =
    stuff.fetchingPushPermission ||
    user.fetching ||
    category.homeBlocks.pending ||
    // At the first launch, `isFirstOpen` stays true until the user has loaded completely.
    deviceConfig.isFirstOpen;
  if (user.user && !isBusy) {
    yield* put(userActions.userRequest({withoutUpdateOrder: true}));
    yield* put(userActions.getBonusBalanceRequest());
    yield* put(
      categoryActions.homeBlocksRequest({row_num: 0, reset: true, isCheckOrderReadyWidget: true}),
    );
    yield* put(stuffActions.checkPushPermission());
  }
}

/**
 * Reloads the cart, so that the user doesn't order items that they haven't seen. Runs on every
 * screen, because the cart tab shows the number of items. If later pages are loaded, all pages
 * reload in place, so that the user doesn't lose their position.
 */
function* refreshCart() {
  while (yield* select(selectIsCartBusy)) {
    yield* take('*');
  }
  const isShort = (yield* select(cartPageSelector)) === 1;
  yield* put(cartActions.cartRequest(isShort ? {page: 1} : {isChangeItems: true}));
}

function* refreshWishes() {
  yield* put(wishActions.wishListChanged());
  if (yield* select(({wish}: RootState) => wish.collections.items)) {
    yield* put(wishActions.wishCollectionsRequest());
  }
}

/**
 * Reloads the statuses of items in the cart and in favourites. Otherwise, the cards of items that
 * were removed elsewhere would still show a quantity or a filled heart.
 */
function* refreshCards() {
  const ids = yield* select(
    selectItemIdsWhere,
    status => !!status.cart_item?.qty || !!status.wish_item,
  );
  if (ids.length) {
    yield* put(itemStatusActions.itemStatusRequest({ids}));
  }
}

/**
 * On a new day, hides the old delivery dates immediately. Reloads them and other daily data only
 * after the cart has loaded: a phone that has just woken up often has no connection, and the cart's
 * request is retried until there is one.
 */
function* followCalendar() {
  const today = getToday();
  if (today === (yield* select(selectDay))) {
    return;
  }
  yield* put(catalogActions.expireDeliveryDates());
  yield* take(cartActions.cartSuccess.type);
  yield* put(stuffActions.dayBegan(today));
}

/**
 * Runs when the user returns to the app, because they may have changed something on the website or
 * on another device.
 */
export function* refreshAfterReturn() {
  yield* refreshUser();
  yield* refreshWishes();
  yield* refreshCards();
  yield* all([call(refreshCart), call(followCalendar)]);
}
