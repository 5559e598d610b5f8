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
import {call, delay, put, select, spawn} from 'typed-redux-saga';
import {type CartSnapshot, trackRemoval} from './cartReports';
import {fetchRow, findRow, queueStatusRefresh} from './cartRows';
import {offerUndo} from './offerUndo';

type Removal = ReturnType<typeof cartActions.cartRemoveItemRequest>;

const isUnknownRow = ({status}: ApiResponse) => status === 404 || status === 422;

/** Updates everything around the cart after the server has removed a row. */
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

/**
 * Removes an item from the cart. Then offers to undo the removal, or shows a message if it has
 * failed. `isGone`: the item is no longer in the cart, even if this request hasn't removed it.
 */
export function* removeRow(api: Api, change: Removal) {
  const {item, onSuccess} = change;
  const oldQty = yield* select(selectServerQty, item.id);
  const {sum = 0} = yield* select(cartInfoSelector);
  const route = getInstance()?.getCurrentRoute();

  let response: ApiResponse | undefined;
  let isGone = false;
  try {
    const row = yield* findRow(api, item.id);
    response = row?.id ? yield* call(api.removeItemFromCart, row.id) : undefined;
    if (!response) {
      // No request was sent: either the item has no row in the cart, so it is gone, or the row
      // failed to load.
      isGone = row !== undefined;
    } else if (isOutcomeUnknown(response)) {
      isGone = (yield* fetchRow(api, item.id))?.qty === 0;
    } else {
      isGone = response.ok || isUnknownRow(response);
    }
  } finally {
    yield* put(itemStatusActions.update(change, isGone ? 0 : oldQty));
  }

  if (!response?.ok) {
    queueStatusRefresh(item.id);
  }
  if (!isGone) {
    yield* put(cartActions.cartRemoveItemFailure(item));
    yield* showFailure(response, 'Не удалось удалить товар. Попробуйте еще раз');
  } else if (response?.ok) {
    yield* put(cartActions.cartRemoveItemSuccess({item, qty: oldQty}));
    if (itemInStockSelector(yield* select(selectItemStatus, item.id))) {
      yield* spawn(offerUndo, item, oldQty);
    }
    yield* handleRemoved(change, {qty: oldQty, sum, route});
  } else {
    // Don't offer to undo the removal: the row was already gone, or the response was lost.
    yield* put(cartActions.cartRemoveItemSuccess({item}));
    onSuccess?.(item.id);
  }
}
