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
import {selectHaveFiltersFailed} from 'App/store/catalog/filtersQueryKey';
import {selectPagedItems} from 'App/store/catalog/itemLists';
import {stuffActions} from 'App/store/stuff';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useEffect} from 'react';

/**
 * What is being chosen of a list's filters in a sheet. The goods are counted with each change; the list
 * follows when the choice is applied. A sheet that closes otherwise leaves everything as it was.
 */
export const useFilterChoice = (listId: string) => {
  const dispatch = useAppDispatch();
  const selection = useAppSelector(state => selectDraftFilters(state, listId));
  const applied = useAppSelector(state => selectAppliedFilters(state, listId));
  const result = useAppSelector(state => selectFiltersQuery(state, listId));
  const hasFailed = useAppSelector(state => selectHaveFiltersFailed(state, listId));
  const query = useAppSelector(state => selectPagedItems(state, listId).source?.q);

  useEffect(
    () => () => {
      FirebaseCrashlytics.logPress('filter names close modal');
      dispatch(catalogActions.setOriginalFilters(listId));
    },
    [dispatch, listId],
  );

  return {
    selection,
    isChanged: !isEqual(selection, applied),
    isBusy: result.pendingKey !== undefined,
    hasFailed,
    retry: () => dispatch(catalogActions.retryFilters(listId)),
    /** Lays filters over the choice; those without a value leave it. */
    change: (selectedFilters: FilterSelection) =>
      dispatch(catalogActions.setFilter({selectedFilters, itemListID: listId})),
    replace: (selectedFilters: FilterSelection) =>
      dispatch(
        catalogActions.setFilter({selectedFilters, itemListID: listId, rewriteFilter: true}),
      ),
    apply: (choice: FilterSelection = selection) => {
      dispatch(catalogActions.applyFilters(choice, listId));
      dispatch(stuffActions.hideSwipeModal());
      FirebaseCrashlytics.logPress('apply filters');
      if (!query) {
        IvuAnalytics.setFilteredReferer(getInstance()?.getCurrentRoute(), choice);
      }
    },
  };
};
