import type {ItemStatus} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {toText} from 'App/helpers/server/coerce';
import {roundToPrecision} from 'App/helpers/text/numbers';

/** Goods sold by weight are counted in steps of 100 g. */
export const getPriceWeightedItem = (quantity: number): number =>
  roundToPrecision(quantity / Constants.weightedItemParams.divider, 4);

/** A quantity in a text: of goods sold by weight in kilograms. */
export const formatQty = (quantity: number | string, {is_weighted_goods}: ItemStatus): string =>
  is_weighted_goods
    ? String(getPriceWeightedItem(Number(quantity))).replace('.', ',')
    : String(quantity);

/** The same with its unit, if that is known: "0,3 кг". */
export const formatQtyWithUnit = (quantity: number | string, status: ItemStatus): string =>
  [formatQty(quantity, status), status.plural_name_format].filter(Boolean).join(' ');

export const getPriceLinearMeters = (quantity: number, metresInPiece: number): number =>
  roundToPrecision(quantity * metresInPiece, 4);

export const getPriceUnit = (quantity: number, piecesInSet: number): number =>
  roundToPrecision(quantity * piecesInSet, 4);

/** What was typed into the calculator; kilograms may have one decimal, a second one isn't taken. */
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

/** How many can be bought at most; unknown without the item's status. */
export const getMaxQty = ({is_enough, balance}: ItemStatus): number | undefined => {
  if (is_enough) {
    return 99999;
  }
  return balance === undefined ? undefined : Number(balance);
};

/** "23.7 кг". What weighs next to nothing still weighs something. */
export const formatWeight = (grams = 0): string => {
  const kilograms = roundToPrecision(grams / 1000, 1);
  return kilograms ? `${kilograms} кг` : `${grams} г`;
};
