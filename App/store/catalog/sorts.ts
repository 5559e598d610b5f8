import type {SortComponent, SortItem} from 'App/api/records/list';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {type CatalogHandlers, PICKUP_SORT} from './state';

export const sortActions = createActions({
  sortListRequest: () => undefined,
  sortListSuccess: (data: SortComponent[]) => ({data}),
  sortListFailure: () => undefined,
  /**
   * `sortType` is a value of `Constants.sortType`, or a result of `toOwnSortType`. If `sort` is
   * undefined, the default applies again.
   */
  setSort: (sort: string | undefined, sortType: string) => ({sort, sortType}),
});

const OWNER_SEPARATOR = '/';
/**
 * Name for the sort order of a single list. Lists of the same kind offer the same options, but each
 * has its own selection.
 */
export const toOwnSortType = (kind: string, owner: string) => kind + OWNER_SEPARATOR + owner;
const isOwn = ({component}: SortComponent) => !!component?.includes(OWNER_SEPARATOR);

/** Stores the user's selection. Without `selected`, the default applies again. */
const chooseSort = (sorts: SortComponent[], sortType: string, selected?: string) => {
  const index = sorts.findIndex(({component}) => component === sortType);
  const sort = sorts[index];
  if (!sort) {
    // Add the missing entry. A single list (`toOwnSortType`) has none before its first selection,
    // and a link can set a sort order before the server's options have loaded.
    return selected ? [...sorts, {component: sortType, selected}] : sorts;
  }
  // Remove the whole entry of a single list, because it contains nothing except the selection.
  if (!selected && isOwn(sort)) {
    return sorts.filter(other => other !== sort);
  }
  return sort.selected === selected ? sorts : sorts.with(index, {...sort, selected});
};

/** Replaces the options and keeps the user's selections. */
const renewSorts = (sorts: SortComponent[], data: SortComponent[]) => [
  ...[PICKUP_SORT, ...data].map(sort => ({
    ...sort,
    selected: sorts.find(({component}) => component === sort.component)?.selected,
  })),
  ...sorts.filter(isOwn),
];

/** Removes the user's selections from the sort orders. */
export const resetSorts = (sorts: SortComponent[]) =>
  sorts.filter(sort => !isOwn(sort)).map(({selected: _own, ...sort}) => sort);

export const sortHandlers: CatalogHandlers<typeof sortActions> = {
  SORT_LIST_REQUEST: state =>
    state.areSortsPending === undefined ? {...state, areSortsPending: true} : state,
  SORT_LIST_SUCCESS: (state, {data}) => ({
    ...state,
    areSortsPending: false,
    sorts: renewSorts(state.sorts, data),
  }),
  SORT_LIST_FAILURE: state => ({...state, areSortsPending: false}),
  SET_SORT: (state, {sort, sortType}) => ({
    ...state,
    sorts: chooseSort(state.sorts, sortType, sort),
  }),
};

/**
 * Returns the sort options and the user's selection. A single list (`toOwnSortType`) has its own
 * selection, but shares the options with all lists of its kind.
 */
export const selectSort = (
  {catalog: {sorts}}: RootState,
  sortType: string,
): SortComponent | undefined => {
  const [kind] = sortType.split(OWNER_SEPARATOR);
  const sort = sorts.find(({component}) => component === kind);
  const isOfSingleList = kind !== sortType;
  if (!sort || !isOfSingleList) {
    return sort;
  }
  const ownSort = sorts.find(({component}) => component === sortType);
  return {...sort, selected: ownSort?.selected};
};
export const selectDefaultSortName = (state: RootState, sortType: string) =>
  selectSort(state, sortType)?.default;
export const selectSortName = (state: RootState, sortType: string) => {
  const sort = selectSort(state, sortType);
  return sort?.selected ?? sort?.default;
};
/**
 * Whether a list must wait until its sort order is loaded. Otherwise, the list could be reordered
 * just when the user presses an item.
 */
export const selectIsSortPending = (state: RootState, sortType: string) =>
  !!sortType && !!state.catalog.areSortsPending && !selectSortName(state, sortType);

/** Value of a sort option in requests. */
export const getSortValue = ({name, default: direction, ...item}: SortItem) =>
  (direction && item[direction]?.value) ?? name;

/**
 * Active sort option: the user's selection, otherwise the one with which the list has loaded,
 * otherwise the default. The selection is stored as the name or the value of an option.
 */
export const selectSortItem = (state: RootState, sortType: string, activeSort?: string) => {
  const {items = [], selected, default: standard} = selectSort(state, sortType) ?? {};
  return (
    items.find(item => selected && [item.name, getSortValue(item)].includes(selected)) ??
    items.find(({name}) => name === activeSort) ??
    items.find(({name}) => name === standard)
  );
};

/** Value of the selected or default option to send with a request. */
export const sortSelector = (state: RootState, sortType: string) => {
  const sort = selectSort(state, sortType);
  const item = sort?.items?.find(({name}) => name === sort.default);
  return sort?.selected ?? (item && getSortValue(item)) ?? '';
};
