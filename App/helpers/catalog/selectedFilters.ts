import {toList} from 'App/helpers/server/coerce';

type FilterId = number | string;

/**
 * Whether the list contains the value. Compares ids as strings, because some are numbers and some
 * are strings.
 */
export const filterCondition = (list: readonly FilterId[] | null | undefined, value: FilterId) =>
  toList(list).some(entry => String(entry) === String(value));

/**
 * Returns the ids in a filter's selection. The selection of a toggle can be `true`, which contains
 * no ids.
 */
export const toChosenIds = (chosen: unknown): FilterId[] => (Array.isArray(chosen) ? chosen : []);

export const toggleFilterId = (chosen: unknown, id: FilterId): FilterId[] => {
  const ids = toChosenIds(chosen);
  return filterCondition(ids, id)
    ? ids.filter(entry => String(entry) !== String(id))
    : [...ids, id];
};
