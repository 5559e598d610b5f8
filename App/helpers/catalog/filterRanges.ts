import type {FilterValue} from 'App/api/records/filters';

/**
 * Returns the bounds in the name of a predefined range, such as "от 100 до 500". If the name
 * contains only one bound, the other is the filter's minimum or maximum.
 */
export const parseFilterRangeValues = (
  values: FilterValue[],
  rangeId: number | string,
): string[] | null => {
  const range = values.find(({id}) => id === rangeId);
  // Remove the space from "1 000", so that it counts as one number.
  const ends = range?.name?.replace(/(\d)\s(?=\d{3})/g, '$1').match(/\d+/g) ?? null;
  if (ends?.length !== 1) {
    return ends;
  }
  const [{min, max} = {}] = values;
  return rangeId === 1 || rangeId === 'pr1'
    ? [String(min?.value ?? 0), ...ends]
    : [...ends, String(max?.value ?? 0)];
};
