import type {Api} from 'App/api/Api';
import {MutableConstants} from 'App/config/MutableConstants';
import {selectItemStatus} from 'App/store/itemStatus';
import {fetchStatus} from 'App/workers/item/itemStatus';
import {select} from 'typed-redux-saga';

/** What the server has of the item in the cart now; undefined when it doesn't say. */
export function* fetchRow(api: Api, itemId: number) {
  const status = yield* fetchStatus(api, itemId);
  return status && {id: status.cart_item?.id, qty: status.cart_item?.qty ?? 0};
}

export function* findRow(api: Api, itemId: number) {
  const {cart_item} = yield* select(selectItemStatus, itemId);
  // An item that has been put into the cart since its last status has another row now.
  return cart_item?.id && !MutableConstants.idsUpdateItemStatus.includes(itemId)
    ? cart_item
    : yield* fetchRow(api, itemId);
}

/** The next refresh asks for the item too. */
export const queueStatusRefresh = (itemId: number) => {
  const {idsUpdateItemStatus: ids} = MutableConstants;
  if (!ids.includes(itemId)) {
    MutableConstants.idsUpdateItemStatus = [...ids, itemId];
  }
};
