import type {Api} from 'App/api/Api';
import {MutableConstants} from 'App/config/MutableConstants';
import {selectItemStatus} from 'App/store/itemStatus';
import {fetchStatus} from 'App/workers/item/itemStatus';
import {select} from 'typed-redux-saga';

/** Returns undefined if the server sends no status for the item. */
export function* fetchRow(api: Api, itemId: number) {
  const status = yield* fetchStatus(api, itemId);
  return status && {id: status.cart_item?.id, qty: status.cart_item?.qty ?? 0};
}

/** Loads the row only if the store doesn't contain it, or if its status is stale. */
export function* findRow(api: Api, itemId: number) {
  const {cart_item} = yield* select(selectItemStatus, itemId);
  // Don't use the row id of a stale status: if the item was added to the cart again, its row has a
  // new id.
  const isStale = MutableConstants.idsUpdateItemStatus.includes(itemId);
  return cart_item?.id && !isStale ? cart_item : yield* fetchRow(api, itemId);
}

export const queueStatusRefresh = (itemId: number) => {
  const {idsUpdateItemStatus: ids} = MutableConstants;
  if (!ids.includes(itemId)) {
    MutableConstants.idsUpdateItemStatus = [...ids, itemId];
  }
};
