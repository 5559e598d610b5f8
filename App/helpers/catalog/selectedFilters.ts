import {toList} from 'App/helpers/server/coerce';

type FilterId = number | string;

/** Whether a list of chosen values holds one; ids come as numbers and as texts. */
export const filterCondition = (list: readonly FilterId[] | null | undefined, value: FilterId) =>
  toList(list).some(entry => String(entry) === String(value));

/** The ids among what is chosen of a filter: a toggle has none. */
export const toChosenIds = (chosen: unknown): FilterId[] => (Array.isArray(chosen) ? chosen : []);

/** What is chosen of a filter without one of its values, or with it. */
export const toggleFilterId = (chosen: unknown, id: FilterId): FilterId[] => {
  const ids = toChosenIds(chosen);
  return filterCondition(ids, id)
    ? ids.filter(entry => String(entry) !== String(id))
    : [...ids, id];
};
