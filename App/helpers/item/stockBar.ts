import type {ItemStatus} from 'App/api/records/item';

/**
 * An item is nearly sold out if at most `MAX_COUNT` pieces are left, or if the rest is worth at
 * most `MAX_WORTH`.
 */
const MAX_COUNT = 10;
const MAX_WORTH = 50000;
/** The bar appears only for items that are nearly sold out, so it is never full. */
const LARGEST_SHARE = 0.7;

/**
 * Returns how much of an item's stock bar is filled, in per cent. Returns undefined if the item
 * isn't nearly sold out.
 */
export const getStockBarFill = ({
  is_enough,
  balance,
  retailPrice,
}: ItemStatus): number | undefined => {
  const count = Number(balance);
  if (is_enough || !count) {
    return undefined;
  }
  const toPercent = (share: number) => Math.round(share * LARGEST_SHARE * 100);
  const worth = retailPrice && count * retailPrice;
  if (worth && worth <= MAX_WORTH) {
    return toPercent(worth / MAX_WORTH);
  }
  return count <= MAX_COUNT ? toPercent(count / MAX_COUNT) : undefined;
};
