import type {ItemPrices, ItemStatus, ServerItem} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import type {Maybe} from 'App/helpers/server/coerce';
import {roundToPrecision, setDecimalPoint} from 'App/helpers/text/numbers';

export type ItemPriceInfo = {
  price?: number;
  /**
   * Old price, which is crossed out. Undefined unless it was higher than the current price, because
   * a lower one would look like a price increase.
   */
  maxPrice?: number;
  /** Retail price of one piece of a set. */
  retailPriceUnit?: number;
  discount?: number;
  bonus?: number;
  wholesale?: number;
  /** Whether no further discounts, promo codes or bonuses apply to the price. */
  isFixed?: boolean;
};

/** Undefined if the service sends the prices as a list, without names. */
export const getNamedPrices = (item: Maybe<Partial<ServerItem>>): ItemPrices | undefined =>
  Array.isArray(item?.prices) ? undefined : item?.prices;

/**
 * Returns the factor that converts a price to the unit that users compare: one piece or one
 * kilogram.
 */
const getPriceScale = (status: Maybe<ItemStatus>) => {
  if (status?.is_price_unit) {
    return 1 / (status.in_set || 1);
  }
  return status?.is_weighted_goods ? Constants.weightedItemParams.divider : 1;
};

// Smallest quantity without a surcharge: below `retail_fee_markup.count`, there is a packing fee.
const getSmallestQty = (status: Maybe<ItemStatus>) =>
  status?.min_qty ? status.retail_fee_markup?.count || status.min_qty : 1;

const scalePrice = (price: number | undefined, scale: number) =>
  price && roundToPrecision(price * scale, 4);

/** Converts a price to the price of one piece or one kilogram. */
export const toPricePerUnit = (price: number | undefined, status: Maybe<ItemStatus>) =>
  scalePrice(price, getPriceScale(status));

/** Returns the main prices of an item. Their names depend on the service that sends the item. */
const readPrices = (item: Maybe<Partial<ServerItem>>) => {
  const prices = getNamedPrices(item);
  // Some services send a list with the current and the old price.
  const [current, old] = Array.isArray(item?.prices) ? item.prices : [];
  return {
    price: item?.price || item?.minPrice || current?.value || prices?.main,
    oldPrice: item?.price_max || item?.oldPrice || item?.old_price || old?.value || prices?.old,
    wholesalePrice: item?.wholesale?.prices?.main || item?.wholesale_price || item?.wholesalePrice,
  };
};

/** Returns the retail price of one piece, if the item is sold in sets. */
const getPriceInSet = ({in_set = 0, retailPrice}: ItemStatus) =>
  in_set > 1 && retailPrice ? roundToPrecision(retailPrice / in_set, 2) : undefined;

/**
 * Returns the prices of an item. For the cart button, `price` is the price of the smallest quantity
 * without a surcharge.
 */
export const getItemPrice = (
  item: Maybe<Partial<ServerItem>>,
  status?: Maybe<ItemStatus>,
  isCartButton = false,
): ItemPriceInfo => {
  const {price, oldPrice, wholesalePrice} = readPrices(item);
  const prices = getNamedPrices(item);
  // The cart button shows what the user pays. Elsewhere, prices are per piece or per kilogram.
  const scale = isCartButton ? 1 : getPriceScale(status);
  const mainPriceScale = isCartButton ? getSmallestQty(status) : scale;
  return {
    price: scalePrice(price, mainPriceScale),
    maxPrice: Number(oldPrice) > Number(price) ? scalePrice(oldPrice, scale) : undefined,
    retailPriceUnit: status ? getPriceInSet(status) : undefined,
    discount: prices?.discount,
    bonus: prices?.bonus,
    isFixed: prices?.isPriceFixed ?? item?.isPriceFixed,
    wholesale: scalePrice(wholesalePrice, scale),
  };
};

/**
 * Returns the prices for an item card. Items sold by the metre have a retail price per metre and a
 * wholesale price per roll. The card has room for only one price of each kind, so both are per
 * metre, and `unit` names this unit.
 */
export const getCardPrices = (
  item: Partial<ServerItem>,
  status?: Maybe<ItemStatus>,
): ItemPriceInfo & {unit?: string} => {
  const itemPrices = getItemPrice(item, status);
  const prices = {
    ...itemPrices,
    wholesale: itemPrices.wholesale ?? toPricePerUnit(item.wholesale?.price, status),
  };
  const unit = getNamedPrices(item)?.unit;
  const {ref: wholesalePerUnit, refUnit: wholesaleUnit} = item.wholesale?.prices ?? {};
  return wholesalePerUnit && unit && wholesaleUnit === unit
    ? {...prices, wholesale: wholesalePerUnit, unit}
    : prices;
};

export const hasWholesale = (item: Partial<ServerItem>): boolean => !!getCardPrices(item).wholesale;

/** Whether a small card shows the wholesale price as the price that the user pays. */
export const isWholesaleFirst = ({price, wholesale}: ItemPriceInfo, isPrivatePerson: boolean) =>
  !!wholesale && !isPrivatePerson && !(price && price < wholesale);

/**
 * Returns the text under the label of the cart button: the price of the smallest quantity without a
 * surcharge. Pass the currency sign as `suffix`.
 */
export const getSubtitleCartButton = (
  status: Maybe<ItemStatus>,
  item: Maybe<Partial<ServerItem>>,
  suffix = '',
): string => `${setDecimalPoint(getItemPrice(item, status, true).price)}${suffix}`;
