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

const REJECTED = 422;
const TOO_MANY = 429;

const isTimeout = ({problem}: ApiResponse) => problem === 'TIMEOUT_ERROR';

/**
 * Returns the item's quantity on the server after a response, or undefined if only the item's next
 * status will show it.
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
    // Load the real quantity, because the server may have made the change.
    const row = yield* fetchRow(api, item.id);
    return row ? row.qty : yield* select(selectServerQty, item.id);
  }
  if (isTimeout(response) || response.status === TOO_MANY) {
    // The server may still make the change, or accepts no more requests for now.
    return undefined;
  }
  // The server has rejected the change, or the device is offline. Assume that the old quantity
  // still applies.
  return yield* select(selectServerQty, item.id);
}

function* reloadRows(api: Api, change: QuantityChange) {
  yield* race([call(runSafely, reloadCartPages, api, change), take(isSignOut)]);
}

/** Shows notices only if this is still the user's latest change of the item (`isLatest`). */
function* handleChangedQuantity(
  api: Api,
  change: QuantityChange,
  data: CartItemResponse,
  {isLatest, ...quantities}: ChangedQuantity & {isLatest: boolean},
) {
  const {oldQty, newQty} = quantities;
  const oldInfo = yield* select(cartInfoSelector);
  if (data.info) {
    IvuAnalytics.setCartSum(data.info.sum ?? 0);
  }
  const isNewInCart = !oldQty && newQty > 0;
  yield* put(cartActions.cartUpdateItemSuccess(data, isNewInCart));
  if (!data.info) {
    // Reload the cart, because the response lacks the new total.
    yield* put(cartActions.reloadCartSoon());
  }
  if (isLatest) {
    if (!newQty) {
      yield* put(cartActions.cartRemoveItemSuccess({item: change.item}));
      yield* spawn(offerUndo, change.item, oldQty);
    }
    yield* showQuantityNotice(change, quantities);
  }
  yield* trackQuantity(change, data, quantities);
  if (data.info && hasChangedDiscounts(oldInfo, data.info)) {
    // Reload all rows, because their prices have changed. Do this in the background, so that the
    // next change doesn't have to wait.
    yield* spawn(reloadRows, api, change);
  }
  change.onSuccess?.(change.item.id);
}

const getOrigin = (): RequestOrigin => ({
  listId: MutableConstants.screens.activeScreen,
  route: getInstance()?.getCurrentRoute(),
});

/**
 * Adds an item whose quantity in the cart hasn't loaded. Loads that quantity first, because adding
 * an item must not reduce it.
 */
function* addToUnknownQuantity(api: Api, change: QuantityChange, origin: RequestOrigin) {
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

/** Reloads the cart. If the item's row is loaded, reloads only the page with that row. */
function* reloadCartPage(itemId: number) {
  const page = yield* select(selectPageOfRow, itemId);
  yield* put(cartActions.cartRequest({page, isChangeItems: page !== undefined}));
}

/** `qty` is the quantity that the server has now. */
function* handleFailedChange(
  {item, shouldRemoveFromRestrictedList}: QuantityChange,
  response: ApiResponse,
  qty?: number,
) {
  if (isOutcomeUnknown(response)) {
    // Reload the cart, because the server may still carry out the change.
    yield* put(cartActions.reloadCartSoon());
  }
  if (response.status === REJECTED) {
    // Load what the cart contains now, because the server doesn't accept this quantity.
    yield* reloadCartPage(item.id);
  } else if (!isTimeout(response)) {
    // Report the failure, so that the cart removes the row of an item that wasn't added. After a
    // timeout, only the reload shows whether the item was added.
    yield* put(
      cartActions.cartUpdateItemFailure({
        item,
        oldQty: qty,
        shouldRemoveFromRestrictedList,
        toManyRequestError: response.status === TOO_MANY,
      }),
    );
  }
}

/**
 * Sends the new quantity. Then stores the quantity that the server has now (`newQty`), so that the
 * item's card shows it. `isLatest`: this is still the user's latest change of the item.
 */
function* sendQuantity(api: Api, change: QuantityChange, currency: string) {
  const {item, qty} = change;
  const noticeType = (yield* select(currentNoticeTypeSelector)) ?? undefined;
  let newQty: number | undefined;
  try {
    const response = yield* call(api.addOrUpdateItemInCart, qty, item.id, currency, noticeType);
    newQty = yield* getQtyAfter(api, change, response);
    const isLatest = (yield* select(selectPendingChange, item.id))?.last === change;
    return {response, newQty, isLatest};
  } finally {
    queueStatusRefresh(item.id);
    yield* put(itemStatusActions.update(change, newQty));
  }
}

function* changeQuantity(api: Api, change: QuantityChange, origin: RequestOrigin) {
  const {item, qty} = change;
  const oldQty = yield* select(selectServerQty, item.id);
  const currency = yield* select(selectCurrencyName);
  // Use `call` instead of `yield*`. Otherwise a sign-out would only end `sendQuantity`, and this
  // saga would continue, because `sendQuantity` still dispatches an action in `finally`.
  const {response, newQty, isLatest} = yield* call(sendQuantity, api, change, currency);
  const quantities = {...origin, oldQty, newQty: newQty ?? qty};
  if (response.ok) {
    const {data = {}} = response;
    yield* handleChangedQuantity(api, change, data, {...quantities, isLatest});
    if (currency !== (yield* select(selectCurrencyName))) {
      // Reload the cart, because the amounts in the response are in the previous currency.
      yield* reloadCartPage(item.id);
    }
    return;
  }

  // After a lost response, a new quantity on the server shows that the change was made. It can
  // differ from `qty`, for example if there isn't enough stock.
  const hasQtyChanged = isOutcomeUnknown(response) && newQty !== undefined && newQty !== oldQty;
  if (hasQtyChanged || newQty === qty) {
    // Handle the change as successful. Reload the cart, because the response with the new total is
    // missing.
    yield* reloadCartPage(item.id);
    if (isLatest) {
      yield* showQuantityNotice(change, quantities);
    }
    change.onSuccess?.(item.id);
    return;
  }

  yield* handleFailedChange(change, response, newQty ?? oldQty);
  if (isLatest) {
    yield* showFailure(response, NOT_CHANGED);
  }
}

export function* setQuantity(api: Api, change: QuantityChange) {
  const isQtyUnknown = yield* select(selectIsQtyPending, change.item.id);
  yield* call(isQtyUnknown ? addToUnknownQuantity : changeQuantity, api, change, getOrigin());
}
