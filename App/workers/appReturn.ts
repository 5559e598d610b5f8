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

/** He himself, his orders on the home page, and what the system lets the app do. */
function* refreshUser() {
  const {stuff, user, category} = yield* select((state: RootState) => state);
  const isBusy =
    stuff.fetchingPushPermission ||
    user.fetching ||
    category.homeBlocks.pending ||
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
 * Else he would order what he hasn't seen. The cart's tab tells how much is in it, whatever is in sight. Whoever has
 * scrolled on to its later pages keeps his place.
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

/** What has left his cart or his favourites still shows on the cards of its goods. */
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
 * Whatever was answered on another day is asked for anew. A phone that has just woken up often has no connection
 * yet: all but the promises waits for the cart, which is asked for until it comes.
 */
function* followCalendar() {
  const today = getToday();
  if (today === (yield* select(selectDay))) {
    return;
  }
  yield* put(catalogActions.forgetPromises());
  yield* take(cartActions.cartSuccess.type);
  yield* put(stuffActions.dayBegan(today));
}

/** While the app was away, the buyer may have been busy on the site, or on another phone. */
export function* refreshAfterReturn() {
  yield* refreshUser();
  yield* refreshWishes();
  yield* refreshCards();
  yield* all([call(refreshCart), call(followCalendar)]);
}
