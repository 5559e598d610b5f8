import type {FilterValue} from 'App/api/records/filters';

/** The ends that a ready-made range has in its name: "от 100 до 500". Where it names one, the other is the filter's own. */
export const parseFilterRangeValues = (
  values: FilterValue[],
  rangeId: number | string,
): string[] | null => {
  const range = values.find(({id}) => id === rangeId);
  // "1 000" is one number.
  const ends = range?.name?.replace(/(\d)\s(?=\d{3})/g, '$1').match(/\d+/g) ?? null;
  if (ends?.length !== 1) {
    return ends;
  }
  const [{min, max} = {}] = values;
  return rangeId === 1 || rangeId === 'pr1'
    ? [String(min?.value ?? 0), ...ends]
    : [...ends, String(max?.value ?? 0)];
};
