import type {Gift} from 'App/api/records/cart';
import type {ItemStatus} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import type {Maybe} from 'App/helpers/server/coerce';
import {roundToPrecision} from 'App/helpers/text/numbers';
import {
  formatQtyWithUnit,
  getPriceLinearMeters,
  getPriceUnit,
  getPriceWeightedItem,
  getQtyValueCalculator,
} from './quantities';

/** If a rule doesn't apply, the server sends an empty object or nothing. */
const isFilled = (record: Maybe<object>) => Object.keys(record ?? {}).length > 0;

/** Returns the number of pieces in a set if the item is sold in sets, otherwise 1. */
export const getInSet = (status: Maybe<ItemStatus>) => {
  const inSet = status?.in_set ?? 0;
  return status?.custom_qty_rules_data?.on && inSet > 0 ? inSet : 1;
};

/** Converts a quantity to the unit that the user sees: kilograms, metres or pieces. */
export const getCalculatorInputQty = (qty: Maybe<number | string>, status?: Maybe<ItemStatus>) => {
  const quantity = Number(qty ?? 0);
  if (!status || Number.isNaN(quantity)) {
    return String(qty ?? '');
  }
  // Convert sets to pieces: the cart contains sets, but the user sees pieces.
  if (status.is_price_unit) {
    return String(getPriceUnit(quantity, status.in_set ?? 0));
  }
  if (status.linear_meters && isFilled(status.custom_qty_rules_data)) {
    return String(getPriceLinearMeters(quantity, status.qty_multiplier ?? 0));
  }
  if (status.is_weighted_goods) {
    return String(getPriceWeightedItem(quantity));
  }
  return String(qty ?? '');
};

/** Returns the quantity with which an item is added to the cart. */
const getFirstQty = (status: Maybe<ItemStatus>) => {
  const markup = status?.retail_fee_markup;
  if (isFilled(markup)) {
    // Start with the first quantity without a surcharge.
    return markup?.count ?? 0;
  }
  const minimum = status?.min_qty ?? 0;
  // The status can contain a cart quantity although the item isn't in the cart. In this case, add
  // one piece more than the minimum.
  const hasCartQty = (status?.cart_item?.qty ?? 0) > 0;
  return hasCartQty ? minimum + 1 : minimum || 1;
};

/**
 * Returns the quantity after a press on plus: one step more, but at least the minimum quantity. The
 * minimum doesn't apply to items with a price per piece or per metre.
 */
const getNextQty = (qty: number, status: Maybe<ItemStatus>) => {
  const step = status?.qty_multiplier || 1;
  const isByMetre = (status?.linear_meters ?? 0) > 0 && isFilled(status?.custom_qty_rules_data);
  if (status?.is_price_unit || isByMetre) {
    return qty + step;
  }
  const inSet = getInSet(status);
  return Math.max(qty + step * inSet, (status?.min_qty ?? 0) * inSet);
};

/**
 * Returns the quantity after a press on plus. If the item isn't in the cart yet, returns its first
 * quantity.
 */
export const increaseCalculatorQty = (
  isInCart: boolean,
  qty: Maybe<number | string>,
  status?: Maybe<ItemStatus>,
) => {
  if (!isInCart) {
    return getFirstQty(status);
  }
  const next = getNextQty(Number.parseFloat(String(qty)) || 0, status);
  return Math.max(0, roundToPrecision(next, 4));
};

/**
 * Returns the quantity to send after a press on plus. If `retail_fee_markup` has no `count`, the
 * first quantity would be 0, so returns the minimum quantity instead.
 */
export const increaseCartQty = (isInCart: boolean, qty: number, status?: Maybe<ItemStatus>) =>
  increaseCalculatorQty(isInCart, qty, status) || status?.min_qty || 1;

/**
 * Returns the quantity after a press on minus. Below the minimum quantity, returns 0, which removes
 * the item from the cart. Items with a price per piece or per metre have no minimum.
 */
export const decreaseCalculatorQty = (qty: number, status?: Maybe<ItemStatus>) => {
  const step = status?.qty_multiplier || 1;
  const isByMetre = (status?.linear_meters ?? 0) > 0 && !!status?.custom_qty_rules_data;
  if (status?.is_price_unit || isByMetre) {
    return Math.max(0, roundToPrecision(qty - step, 4));
  }
  const inSet = getInSet(status);
  const next = roundToPrecision(qty - step * inSet, 4);
  return next >= (status?.min_qty || 1) * inSet ? next : 0;
};

export const isMaxCalculatorQty = (qty: number, status?: Maybe<ItemStatus>) =>
  qty >= (Number(status?.balance) || status?.max_qty || Constants.maxCalculatorNumber);

/**
 * Converts a typed quantity from the unit that the user sees to the unit of the cart. Rounds up to
 * whole sets, and to whole pieces of items sold by length.
 */
const toCartQty = (count: number, status: Maybe<ItemStatus>) => {
  if (status?.is_price_unit) {
    return Math.ceil(count / (status.in_set || 1));
  }
  if (status?.linear_meters && isFilled(status.custom_qty_rules_data)) {
    return Math.ceil(roundToPrecision(count / status.linear_meters, 4));
  }
  if (status?.is_weighted_goods) {
    return Math.round(count * Constants.weightedItemParams.divider);
  }
  return count;
};

/** Converts typed text to a quantity. Also returns the text that the field should show. */
export const getTypedCalculatorQty = (
  typed: string,
  previousText: string,
  status?: Maybe<ItemStatus>,
) => {
  const isWeighted = Boolean(status?.is_weighted_goods);
  const cleaned = String(getQtyValueCalculator(typed, isWeighted, previousText));
  // If the user has deleted the first digit, keep leading zeros, because the user may type another
  // digit in front of them.
  const isStartDeleted = !!typed && previousText.endsWith(typed);
  const text = isStartDeleted ? typed : cleaned.replace(/^0+(?=\d)/, '');
  // Read a single "." as 0, because it isn't a number yet.
  const qty = toCartQty(Number(text) || 0, status);
  const balance = Number(status?.balance);
  // Keep the typed text, unless it exceeds the stock. In this case, show the quantity that is sent
  // to the cart, for example rounded up to whole sets.
  const isAboveStock = !!balance && qty > balance;
  return {qty, text: isAboveStock ? getCalculatorInputQty(qty, status) : text};
};

/**
 * Returns how many pieces of a gift can be reserved. Limited by the stock and by how many the
 * promotion still gives away.
 */
export const getGiftQty = (
  gift: Maybe<Pick<Gift, 'cartItem' | 'stock_qty'>>,
  requested: number,
  leftInPromotion: Maybe<number>,
) => {
  const current = gift?.cartItem?.qty ?? 0;
  const stillGiven = Math.max(0, leftInPromotion ?? Number.POSITIVE_INFINITY);
  return Math.min(requested, gift?.stock_qty ?? 0, current + stillGiven);
};

export const getCalcRules = (status: Maybe<ItemStatus>) =>
  status?.custom_qty_rules_data?.on ||
  status?.retail_fee_markup?.count_label ||
  status?.qty_rules_data?.from ||
  status?.qty_rules_data?.on ||
  '';

export const getBalanceText = (status: Maybe<ItemStatus>, isRemaining = false) => {
  if (!status?.balance || !Number(status.balance) || status.is_enough) {
    return '';
  }
  const prefix = isRemaining ? 'Осталось' : 'На складе';
  return `${prefix} ${formatQtyWithUnit(status.balance, status)}`;
};
