import type {CatalogFilter, FilterValue} from 'App/api/records/filters';
import type {FilterSelection} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {filterCondition} from 'App/helpers/catalog/selectedFilters';
import {toList} from 'App/helpers/server/answers';
import {partition} from 'es-toolkit/array/partition';
import {isChosen} from './filters';
import type {Id} from './state';

export type FilterChip = {
  name?: string;
  filterKey: string;
  /** Absent where the chip stands for the whole filter. */
  id?: Id;
  class_name?: string;
  isChecked: boolean;
  withIcon?: boolean;
  option_color?: string;
};

const getWholeFilterChip = ({name, key, class_name}: CatalogFilter): FilterChip => ({
  name,
  filterKey: key,
  class_name,
  isChecked: true,
  withIcon: true,
});

/** The chips of everything chosen in a list's filters. */
const getChosenChips = (
  filters: CatalogFilter[],
  selection: FilterSelection,
  skipCategoryTree: boolean | undefined,
) => {
  const selectedValues: Record<string, CatalogFilter | FilterValue> = {};
  const filtersValues = filters
    .filter(({key}) => !(skipCategoryTree && key === 'category_tree'))
    .flatMap((filter): FilterChip[] => {
      const {key, name, class_name = '', data_type} = filter;
      const chosen = selection[key];
      if (!isChosen(chosen)) {
        return [];
      }
      if (chosen === true || Constants.rangeFilters.includes(class_name)) {
        selectedValues[key] = filter;
        return [getWholeFilterChip(filter)];
      }
      return ((filter.parents?.length ? filter.parents : filter.values) ?? [])
        .filter(({id = ''}) => Array.isArray(chosen) && filterCondition(chosen, id))
        .map(value => {
          selectedValues[key] = value;
          return {
            name: data_type === 'int' ? `${name}: ${value.name}` : value.name,
            filterKey: key,
            id: value.id,
            isChecked: true,
            withIcon: true,
          };
        });
    });
  return {filtersValues, selectedValues, selectedSize: filtersValues.length};
};

/** The chips of all values of one filter, the chosen ones first. */
const getFilterChips = ({key, values}: CatalogFilter, selection: FilterSelection | Id[]) => {
  const chosen = Array.isArray(selection) ? selection : selection[key];
  const isChecked = ({id = ''}: FilterValue) =>
    Array.isArray(chosen) && filterCondition(chosen, id);
  const [checked, others] = partition(toList(values), isChecked);
  const toChip = (value: FilterValue): FilterChip => ({
    name: value.name,
    filterKey: key,
    id: value.id,
    isChecked: isChecked(value),
    option_color: value.option_color,
  });
  return {
    filtersValues: [...checked, ...others.filter(({selectable}) => selectable)].map(toChip),
    selectedValues: {},
    selectedSize: checked.length,
  };
};

/** Chips for all filters of a list, or for one of them; at most `maxCount`, but with `keepSelected` all chosen ones. */
export const selectedFiltersSelector = (
  filters: CatalogFilter[] | CatalogFilter,
  selection: FilterSelection | Id[] | null | undefined,
  maxCount?: number,
  skipCategoryTree?: boolean,
  keepSelected?: boolean,
) => {
  const choice = selection ?? {};
  const isOneFilter = !Array.isArray(filters);
  const {filtersValues, selectedValues, selectedSize} = isOneFilter
    ? getFilterChips(filters, choice)
    : getChosenChips(filters, Array.isArray(choice) ? {} : choice, skipCategoryTree);
  const limit = maxCount || Number.POSITIVE_INFINITY;
  return {
    filtersValues: filtersValues.slice(0, keepSelected ? Math.max(limit, selectedSize) : limit),
    isMaxCount: filtersValues.length > limit,
    isMaxSelectedCount: isOneFilter && selectedSize > limit,
    selectedValues,
    selectedSize,
  };
};
