import type {CatalogFilter, FilterValue} from 'App/api/records/filters';
import type {FilterSelection} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {filterCondition, toChosenIds} from 'App/helpers/catalog/selectedFilters';
import {toList} from 'App/helpers/server/coerce';
import {partition} from 'es-toolkit/array/partition';
import {isFilterSet} from './filters';
import type {Id} from './state';

export type FilterChip = {
  name?: string;
  filterKey: string;
  /** Undefined if the chip represents a whole filter. */
  id?: Id;
  isChecked: boolean;
  option_color?: string;
};

/**
 * Returns chips for what is selected in one filter: one chip for a switch or a range, otherwise one
 * for each selected value.
 */
const getSelectedChips = (
  {key, name, class_name = '', data_type, parents, values}: CatalogFilter,
  chosen: unknown,
): FilterChip[] => {
  if (chosen === true || Constants.rangeFilters.includes(class_name)) {
    return [{name, filterKey: key, isChecked: true}];
  }
  const chosenValues = toList(parents?.length ? parents : values).filter(({id = ''}) =>
    filterCondition(toChosenIds(chosen), id),
  );
  return chosenValues.map(value => ({
    // Add the filter's name to numbers, which can't be understood without it.
    name: data_type === 'int' ? `${name}: ${value.name}` : value.name,
    filterKey: key,
    id: value.id,
    isChecked: true,
  }));
};

/**
 * Returns chips for everything selected in a list's filters. Skips the category tree, because the
 * filter sheet shows it as a list.
 */
export const selectedFiltersSelector = (
  filters: CatalogFilter[],
  selection: FilterSelection,
): FilterChip[] =>
  filters
    .filter(({key}) => key !== 'category_tree' && isFilterSet(selection[key]))
    .flatMap(filter => getSelectedChips(filter, selection[filter.key]));

/** Returns chips for the selected values of a filter, and then for the other selectable ones. */
export const getFilterChips = ({key, values}: CatalogFilter, chosen: unknown): FilterChip[] => {
  const isChecked = ({id = ''}: FilterValue) => filterCondition(toChosenIds(chosen), id);
  const [checked, others] = partition(toList(values), isChecked);
  return [...checked, ...others.filter(({selectable}) => selectable)].map(value => ({
    name: value.name,
    filterKey: key,
    id: value.id,
    isChecked: isChecked(value),
    option_color: value.option_color,
  }));
};
