import type {Breadcrumb, ItemCharacteristic} from 'App/api/records/item';
import {deviceConfig} from 'App/config/deviceConfig';
import {type Maybe, toList} from 'App/helpers/server/answers';
import type {ListType} from 'App/store/user/state';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';

type Id = number | string;

/** The characteristics as text for the clipboard, one a line. */
export const getTextCopyCharacteristics = (characteristics: Maybe<ItemCharacteristic[]>) =>
  toList(characteristics)
    .map(({label, values}) => `${label}: ${toList(values).map(({value}) => value)}`)
    .join('\n');

/** The path to a category: its ancestors, the category itself, then its siblings. */
export const getBreadcrumbs = (
  chains: Maybe<Breadcrumb[][] | Record<string, Breadcrumb[]>>,
  categoryId: Maybe<number>,
): {items?: Breadcrumb[]; category?: Breadcrumb} => {
  for (const chain of Object.values(chains ?? {})) {
    const category = chain.find(({id}) => id === categoryId);
    if (category) {
      const lastLevel = chain.at(-1)?.level;
      const isSibling = ({id, level}: Breadcrumb) => id !== categoryId && level === lastLevel;
      const path = chain.filter(crumb => !isSibling(crumb));
      return {items: [...path, ...chain.filter(isSibling)], category};
    }
  }
  return {};
};

/** For photos that are higher than wide. */
export const getStretchedStyle = (isGrey = false) => [
  ApplicationStyles.stretchedImage,
  ...(isGrey ? [ApplicationStyles.liteGreyBackground] : []),
];

/** Whether the delivery date of one of the items isn't known in the list yet. */
export const needUpdateItemsDelivery = (
  delivery: Maybe<Record<string, Record<string, unknown>>>,
  itemIds: Maybe<Id[]>,
  listId: string,
) => {
  const known = delivery?.[listId];
  return !known || toList(itemIds).some(id => !known[id]);
};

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
