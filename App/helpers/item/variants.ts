import type {Item, ItemVariant} from 'App/api/records/item';

export const getVariants = ({modifier, modifier_items}: Item): ItemVariant[] =>
  modifier_items?.modifiers ?? modifier?.items ?? [];

/** Of the variant as an item. */
export const getVariantId = ({productId, id}: ItemVariant) => productId ?? id;

/** In how many other colours, sizes or prints the item is sold. */
export const getOtherVariantsCount = ({modifiersCount, modifier_items}: Item) =>
  Math.max((modifiersCount || modifier_items?.modifiers?.length || 1) - 1, 0);

export const isPictured = (type?: string) => type === 'color' || type === 'image';

type Room = {width: number; cell: number; gap: number};

const MAX_CELLS = 6;
const WIDTH_OF_LETTER = 7.5;

/** How many variants stand in one line, with room for "+5" behind them where some are left out. */
export const countFitting = (
  variants: readonly ItemVariant[],
  type: string | undefined,
  {width, cell, gap}: Room,
) => {
  const getWidth = ({name = '', ...variant}: ItemVariant) =>
    isPictured(type ?? variant.type)
      ? cell
      : Math.min(Math.max(cell, 18 + name.length * WIDTH_OF_LETTER), width - cell - gap);
  let end = -gap;
  let withCounter = 0;
  for (const [index, variant] of variants.entries()) {
    end += gap + getWidth(variant);
    if (end > width || index === MAX_CELLS) {
      return Math.max(withCounter, 1);
    }
    if (end + gap + cell <= width && index < MAX_CELLS - 1) {
      withCounter = index + 1;
    }
  }
  return variants.length;
};
