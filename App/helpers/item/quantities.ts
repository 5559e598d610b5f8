import type {ItemStatus} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {toText} from 'App/helpers/server/coerce';
import {roundToPrecision} from 'App/helpers/text/numbers';

/** Converts a quantity to kilograms. Items sold by weight are counted in units of 100 g. */
export const getPriceWeightedItem = (quantity: number): number =>
  roundToPrecision(quantity / Constants.weightedItemParams.divider, 4);

/** Converts the quantity to kilograms if the item is sold by weight. */
export const formatQty = (quantity: number | string, {is_weighted_goods}: ItemStatus): string =>
  is_weighted_goods
    ? String(getPriceWeightedItem(Number(quantity))).replace('.', ',')
    : String(quantity);

/** For example "0,3 кг", or "0,3" if the unit is unknown. */
export const formatQtyWithUnit = (quantity: number | string, status: ItemStatus): string =>
  [formatQty(quantity, status), status.plural_name_format].filter(Boolean).join(' ');

/** Converts a number of pieces to metres. */
export const getPriceLinearMeters = (quantity: number, metresInPiece: number): number =>
  roundToPrecision(quantity * metresInPiece, 4);

/** Converts a number of sets to pieces. */
export const getPriceUnit = (quantity: number, piecesInSet: number): number =>
  roundToPrecision(quantity * piecesInSet, 4);

/**
 * Reads the quantity that the user has typed. Kilograms can have one decimal place. If the user
 * types a second one, returns the previous value.
 */
export const getQtyValueCalculator = <Previous>(
  typed: string | null | undefined,
  isWeighted: boolean,
  previous: Previous,
): number | string | Previous => {
  const {regExpOnlyNumbers, regExpOnlyNumbersAndDot} = Constants;
  const text = toText(typed);
  if (!isWeighted) {
    return Number(text.replace(regExpOnlyNumbers, ''));
  }
  const cleaned = text.replace(',', '.').replace(regExpOnlyNumbersAndDot, '');
  return /^\d*(\.\d?)?$/.test(cleaned) ? cleaned : previous;
};

/** Undefined if the stock isn't loaded. */
export const getMaxQty = ({is_enough, balance}: ItemStatus): number | undefined => {
  if (is_enough) {
    return Constants.maxCalculatorNumber;
  }
  return balance === undefined ? undefined : Number(balance);
};

/**
 * Formats a weight, for example "23.7 кг". Very small weights are in grams, so that the result is
 * never "0 кг".
 */
export const formatWeight = (grams = 0): string => {
  const kilograms = roundToPrecision(grams / 1000, 1);
  return kilograms ? `${kilograms} кг` : `${grams} г`;
};
