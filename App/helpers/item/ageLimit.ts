import type {ServerItem} from 'App/api/records/item';

/** Whether the item is visible only to users who have confirmed that they are adults. */
export const isForAdults = (item: Partial<ServerItem>) =>
  !!(item.isAdult || item.is_adult || item.isProtected || item.is_protected);

/**
 * Whether the server has confirmed that everybody may see the item. Without this information, the
 * item may be for adults only.
 */
export const isForEverybody = ({isAdult}: Partial<ServerItem>) => isAdult === false;
