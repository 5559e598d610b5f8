import type {CatalogFilter} from 'App/api/records/filters';
import type {FilterSelection} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {toList} from 'App/helpers/server/coerce';

const {oneOption, skip} = Constants.typesFilterForTransform;

/**
 * Removes the values without items from filters that offer no choice, so that `hasOnlyOneFilter`
 * recognises these filters. Keeps selected values. Ranges, trees and toggles stay as they are.
 * Mutates `filters`, which must be a fresh response.
 */
export const transformFilters = (filters: CatalogFilter[] | null | undefined) => {
  for (const filter of toList(filters)) {
    if (skip.includes(filter.class_name ?? '')) {
      continue;
    }
    const usefulValues = filter.values?.filter(({count, selected}) => count || selected);
    if (usefulValues && usefulValues.length <= 1) {
      filter.values = usefulValues;
    }
  }
};

/** Whether a filter offers no choice, for example a range whose minimum equals its maximum. */
export const hasOnlyOneFilter = ({class_name = '', values, parents}: CatalogFilter) => {
  const [first, ...others] = toList(values);
  const isRangeOfOneValue = !!first?.min && first.min.value === first.max?.value;
  const isEmpty = !first && !toList(parents).length;
  const isSingle = oneOption.includes(class_name) && !others.length && !first?.selected;
  return isRangeOfOneValue || isEmpty || isSingle;
};

/** Categories that the server has selected, in the format of the user's filter selection. */
export const getSelectedCategories = (filters: CatalogFilter[]): FilterSelection | undefined => {
  const filter = filters.findLast(({key}) => key.startsWith('category'));
  const categories = [...toList(filter?.values), ...toList(filter?.parents)];
  const ids = categories.flatMap(({id, selected}) => (selected && id !== undefined ? [id] : []));
  return filter && ids.length ? {[filter.key]: ids} : undefined;
};

export const isToggle = ({class_name, type}: CatalogFilter) =>
  class_name === 'Toggle' || type === 'toggle';

/**
 * Selection that switches a toggle on: the id of its value if the value has a name, otherwise
 * `true`.
 */
export const getToggleChoice = ({values}: CatalogFilter) => {
  const [value] = toList(values);
  return value?.name && value.id !== undefined ? [value.id] : true;
};
