/*
 * Describes a search narrowed to one category, as filter, sort order and store state. The state is
 * stored under `SEARCH_LIST_ID`, which components must receive as their list id.
 */
import type {CatalogFilter} from 'App/api/records/filters';
import type {SortComponent} from 'App/api/records/list';
import type {MockState} from './MockStore';

export const SEARCH_LIST_ID = 'search';

/**
 * One number fills both `total_count` and `count`.
 */
const toCategory = (id: number, name: string, count: number, {selected = false} = {}) => ({
  id,
  name,
  total_count: count,
  count,
  selectable: true,
  selected,
});

/** Filter with the category that a search is narrowed to, and its subcategories. */
export const categoryTree: CatalogFilter = {
  name: 'В категориях',
  class_name: 'Tree',
  type: 'tree',
  key: 'category_tree',
  values: [toCategory(4804, 'Детская одежда', 128), toCategory(22887, 'Мужская одежда', 127)],
  parents: [toCategory(3515, 'Одежда и обувь', 0, {selected: true})],
};

/**
 * Each option has a single direction, and its `default` names that direction: `asc` for
 * popularity, `desc` for price.
 */
const searchSort: SortComponent = {
  component: 'Search',
  param: 'sort',
  default: 'rank',
  selected: 'rank',
  items: [
    {
      name: 'rank',
      label: 'По популярности',
      asc: {label: 'По популярности', value: 'rank'},
      default: 'asc',
    },
    {
      name: '-price',
      label: 'Сначала дорогие',
      desc: {label: 'Сначала дорогие', value: '-price'},
      default: 'desc',
    },
  ],
};

/**
 * 3515 is the id of the selected parent in `categoryTree`. The two must agree, or the applied
 * filter would point to a category that the tree doesn't mark.
 */
export const narrowedSearch: MockState = {
  stuff: {isConnected: true},
  catalog: {
    filters: {[SEARCH_LIST_ID]: {data: [categoryTree]}},
    appliedFilters: {[SEARCH_LIST_ID]: {category_tree: [3515]}},
    sorts: [searchSort],
  },
};
