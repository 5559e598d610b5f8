import type {ItemStatus} from 'App/api/records/item';
import {getMaxQty} from 'App/helpers/item/quantities';

const NBSP = '\u00A0';

const withUnit = (count: number, unit: string) => (unit ? `${count} ${unit}` : String(count));

export const quantityNotices = {
  notAddedMax: 'Товар не добавлен в корзину. Вы набрали максимальное количество товара на складе',
  addedMax: (count: number, unit: string) =>
    `Добавлено ${withUnit(count, unit)} в корзину. Максимальное количество товара на складе`,
  changedByMinQty: (minQty: number, unit: string) =>
    `Изменено в корзине. Должно быть не менее${NBSP}${withUnit(minQty, unit)}`,
  increasedByQtyMultiplier: (multiplier: number) =>
    `Добавлено в корзину. Должно быть кратно${NBSP}${multiplier}`,
  retailFeeMarkup: (cost: number, count: number) =>
    `+ ${cost} ₽ за сборку товара. Чтобы не платить за сборку, увеличьте количество до${NBSP}${count}${NBSP}шт.`,
};

/**
 * What to tell the buyer who has asked for `qty` pieces: a text, or "fee" where a small quantity may
 * cost extra, which only the item's next status can tell.
 */
export const getQuantityNotice = (
  qty: number,
  oldQty: number,
  status: ItemStatus,
): {text: string} | 'fee' | undefined => {
  const {min_qty: minQty = 1, plural_name_format: unit = ''} = status;
  const multiplier = status.qty_multiplier || 1;
  const maxQty = getMaxQty(status) ?? Number.POSITIVE_INFINITY;
  const feeBelow = status.retail_fee_markup?.count;
  const delta = qty - oldQty;

  if (qty > maxQty) {
    const isFull = delta <= 0 || oldQty >= maxQty;
    return {
      text: isFull
        ? quantityNotices.notAddedMax
        : quantityNotices.addedMax(Math.min(delta, maxQty), unit),
    };
  }
  if (qty && feeBelow && qty < feeBelow) {
    return 'fee';
  }
  if (delta > 0 && (maxQty < multiplier || qty === maxQty)) {
    return {text: quantityNotices.addedMax(maxQty, unit)};
  }
  if (qty > 0 && qty < minQty) {
    return {text: quantityNotices.changedByMinQty(minQty, unit)};
  }
  if (delta > 0 && qty % multiplier) {
    return {text: quantityNotices.increasedByQtyMultiplier(multiplier)};
  }
};
