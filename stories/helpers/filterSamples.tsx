/*
 * Puts a filtered item list into a mock store and keeps the state of single filter controls.
 * Filters and counts are computed from the sample items by the same functions for each selection,
 * so they agree with each other. Whatever reads the store must use `LIST_ID`, because each record
 * is stored under it.
 */
import type {CatalogFilter} from 'App/api/records/filters';
import type {FilterSelection} from 'App/api/records/itemList';
import type {FilterControlProps} from 'App/components/filters/controls/filterControl';
import {sortResponses} from 'App/fixtures/responses/sorts';
import {applyFilters, createListFilters} from 'App/fixtures/shop/filters';
import {listedItems} from 'App/fixtures/shop/items';
import {type ComponentType, type PropsWithChildren, useState} from 'react';
import {action} from './action';
import {MockStore} from './MockStore';
import type {Decorator} from './story';

export const LIST_ID = 'itemList-testId';

/**
 * Falls back to a filter that has only its key when the list offers no such filter.
 */
export const findFilter = (key: string, selection: FilterSelection = {}): CatalogFilter =>
  createListFilters(listedItems, selection).find(filter => filter.key === key) ?? {key};

type FilteredListProps = PropsWithChildren<{
  /**
   * Used for `chosen` as well if that is left out. Filters and the count follow `chosen`, not
   * `applied`.
   */
  applied?: FilterSelection;
  /** Selected in the open filter sheet, but not applied yet. */
  chosen?: FilterSelection;
}>;

/** Provides a store with a list of all items, and its filters. */
export const FilteredList = ({applied = {}, chosen = applied, children}: FilteredListProps) => (
  <MockStore
    state={{
      catalog: {
        filters: {[LIST_ID]: {data: createListFilters(listedItems, chosen)}},
        filterMetas: {[LIST_ID]: {count: applyFilters(listedItems, chosen).length}},
        draftFilters: {[LIST_ID]: chosen},
        appliedFilters: {[LIST_ID]: applied},
        sorts: sortResponses.getSortList.items,
      },
      stuff: {isConnected: true},
    }}
  >
    {children}
  </MockStore>
);

export const withFilteredList: Decorator = variant => <FilteredList>{variant()}</FilteredList>;

type StatefulFilterProps = {
  Control: ComponentType<FilterControlProps>;
  filter: CatalogFilter;
  start?: unknown;
};

/**
 * `start` is only the initial value; changing it later has no effect on a mounted control.
 */
export const StatefulFilter = ({Control, filter, start}: StatefulFilterProps) => {
  const [chosen, setChosen] = useState(start);
  const change = (next: unknown) => {
    action('chosen')(next);
    setChosen(next);
  };
  // `onPressAll` is wrapped so that the log doesn't receive the press event as an argument.
  return (
    <Control filter={filter} chosen={chosen} onChange={change} onPressAll={() => action('all')()} />
  );
};
