import type {Item, ItemVariant} from 'App/api/records/item';
import {getTextWidth} from 'App/helpers/text/textWidth';
import {clamp} from 'es-toolkit/math/clamp';

export const getVariants = ({modifier, modifier_items}: Item): ItemVariant[] =>
  modifier_items?.modifiers ?? modifier?.items ?? [];

/** Returns the id of the item that this variant represents. */
export const getVariantId = ({productId, id}: ItemVariant) => productId ?? id;

export const getOtherVariantsCount = ({modifiersCount, modifier_items}: Item) =>
  Math.max((modifiersCount || modifier_items?.modifiers?.length || 1) - 1, 0);

export const isSwatch = (type?: string) => type === 'color' || type === 'image';

type Room = {width: number; cell: number; gap: number};

/** Maximum number of cells in a line: variants and the counter. */
const MAX_CELLS = 6;
/** Width of the left and the right border together. */
const BORDERS = 2;

export const getNameStyle = (height: number) =>
  height < 40
    ? {fontSize: 12, paddingHorizontal: 8}
    : {fontSize: 14, paddingHorizontal: height > 40 ? 15 : 10};

/**
 * Returns how many variants fit into one line. If not all fit, leaves room for a counter such as
 * "+5".
 */
export const countFitting = (
  variants: readonly ItemVariant[],
  type: string | undefined,
  {width, cell, gap}: Room,
) => {
  const {fontSize, paddingHorizontal} = getNameStyle(cell);
  const frame = BORDERS + 2 * paddingHorizontal;
  const getWidth = ({name = '', ...variant}: ItemVariant) => {
    if (isSwatch(type ?? variant.type)) {
      return cell;
    }
    const widthBeforeCounter = width - cell - gap;
    return clamp(frame + getTextWidth(name, fontSize), cell, widthBeforeCounter);
  };

  /** Right edge of the last variant. Starts at `-gap`, because no gap precedes the first one. */
  let end = -gap;
  const rightEdges = variants.slice(0, MAX_CELLS).map(variant => {
    end += gap + getWidth(variant);
    return end;
  });
  if (variants.length <= MAX_CELLS && end <= width) {
    return variants.length;
  }
  // Leave the last cell of the line for the counter.
  const beforeCounter = rightEdges
    .slice(0, MAX_CELLS - 1)
    .filter(rightEdge => rightEdge + gap + cell <= width);
  return Math.max(beforeCounter.length, 1);
};
