import type {ItemStatus} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {formatQty, formatQtyWithUnit, getMaxQty} from 'App/helpers/item/quantities';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {selectItemStatus} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {put, select} from 'typed-redux-saga';

const NBSP = '\u00A0';

const quantityNotices = {
  notAddedMax: 'Товар не добавлен в корзину. Вы набрали максимальное количество товара на складе',
  addedMax: (quantity: string) =>
    `Добавлено ${quantity} в корзину. Максимальное количество товара на складе`,
  changedByMinQty: (minimum: string) => `Изменено в корзине. Должно быть не менее${NBSP}${minimum}`,
  increasedByQtyMultiplier: (multiplier: string) =>
    `Добавлено в корзину. Должно быть кратно${NBSP}${multiplier}`,
  retailFeeMarkup: (cost: number, count: number) =>
    `+ ${cost} ₽ за сборку товара. Чтобы не платить за сборку, увеличьте количество до${NBSP}${count}${NBSP}шт.`,
};

/**
 * Returns what to tell a user who has changed a quantity to `qty`: a text, or "fee" if the small
 * quantity may cost extra. The item's next status shows whether it does.
 */
export const getQuantityNotice = (
  qty: number,
  oldQty: number,
  status: ItemStatus,
): {text: string} | 'fee' | undefined => {
  const {min_qty: minQty = 1} = status;
  const multiplier = status.qty_multiplier || 1;
  const maxQty = getMaxQty(status) ?? Number.POSITIVE_INFINITY;
  const feeBelow = status.retail_fee_markup?.count;
  const delta = qty - oldQty;

  if (qty > maxQty) {
    const wasNothingAdded = delta <= 0 || oldQty >= maxQty;
    return {
      text: wasNothingAdded
        ? quantityNotices.notAddedMax
        : quantityNotices.addedMax(formatQtyWithUnit(Math.min(delta, maxQty), status)),
    };
  }
  if (qty && feeBelow && qty < feeBelow) {
    return 'fee';
  }
  const isStockUsedUp = maxQty < multiplier || qty === maxQty;
  if (delta > 0 && isStockUsedUp) {
    return {text: quantityNotices.addedMax(formatQtyWithUnit(maxQty, status))};
  }
  if (qty > 0 && qty < minQty) {
    return {text: quantityNotices.changedByMinQty(formatQtyWithUnit(minQty, status))};
  }
  if (delta > 0 && qty % multiplier) {
    return {text: quantityNotices.increasedByQtyMultiplier(formatQty(multiplier, status))};
  }
};

type QuantityChange = ReturnType<typeof cartActions.cartUpdateItemRequest>;

/** List and page that were open when the request was sent. */
export type RequestOrigin = {listId: string; route?: ActiveRoute};

export type ChangedQuantity = RequestOrigin & {oldQty: number; newQty: number};

/**
 * Reloads the delivery dates of an item whose quantity has changed. `shownList` is the list that
 * was open when the change was sent.
 */
function* reloadDeliveryDates({item, isItemView}: QuantityChange, shownList: string) {
  if (isItemView) {
    yield* put(catalogActions.itemDeliveryRequest(item.id, true));
  }
  // Also load the delivery date for the cart's list, because the request for the visible list is
  // cancelled if the user leaves that list.
  for (const listId of new Set([shownList, MutableConstants.screens.cart || shownList])) {
    yield* put(
      catalogActions.itemsDeliveryRequest({itemsId: [item.id], withoutStatus: true, listId}),
    );
  }
}

export function* showQuantityNotice(
  change: QuantityChange,
  {oldQty, newQty, listId}: ChangedQuantity,
) {
  const {item, qty} = change;
  yield* reloadDeliveryDates(change, listId);
  const status = yield* select(selectItemStatus, item.id);
  let notice = getQuantityNotice(qty, oldQty, status);
  if (!notice && newQty < qty) {
    // Use the quantity on the server as the stock, because others have bought this item since its
    // status loaded.
    notice = getQuantityNotice(qty, oldQty, {...status, is_enough: false, balance: newQty});
  }
  if (notice === 'fee') {
    // `showRetailToast` shows this notice after the next status has loaded, which contains the fee.
    yield* put(cartActions.setNeedShowToast({id: item.id, qty}));
  } else if (notice) {
    yield* put(
      stuffActions.showToastMessage({toastType: Constants.toastType.warning, text: notice.text}),
    );
  }
}

/**
 * Shows the pending notices about the fee for small quantities. Runs after item statuses have
 * loaded, because they contain the fee.
 */
export function* showRetailToast() {
  const pendingNotices = yield* select(({cart}: RootState) => cart.retailToastsData);
  if (!pendingNotices?.length) {
    return;
  }
  yield* put(cartActions.setNeedShowToast({clearIds: pendingNotices.map(({id}) => id)}));
  for (const {id} of pendingNotices) {
    const {cart_item, retail_fee_markup} = yield* select(selectItemStatus, id);
    const {cost, count = 0} = retail_fee_markup ?? {};
    const qty = cart_item?.qty ?? 0;
    if (cost && qty > 0 && qty < count) {
      const text = quantityNotices.retailFeeMarkup(cost, count);
      yield* put(stuffActions.showToastMessage({toastType: Constants.toastType.info, text}));
    }
  }
}
