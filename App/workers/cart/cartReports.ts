import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {YMetrica} from 'App/analytics/YMetrica';
import type {CartItemResponse} from 'App/api/records/cart';
import {Constants} from 'App/config/Constants';
import {getItemPrice} from 'App/helpers/item/prices';
import {getMaxQty} from 'App/helpers/item/quantities';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import type {cartActions} from 'App/store/cart';
import {selectItemStatus} from 'App/store/itemStatus';
import {selectCurrencyName} from 'App/store/user';
import {select} from 'typed-redux-saga';
import type {ChangedQuantity} from './quantityNotices';

type QuantityChange = ReturnType<typeof cartActions.cartUpdateItemRequest>;
type Removal = ReturnType<typeof cartActions.cartRemoveItemRequest>;

const {addToCartTypeId} = Constants;
/** Analytics codes for a quantity that was reduced (even to 0) and for a row that was removed. */
const REMOVED = {byQuantity: 1, withRow: 2};

/**
 * Ivu gets the difference between the old and the new quantity. The other services get the quantity
 * that the user has requested.
 */
export function* trackQuantity(
  {item, qty, categoryId, position = 0, typeId = addToCartTypeId.default, algo}: QuantityChange,
  data: CartItemResponse,
  {oldQty, newQty, route}: ChangedQuantity,
) {
  const balance = getMaxQty(yield* select(selectItemStatus, item.id));
  const price = Number(data.price || getItemPrice(item).price || 0);
  const maxPrice = Number(data.price_max ?? item.price_max ?? item.price ?? 0);
  const sid = data.item_sid ?? item.sid ?? 0;
  const itemWithNewQty = [sid, item.name ?? '', price, maxPrice, qty] as const;
  if (newQty > oldQty) {
    const itemCategory = item.category_id ?? item.categoryId;
    IvuAnalytics.addToCart({
      sid,
      categoryId: categoryId ?? itemCategory,
      quantity: newQty - oldQty,
      position,
      price,
      typeId,
      balance,
      route,
    });
    logEvent('add-to-cart', {
      external: {
        ITEM_ID: String(sid),
        ITEM_CATEGORY: String(itemCategory ?? ''),
        QUANTITY: String(qty),
        PRICE: String(price),
        CURRENCY: yield* select(selectCurrencyName),
      },
    });
    YMetrica.addCartItem(...itemWithNewQty);
  } else if (newQty < oldQty) {
    const removed = oldQty - newQty;
    IvuAnalytics.delFromCart(Number(item.sid), removed, REMOVED.byQuantity, algo, route, balance);
    YMetrica.removeCartItem(...itemWithNewQty);
  }
}

/** State before a removal: the item's quantity, the cart's total and the open page. */
export type CartSnapshot = {qty: number; sum: number; route?: ActiveRoute};

export function* trackRemoval({item, algo}: Removal, {qty, sum, route}: CartSnapshot) {
  const balance = getMaxQty(yield* select(selectItemStatus, item.id));
  const price = getItemPrice(item).price ?? 0;
  // Calculate the new total, because the cart hasn't reloaded yet.
  IvuAnalytics.setCartSum(Math.max(0, sum - Math.trunc(qty * price)) || 0);
  IvuAnalytics.delFromCart(Number(item.sid), qty, REMOVED.withRow, algo, route, balance);
  const maxPrice = item.price_max ?? price;
  YMetrica.removeCartItem(item.sid ?? 0, item.name ?? '', price, maxPrice, qty);
}
