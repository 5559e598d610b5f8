import {deviceConfig} from 'App/config/deviceConfig';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import type {ListType} from 'App/store/user/state';

type Id = number | string;

type DeliveriesOptions = {
  /** Deliveries are stored by the item's index in the list, not by its id. */
  isKeyedByIndex?: boolean;
  isAll?: boolean;
};

/**
 * Returns the ids of items whose delivery date isn't loaded yet, or of all items if `isAll` is set.
 * With `isKeyedByIndex`, returns their indexes instead, except 0. Entries with a "-" in their id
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

/** Combines two lists of related items. The second list comes first. */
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
