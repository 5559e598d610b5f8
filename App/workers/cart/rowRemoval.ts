/*
 * Removes an item's row from the cart and brings the store in line with the result. `removeRow`
 * notes the old quantity, sum and route, then `sendRemoval` sorts the outcome into removed, gone
 * or failed. The item's status gets its resulting quantity before any other action reports the
 * outcome. A confirmed removal continues in `handleRemoved`, while the other two outcomes queue a
 * status refresh.
 */
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {TimeDelay} from 'App/config/TimeDelay';
import {isOutcomeUnknown} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {cartActions, cartInfoSelector} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {
  itemInStockSelector,
  itemStatusActions,
  selectItemStatus,
  selectServerQty,
} from 'App/store/itemStatus';
import {showFailure} from 'App/workers/showFailure';
import {call, delay, put, type SagaGenerator, select, spawn} from 'typed-redux-saga';
import {type CartSnapshot, trackRemoval} from './cartReports';
import {fetchRow, findRow, queueStatusRefresh} from './cartRows';
import {offerUndo} from './offerUndo';

type Removal = ReturnType<typeof cartActions.cartRemoveItemRequest>;

/**
 * With either status the row counts as missing, so the removal ends as "gone" and the user sees no
 * error.
 */
const isUnknownRow = ({status}: ApiResponse) => status === 404 || status === 422;

function* handleRemoved(change: Removal, snapshot: CartSnapshot) {
  const {item, onSuccess} = change;
  yield* delay(TimeDelay.delay500);
  yield* put(catalogActions.itemsDeliveryRequest({itemsId: [item.id]}));
  yield* trackRemoval(change, snapshot);
  const status = yield* select(selectItemStatus, item.id);
  if (!(status.is_enough && status.is_available_in_settlement)) {
    // Reload the notices in the cart, because one of them may be about this unavailable item.
    yield* put(cartActions.getCartNoticesRequest());
  }
  onSuccess?.(item.id);
}

/** Result of a removal. "gone": the row is missing, but this request may not have removed it. */
type RemovalResult = {result: 'removed' | 'gone' | 'failed'; response?: ApiResponse};

function* sendRemoval(api: Api, itemId: number): SagaGenerator<RemovalResult> {
  const row = yield* findRow(api, itemId);
  if (!row) {
    // The row failed to load.
    return {result: 'failed'};
  }
  // A row without an id means that the item isn't in the cart, so there is nothing to send.
  if (!row.id) {
    return {result: 'gone'};
  }
  const response = yield* call(api.removeItemFromCart, row.id);
  if (response.ok) {
    return {result: 'removed', response};
  }
  if (isOutcomeUnknown(response)) {
    // The response doesn't tell whether the row was removed, so look at the cart again. Only a
    // loaded quantity of 0 counts as "gone"; if this load fails too, undefined === 0 is false and
    // the removal counts as failed.
    const currentRow = yield* fetchRow(api, itemId);
    return {result: currentRow?.qty === 0 ? 'gone' : 'failed', response};
  }
  return {result: isUnknownRow(response) ? 'gone' : 'failed', response};
}

export function* removeRow(api: Api, change: Removal) {
  const {item, onSuccess} = change;
  // Read this before the request, because the update in `finally` overwrites the quantity. It is
  // needed later to restore the item, to offer the undo and for tracking.
  const oldQty = yield* select(selectServerQty, item.id);
  const {sum = 0} = yield* select(cartInfoSelector);
  const route = getInstance()?.getCurrentRoute();

  // Stays "failed" if `sendRemoval` throws or is cancelled, so that `finally` puts the old
  // quantity back.
  let removal: RemovalResult = {result: 'failed'};
  try {
    removal = yield* sendRemoval(api, item.id);
  } finally {
    // With 3 in the cart, a failure stores 3 again, while "removed" and "gone" store 0.
    yield* put(itemStatusActions.update(change, removal.result === 'failed' ? oldQty : 0));
  }

  if (removal.result === 'removed') {
    yield* put(cartActions.cartRemoveItemSuccess({item, qty: oldQty}));
    if (itemInStockSelector(yield* select(selectItemStatus, item.id))) {
      // Spawned, because `offerUndo` waits for the user and would otherwise hold up
      // `handleRemoved`.
      yield* spawn(offerUndo, item, oldQty);
    }
    yield* handleRemoved(change, {qty: oldQty, sum, route});
    return;
  }
  queueStatusRefresh(item.id);
  if (removal.result === 'gone') {
    // Don't offer to undo the removal: the row was already gone, or the response was lost.
    yield* put(cartActions.cartRemoveItemSuccess({item}));
    onSuccess?.(item.id);
  } else {
    yield* put(cartActions.cartRemoveItemFailure(item));
    yield* showFailure(removal.response, 'Не удалось удалить товар. Попробуйте еще раз');
  }
}
