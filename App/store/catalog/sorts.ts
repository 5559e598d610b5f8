import type {SortComponent, SortItem} from 'App/api/records/list';
import {createActions} from 'App/store/actions';
import type {RootState} from 'App/store/rootReducer';
import {type CatalogHandlers, PICKUP_SORT} from './state';

export const sortActions = createActions({
  sortListRequest: () => undefined,
  sortListSuccess: (data: SortComponent[]) => ({data}),
  sortListFailure: () => undefined,
  /** `sortType` is one of the constants' `sortType`, or made of it by `toOwnSortType`. Without a sort the default comes back. */
  setSort: (sort: string | undefined, sortType: string) => ({sort, sortType}),
});

const OWNER = '/';
/** Names the sort of one list among all lists of its kind: they have the same choices, but each its own selection. */
export const toOwnSortType = (kind: string, owner: string) => kind + OWNER + owner;
const isOwn = ({component}: SortComponent) => !!component?.includes(OWNER);

const chooseSort = (sorts: SortComponent[], sortType: string, selected?: string) => {
  const index = sorts.findIndex(({component}) => component === sortType);
  const sort = sorts[index];
  if (!sort) {
    // A link can bring the sort of its list before the server has named the others.
    return selected ? [...sorts, {component: sortType, selected}] : sorts;
  }
  if (!selected && isOwn(sort)) {
    return sorts.filter(other => other !== sort);
  }
  return sort.selected === selected ? sorts : sorts.with(index, {...sort, selected});
};

/** What was chosen stays chosen. */
const renewSorts = (sorts: SortComponent[], data: SortComponent[]) => [
  ...[PICKUP_SORT, ...data].map(sort => ({
    ...sort,
    selected: sorts.find(({component}) => component === sort.component)?.selected,
  })),
  ...sorts.filter(isOwn),
];

/** All sorts, without what the user has chosen of them. */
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

export const selectSort = (
  {catalog: {sorts}}: RootState,
  sortType: string,
): SortComponent | undefined => {
  const [kind] = sortType.split(OWNER);
  const sort = sorts.find(({component}) => component === kind);
  return kind === sortType
    ? sort
    : sort && {...sort, selected: sorts.find(({component}) => component === sortType)?.selected};
};
export const selectDefaultSortName = (state: RootState, sortType: string) =>
  selectSort(state, sortType)?.default;
export const selectSortName = (state: RootState, sortType: string) => {
  const sort = selectSort(state, sortType);
  return sort?.selected ?? sort?.default;
};
/** A list waits for its sort: goods that came in another order would be replaced under the buyer's finger. */
export const selectIsSortPending = (state: RootState, sortType: string) =>
  !!sortType && !!state.catalog.areSortsPending && !selectSortName(state, sortType);

/** The value by which a request names a sort. */
export const getSortValue = ({name, default: direction, ...item}: SortItem) =>
  (direction && item[direction]?.value) ?? name;

/** The sort in force: the chosen one, else the one in which the list came, else the default. */
export const selectSortItem = (state: RootState, sortType: string, activeSort?: string) => {
  const {items = [], selected, default: standard} = selectSort(state, sortType) ?? {};
  return (
    items.find(item => selected && [item.name, getSortValue(item)].includes(selected)) ??
    items.find(({name}) => name === activeSort) ??
    items.find(({name}) => name === standard)
  );
};

/** The value to send. */
export const sortSelector = (state: RootState, sortType: string) => {
  const sort = selectSort(state, sortType);
  const item = sort?.items?.find(({name}) => name === sort.default);
  return sort?.selected ?? (item && getSortValue(item)) ?? '';
};
