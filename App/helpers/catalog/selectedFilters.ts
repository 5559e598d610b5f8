import type {CatalogFilter, FilterValue} from 'App/api/records/filters';
import {toList} from 'App/helpers/server/answers';

type FilterId = number | string;

/** Whether a list of chosen values holds one; ids come as numbers and as texts. */
export const filterCondition = (list: readonly FilterId[] | null | undefined, value: FilterId) =>
  toList(list).some(entry => String(entry) === String(value));

/** The categories that the server marks as chosen in a list's filters, under the list's id. */
export const getSelectedCategories = (
  filters: readonly CatalogFilter[] | null | undefined,
  listId: string,
): Record<string, Record<string, FilterId[]>> | undefined => {
  const filter = toList(filters).findLast(({key}) => key?.startsWith('category'));
  const ids = [...toList(filter?.values), ...toList(filter?.parents)]
    .filter(({selected}) => selected)
    .flatMap(({id}) => id ?? []);
  return filter && ids.length > 0 ? {[listId]: {[filter.key]: ids}} : undefined;
};

/** Reads the limits of a ready-made range off its name; a range open at one end gets the list's own limit there. */
export const parseFilterRangeValues = (
  values: readonly FilterValue[] | null | undefined,
  rangeId: FilterId,
): FilterId[] | null => {
  const limits = toList(values)
    .find(({id}) => id === rangeId)
    ?.name?.match(/\d+/g);
  const [limit, ...others] = limits ?? [];
  if (limit === undefined) {
    return null;
  }
  if (others.length > 0) {
    return [limit, ...others];
  }
  const isLowest = rangeId === 1 || rangeId === 'pr1';
  return isLowest ? [values?.[0]?.min?.value ?? 0, limit] : [limit, values?.[0]?.max?.value ?? 0];
};
