import type {CatalogFilter} from 'App/api/records/filters';
import type {FilterSelection} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {toList} from 'App/helpers/server/coerce';

const {oneOption, skip} = Constants.typesFilterForTransform;

/**
 * Leaves a filter of which at most one value finds anything with just that value. Changes the list in
 * place: it is the fresh answer of the server.
 */
export const transformFilters = (filters: CatalogFilter[] | null | undefined) => {
  for (const filter of toList(filters)) {
    if (skip.includes(filter.class_name ?? '')) {
      continue;
    }
    const useful = filter.values?.filter(({count, selected}) => count || selected);
    if (useful && useful.length <= 1) {
      filter.values = useful;
    }
  }
};

/** Whether a filter leaves nothing to choose. */
export const hasOnlyOneFilter = ({class_name = '', values, parents}: CatalogFilter) => {
  const [first, ...others] = toList(values);
  const isPoint = !!first?.min && first.min.value === first.max?.value;
  const isEmpty = !first && !toList(parents).length;
  const isSingle = oneOption.includes(class_name) && !others.length && !first?.selected;
  return isPoint || isEmpty || isSingle;
};

/** The categories that the server has chosen, as a choice of filters. */
export const getSelectedCategories = (filters: CatalogFilter[]): FilterSelection | undefined => {
  const filter = filters.findLast(({key}) => key.startsWith('category'));
  const categories = [...toList(filter?.values), ...toList(filter?.parents)];
  const ids = categories.flatMap(({id, selected}) => (selected && id !== undefined ? [id] : []));
  return filter && ids.length ? {[filter.key]: ids} : undefined;
};

/** Whether a filter is only on or off. */
export const isToggle = ({class_name, type}: CatalogFilter) =>
  class_name === 'Toggle' || type === 'toggle';

/** What switches a toggle on: its one value, where that has a name. */
export const getToggleChoice = ({values}: CatalogFilter) => {
  const [value] = toList(values);
  return value?.name && value.id !== undefined ? [value.id] : true;
};
