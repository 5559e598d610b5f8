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
  const bounds = range?.name?.replace(/(\d)\s(?=\d{3})/g, '$1').match(/\d+/g) ?? null;
  if (bounds?.length !== 1) {
    return bounds;
  }
  // The first value contains the filter's minimum and maximum.
  const [{min, max} = {}] = values;
  // The name of the first range contains the upper bound, as in "до 100".
  const isFirstRange = rangeId === 1 || rangeId === 'pr1';
  return isFirstRange ? [String(min?.value ?? 0), ...bounds] : [...bounds, String(max?.value ?? 0)];
};
