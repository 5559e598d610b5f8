import type {ServerItem} from 'App/api/records/item';

/** Shown only to somebody who has said that they are of age. */
export const isForAdults = (item: Partial<ServerItem>) =>
  !!(item.isAdult || item.is_adult || item.isProtected || item.is_protected);

/** The server has said that anybody may see it. What it tells nothing of may be for adults. */
export const isForEverybody = ({isAdult}: Partial<ServerItem>) => isAdult === false;
