import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {CartItemResponse} from 'App/api/records/cart';
import {MutableConstants} from 'App/config/MutableConstants';
import {isOutcomeUnknown} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {
  cartActions,
  cartInfoSelector,
  currentNoticeTypeSelector,
  selectPageOfRow,
} from 'App/store/cart';
import {
  itemStatusActions,
  selectIsQtyPending,
  selectPendingChange,
  selectServerQty,
} from 'App/store/itemStatus';
import {isSignOut} from 'App/store/signOut';
import {isConnectedSelector} from 'App/store/stuff';
import {selectCurrencyName} from 'App/store/user';
import {runSafely} from 'App/workers/bindings';
import {fetchStatus} from 'App/workers/item/itemStatus';
import {showFailure} from 'App/workers/showFailure';
import {call, put, race, select, spawn, take} from 'typed-redux-saga';
import {hasChangedDiscounts, reloadCartPages} from './cart';
import {trackQuantity} from './cartReports';
import {fetchRow, queueStatusRefresh} from './cartRows';
import {offerUndo} from './offerUndo';
import {type ChangedQuantity, type RequestOrigin, showQuantityNotice} from './quantityNotices';

type QuantityChange = ReturnType<typeof cartActions.cartUpdateItemRequest>;

const NOT_CHANGED = 'Не удалось изменить количество. Попробуйте еще раз';

const isTimeout = ({problem}: ApiResponse) => problem === 'TIMEOUT_ERROR';

/**
 * Returns the server's quantity after a change. Returns undefined if it is unknown, for example
 * because the server may still make the change.
 */
function* getQtyAfter(
  api: Api,
  {item, qty}: QuantityChange,
  response: ApiResponse<CartItemResponse>,
) {
  if (response.ok) {
    return response.data?.qty ?? qty;
  }
  if (isOutcomeUnknown(response) && (yield* select(isConnectedSelector))) {
    const row = yield* fetchRow(api, item.id);
    if (row) {
      return row.qty;
    }
  } else if (isTimeout(response) || response.status === 429) {
    return;
  }
  return yield* select(selectServerQty, item.id);
}

function* followQuantity(
  api: Api,
  change: QuantityChange,
  data: CartItemResponse,
  {isLatestChange, ...changed}: ChangedQuantity & {isLatestChange: boolean},
) {
  const {oldQty, newQty} = changed;
  const oldInfo = yield* select(cartInfoSelector);
  if (data.info) {
    IvuAnalytics.setCartSum(data.info.sum ?? 0);
  }
  yield* put(cartActions.cartUpdateItemSuccess(data, !oldQty && newQty > 0));
  if (!data.info) {
    yield* put(cartActions.reloadCartSoon());
  }
  if (isLatestChange) {
    if (!newQty) {
      yield* put(cartActions.cartRemoveItemSuccess({item: change.item}));
      yield* spawn(offerUndo, change.item, oldQty);
    }
    yield* showQuantityNotice(change, changed);
  }
  yield* trackQuantity(change, data, changed);
  if (data.info && hasChangedDiscounts(oldInfo, data.info)) {
    yield* spawn(function* () {
      yield* race([call(runSafely, reloadCartPages, api, change), take(isSignOut)]);
    });
  }
  change.onSuccess?.(change.item.id);
}

const getOrigin = (): RequestOrigin => ({
  listId: MutableConstants.screens.activeScreen,
  route: getInstance()?.getCurrentRoute(),
});

/**
 * Adds an item whose quantity in the cart is unknown. Loads that quantity first, so that the change
 * never reduces it.
 */
function* addWithUnknownQty(api: Api, change: QuantityChange, origin: RequestOrigin) {
  const status = yield* fetchStatus(api, change.item.id);
  if (!status) {
    yield* put(itemStatusActions.update(change));
    yield* showFailure(undefined, NOT_CHANGED);
    return;
  }
  yield* put(itemStatusActions.itemStatusSuccess({items: [status]}, origin.listId));
  const qty = status.cart_item?.qty ?? 0;
  if (qty < change.qty) {
    yield* changeQuantity(api, change, origin);
  } else {
    yield* put(itemStatusActions.update(change, qty));
    change.onSuccess?.(change.item.id);
  }
}

/**
 * Reloads only the page with the item's row, because the user may have loaded many pages. If the
 * row isn't loaded, reloads the list.
 */
function* reloadAround(itemId: number) {
  const page = yield* select(selectPageOfRow, itemId);
  yield* put(cartActions.cartRequest({page, isChangeItems: page !== undefined}));
}

function* changeQuantity(api: Api, change: QuantityChange, origin: RequestOrigin) {
  const {item, qty, shouldRemoveFromRestrictedList} = change;
  const oldQty = yield* select(selectServerQty, item.id);
  const currency = yield* select(selectCurrencyName);
  const noticeType = (yield* select(currentNoticeTypeSelector)) ?? undefined;

  let newQty: number | undefined;
  let response: ApiResponse<CartItemResponse>;
  let isLatestChange = false;
  try {
    response = yield* call(api.addOrUpdateItemInCart, qty, item.id, currency, noticeType);
    newQty = yield* getQtyAfter(api, change, response);
    isLatestChange = (yield* select(selectPendingChange, item.id))?.last === change;
  } finally {
    queueStatusRefresh(item.id);
    yield* put(itemStatusActions.update(change, newQty));
  }

  if (response.ok) {
    const {data = {}} = response;
    yield* followQuantity(api, change, data, {
      ...origin,
      oldQty,
      newQty: newQty ?? qty,
      isLatestChange,
    });
    if (currency !== (yield* select(selectCurrencyName))) {
      // The user has changed the currency since the request, so the amounts in the response would
      // have the wrong currency sign.
      yield* reloadAround(item.id);
    }
    return;
  }
  const isMade = isOutcomeUnknown(response) && newQty !== undefined && newQty !== oldQty;
  if (isMade || newQty === qty) {
    // The lost response contained the new total, so load it.
    yield* reloadAround(item.id);
    if (isLatestChange) {
      yield* showQuantityNotice(change, {...origin, oldQty, newQty: newQty ?? qty});
    }
    change.onSuccess?.(item.id);
    return;
  }
  if (isOutcomeUnknown(response)) {
    // The server may still make the change.
    yield* put(cartActions.reloadCartSoon());
  }
  if (response.status === 422) {
    yield* reloadAround(item.id);
  } else if (!isTimeout(response)) {
    yield* put(
      cartActions.cartUpdateItemFailure({
        item,
        oldQty: newQty ?? oldQty,
        shouldRemoveFromRestrictedList,
        toManyRequestError: response.status === 429,
      }),
    );
  }
  if (isLatestChange) {
    yield* showFailure(response, NOT_CHANGED);
  }
}

export function* setQuantity(api: Api, change: QuantityChange) {
  const isQtyUnknown = yield* select(selectIsQtyPending, change.item.id);
  yield* call(isQtyUnknown ? addWithUnknownQty : changeQuantity, api, change, getOrigin());
}
