import type {CartItem} from 'App/api/records/cart';
import {toList} from 'App/helpers/server/coerce';

/** A row of the cart as the server sends it, around its item. */
export type CartRow = {
  item_id?: unknown;
  item_sid?: unknown;
  item?: unknown;
  [field: string]: unknown;
};

/** Lays the fields of a row's item over the row's own. */
export const getTransformCartItem = ({item, item_id, item_sid, ...row}: CartRow): CartItem =>
  ({...row, ...(item as object | undefined), id: item_id, sid: item_sid}) as CartItem;

export const getTransformedCartItems = (rows?: readonly CartRow[] | null): CartItem[] =>
  toList(rows).map(getTransformCartItem);
