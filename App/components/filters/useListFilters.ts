import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {
  selectDraftFilters,
  selectFiltersQuery,
  selectOrderedFilters,
} from 'App/store/catalog/filters';
import {selectFiltersQueryKey} from 'App/store/catalog/filtersQueryKey';
import {selectPagedItems} from 'App/store/catalog/itemLists';

/**
 * Loads the filters of a list, and reloads them when the list's request or the selected filters
 * change. The old filters stay until the new ones arrive, even if the request fails.
 */
export const useListFilters = (listId: string) => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const filters = useAppSelector(state => selectOrderedFilters(state, listId));
  const source = useAppSelector(state => selectPagedItems(state, listId).source);
  const selectedFilters = useAppSelector(state => selectDraftFilters(state, listId));
  const queryKey = useAppSelector(state => selectFiltersQueryKey(state, listId));

  const load = () => {
    // A list renders its sticky header twice, so this hook runs twice. Send only one request.
    if (selectFiltersQuery(getState(), listId).pendingKey !== queryKey) {
      dispatch(
        catalogActions.filtersRequest({...source, itemListID: listId, selectedFilters, queryKey}),
      );
    }
  };
  const {hasFailed} = useQuery(
    useAppSelector(state => selectFiltersQuery(state, listId)),
    queryKey,
    load,
    !!source,
  );
  useRetryWhenOnline(hasFailed ? load : undefined);
  return filters;
};
