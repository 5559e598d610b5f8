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
  const count = Number(balance);
  if (is_enough || !count) {
    return undefined;
  }
  const toPercent = (share: number) => Math.round(share * FULL_SHARE * 100);
  const worth = retailPrice && count * retailPrice;
  if (worth && worth <= LITTLE) {
    return toPercent(worth / LITTLE);
  }
  return count <= FEW ? toPercent(count / FEW) : undefined;
};
