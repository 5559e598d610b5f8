import type {ItemStatus} from 'App/api/records/item';

/**
 * An item is nearly sold out if at most `FEW` pieces are left, or if the rest is worth at most
 * `LITTLE`.
 */
const FEW = 10;
const LITTLE = 50000;
/** The bar appears only for items that are nearly sold out, so it is never full. */
const FULL_SHARE = 0.7;

/**
 * Returns how much of an item's stock bar is filled, in per cent. Returns undefined if the item
 * isn't nearly sold out.
 */
export const getStockShare = ({
  is_enough,
  balance,
  retailPrice,
}: ItemStatus): number | undefined => {
  const count = is_enough ? 0 : Number(balance) || 0;
  const worth = retailPrice ? count * retailPrice : Number.POSITIVE_INFINITY;
  const isNearlySoldOut = count <= FEW || worth <= LITTLE;
  if (!count || !isNearlySoldOut) {
    return undefined;
  }
  const share = worth <= LITTLE ? worth / LITTLE : count / FEW;
  return Math.round(share * FULL_SHARE * 100);
};
