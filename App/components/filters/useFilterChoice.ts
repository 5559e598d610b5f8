import {FirebaseCrashlytics} from 'App/analytics/FirebaseCrashlytics';
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {FilterSelection} from 'App/api/records/itemList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {
  selectAppliedFilters,
  selectDraftFilters,
  selectFiltersQuery,
} from 'App/store/catalog/filters';
import {selectFiltersQueryKey} from 'App/store/catalog/filtersQueryKey';
import {selectPagedItems} from 'App/store/catalog/itemLists';
import {readQuery} from 'App/store/query';
import {stuffActions} from 'App/store/stuff';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useEffect} from 'react';

/**
 * Draft of a list's filters, for a sheet. Each change updates the count of matching items. The list
 * itself changes when the draft is applied. If the sheet closes before, the draft is discarded.
 */
export const useFilterChoice = (listId: string) => {
  const dispatch = useAppDispatch();
  const selection = useAppSelector(state => selectDraftFilters(state, listId));
  const applied = useAppSelector(state => selectAppliedFilters(state, listId));
  const {isLoading, hasFailed} = readQuery(
    useAppSelector(state => selectFiltersQuery(state, listId)),
    useAppSelector(state => selectFiltersQueryKey(state, listId)),
  );
  const searchQuery = useAppSelector(state => selectPagedItems(state, listId).source?.q);

  useEffect(
    () => () => {
      FirebaseCrashlytics.logPress('filter names close modal');
      // Discard the draft.
      dispatch(catalogActions.setOriginalFilters(listId));
    },
    [dispatch, listId],
  );

  return {
    selection,
    isChanged: !isEqual(selection, applied),
    isBusy: isLoading,
    hasFailed,
    retry: () => dispatch(catalogActions.retryFilters(listId)),
    /** Merges filters into the draft. Filters without a value are removed from it. */
    change: (selectedFilters: FilterSelection) =>
      dispatch(catalogActions.setFilter({selectedFilters, itemListID: listId})),
    /** Replaces the whole draft. */
    replace: (selectedFilters: FilterSelection) =>
      dispatch(
        catalogActions.setFilter({selectedFilters, itemListID: listId, rewriteFilter: true}),
      ),
    apply: (choice: FilterSelection = selection) => {
      dispatch(catalogActions.applyFilters(choice, listId));
      dispatch(stuffActions.hideSwipeModal());
      FirebaseCrashlytics.logPress('apply filters');
      // Add the filters to the referer of further analytics events. A search keeps its referer.
      if (!searchQuery) {
        IvuAnalytics.setFilteredReferer(getInstance()?.getCurrentRoute(), choice);
      }
    },
  };
};
