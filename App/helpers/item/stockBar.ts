import type {ItemStatus} from 'App/api/records/item';

/** So few pieces, or pieces worth so little together, are nearly gone. */
const FEW = 10;
const LITTLE = 50000;
/** The bar of what is nearly gone is never full. */
const FULL_SHARE = 0.7;

/** How much of its bar an item's rest fills, in per cent; none when enough is left. */
export const getStockShare = ({
  is_enough,
  balance,
  retailPrice,
}: ItemStatus): number | undefined => {
  const count = is_enough ? 0 : Number(balance) || 0;
  const worth = retailPrice ? count * retailPrice : Number.POSITIVE_INFINITY;
  if (!count || (count > FEW && worth > LITTLE)) {
    return undefined;
  }
  const share = worth <= LITTLE ? worth / LITTLE : count / FEW;
  return Math.round(share * FULL_SHARE * 100);
};
