import type {CartItem} from 'App/api/records/cart';
import {toList} from 'App/helpers/server/coerce';

/** Row of the cart in the server's format. `item` contains the item's own fields. */
export type CartRow = {
  item_id?: unknown;
  item_sid?: unknown;
  item?: unknown;
  [field: string]: unknown;
};

/** Merges a row with the fields of its item, which override those of the row. */
export const getTransformCartItem = ({item, item_id, item_sid, ...row}: CartRow): CartItem =>
  ({...row, ...(item as object | undefined), id: item_id, sid: item_sid}) as CartItem;

export const getTransformedCartItems = (rows?: readonly CartRow[] | null): CartItem[] =>
  toList(rows).map(getTransformCartItem);
