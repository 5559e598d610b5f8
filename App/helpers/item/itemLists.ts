import {deviceConfig} from 'App/config/deviceConfig';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import type {ListType} from 'App/store/user/state';

type Id = number | string;

type DeliveriesOptions = {
  /** Deliveries are known by the items' places in the list, not by their ids. */
  isByPlace?: boolean;
  isAll?: boolean;
};

/** The items of a list whose delivery date isn't known yet, or all. Entries with a "-" in their id stand for no item. */
export const getDeliveriesId = (
  known: Maybe<Record<string, unknown>>,
  items: readonly {id?: Id}[],
  {isByPlace, isAll}: DeliveriesOptions = {},
): number[] =>
  items.flatMap(({id}, place) => {
    const key = isByPlace ? place : Number(id);
    const isWanted = key && !String(id).includes('-') && (isAll || !known?.[key]);
    return isWanted ? key : [];
  });

/** Goods that belong to the same ones, in one strip. */
export const getRelatedData = <Related>(first: Maybe<Related[]>, second: Maybe<Related[]>) => [
  ...toList(second),
  ...toList(first),
];

/** For lists whose cells are all alike: the header takes a whole row of cards for itself. */
export const fillDataWithStickyHeader = <Entry>(
  data: Maybe<Entry[]>,
  listType: ListType,
): (Entry | 'stickyHeader' | 'view')[] => {
  const fillers = (['view', 'view'] as const).slice(deviceConfig.isTablet ? 0 : 1);
  return ['stickyHeader', ...(listType === 'cards' ? fillers : []), ...toList(data)];
};
