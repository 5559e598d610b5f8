import type {Breadcrumb, ItemCharacteristic} from 'App/api/records/item';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';

type Id = number | string;

/**
 * Returns the path of an item's page on the website. Some items have no `url`, for example rows of
 * the cart. Their article number is also a valid path.
 */
export const getItemPath = ({url, sid}: {url?: string; sid?: Id}): string => url || `/${sid}/`;

/** Formats characteristics for the clipboard, one per line. */
export const getTextCopyCharacteristics = (characteristics: Maybe<ItemCharacteristic[]>) =>
  toList(characteristics)
    .map(({label, values}) => `${label}: ${toList(values).map(({value}) => value)}`)
    .join('\n');

/** Returns the path to a category: its ancestors, the category itself, then its siblings. */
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

/** Returns the style for photos that are taller than wide. */
export const getStretchedStyle = (isGrey = false) => [
  ApplicationStyles.stretchedImage,
  ...(isGrey ? [ApplicationStyles.liteGreyBackground] : []),
];

export const needUpdateItemsDelivery = (
  delivery: Maybe<Record<string, Record<string, {isStale?: boolean}>>>,
  itemIds: Maybe<Id[]>,
  listId: string,
) => {
  const deliveries = delivery?.[listId];
  return !deliveries || toList(itemIds).some(id => !deliveries[id] || deliveries[id].isStale);
};
