import {deviceConfig} from 'App/config/deviceConfig';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import type {ListType} from 'App/store/user/state';

type Id = number | string;

type DeliveriesOptions = {
  /**
   * Set if `deliveries` is keyed by the item's index in the list, not by its id. Returns indexes
   * then, except 0.
   */
  isKeyedByIndex?: boolean;
  /** Also returns items whose delivery date is loaded. */
  isAll?: boolean;
};

/**
 * Returns the ids of items whose delivery date isn't loaded yet. Entries with a "-" in their id
 * aren't items.
 */
export const getDeliveriesId = (
  deliveries: Maybe<Record<string, unknown>>,
  items: readonly {id?: Id}[],
  {isKeyedByIndex, isAll}: DeliveriesOptions = {},
): number[] =>
  items.flatMap(({id}, index) => {
    const key = isKeyedByIndex ? index : Number(id);
    const isItem = !String(id).includes('-');
    if (!key || !isItem) {
      return [];
    }
    const isLoaded = !!deliveries?.[key];
    return isAll || !isLoaded ? [key] : [];
  });

/** The second list comes first. */
export const getRelatedData = <Related>(first: Maybe<Related[]>, second: Maybe<Related[]>) => [
  ...toList(second),
  ...toList(first),
];

/**
 * Adds a sticky header to a list whose cells all have the same size. In a grid of cards,
 * placeholders fill the rest of the header's row.
 */
export const fillDataWithStickyHeader = <Entry>(
  data: Maybe<Entry[]>,
  listType: ListType,
): (Entry | 'stickyHeader' | 'view')[] => {
  const fillers = (['view', 'view'] as const).slice(deviceConfig.isTablet ? 0 : 1);
  return ['stickyHeader', ...(listType === 'cards' ? fillers : []), ...toList(data)];
};
