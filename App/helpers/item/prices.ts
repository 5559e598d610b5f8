import type {ItemPrices, ItemStatus, ServerItem} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import type {Maybe} from 'App/helpers/server/coerce';
import {roundToPrecision, setDecimalPoint} from 'App/helpers/text/numbers';

export type ItemPriceInfo = {
  price?: number;
  /** The old price, crossed out. One that was lower is left out: it would look like a rise. */
  maxPrice?: number;
  /** One piece of a set. */
  retailPriceUnit?: number;
  discount?: number;
  bonus?: number;
  wholesale?: number;
  /** No discount or promotion lowers it further. */
  isFixed?: boolean;
};

/** An item's prices by their names; some services send a bare list in their place. */
export const getNamedPrices = (item: Maybe<Partial<ServerItem>>): ItemPrices | undefined =>
  Array.isArray(item?.prices) ? undefined : item?.prices;

/** Turns the price of one counted unit into the one that buyers compare: of a piece or a kilogram. */
const getPriceScale = (status: Maybe<ItemStatus>) => {
  if (status?.is_price_unit) {
    return 1 / (status.in_set || 1);
  }
  return status?.is_weighted_goods ? Constants.weightedItemParams.divider : 1;
};

const getSmallestQty = (status: Maybe<ItemStatus>) =>
  status?.min_qty ? status.retail_fee_markup?.count || status.min_qty : 1;

const scalePrice = (price: number | undefined, scale: number) =>
  price && roundToPrecision(price * scale, 4);

/** What a piece or a kilogram costs, by the price of what the server counts the item in. */
export const toPricePerUnit = (price: number | undefined, status: Maybe<ItemStatus>) =>
  scalePrice(price, getPriceScale(status));

/** The figures of an item card; for the cart button, what the smallest possible order costs. */
export const getItemPrice = (
  item: Maybe<Partial<ServerItem>>,
  status?: Maybe<ItemStatus>,
  isCartButton = false,
): ItemPriceInfo => {
  const prices = getNamedPrices(item);
  const tiers = Array.isArray(item?.prices) ? item.prices : undefined;
  const price = item?.price || item?.minPrice || tiers?.[0]?.value || prices?.main;
  const oldPrice =
    item?.price_max || item?.oldPrice || item?.old_price || tiers?.[1]?.value || prices?.old;
  const scale = isCartButton ? 1 : getPriceScale(status);
  const piecesInSet = status?.in_set ?? 0;

  return {
    price: scalePrice(price, isCartButton ? getSmallestQty(status) : scale),
    maxPrice: Number(oldPrice) > Number(price) ? scalePrice(oldPrice, scale) : undefined,
    retailPriceUnit:
      piecesInSet > 1 && status?.retailPrice
        ? roundToPrecision(status.retailPrice / piecesInSet, 2)
        : undefined,
    discount: prices?.discount,
    bonus: prices?.bonus,
    isFixed: prices?.isPriceFixed ?? item?.isPriceFixed,
    wholesale: scalePrice(
      item?.wholesale?.prices?.main || item?.wholesale_price || item?.wholesalePrice,
      scale,
    ),
  };
};

/**
 * The figures of a card. Goods by the metre have a retail price for a metre and a wholesale one for the
 * whole roll; with room for one each, both are for the metre, which `unit` names.
 */
export const getCardPrices = (
  item: Partial<ServerItem>,
  status?: Maybe<ItemStatus>,
): ItemPriceInfo & {unit?: string} => {
  const known = getItemPrice(item, status);
  const prices = {
    ...known,
    wholesale: known.wholesale ?? toPricePerUnit(item.wholesale?.price, status),
  };
  const unit = getNamedPrices(item)?.unit;
  const {ref, refUnit} = item.wholesale?.prices ?? {};
  return ref && unit && refUnit === unit ? {...prices, wholesale: ref, unit} : prices;
};

export const hasWholesale = (item: Partial<ServerItem>): boolean => !!getCardPrices(item).wholesale;

/** Whether the buyer of a small card pays the wholesale price. */
export const isWholesaleFirst = ({price, wholesale}: ItemPriceInfo, isPrivatePerson: boolean) =>
  !!wholesale && !isPrivatePerson && !(price && price < wholesale);

/** Under the label of the cart button: the smallest possible order, before the currency sign. */
export const getSubtitleCartButton = (
  status: Maybe<ItemStatus>,
  item: Maybe<Partial<ServerItem>>,
  suffix = '',
): string => `${setDecimalPoint(getItemPrice(item, status, true).price)}${suffix}`;
