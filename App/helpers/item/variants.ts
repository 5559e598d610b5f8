import type {Item} from 'App/api/records/item';

/** In how many other colours, sizes or prints the item is sold. */
export const getOtherVariantsCount = ({modifiersCount, modifier_items}: Item) =>
  Math.max((modifiersCount || modifier_items?.modifiers?.length || 1) - 1, 0);
