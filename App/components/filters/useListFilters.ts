import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {
  selectDraftFilters,
  selectFiltersQuery,
  selectOrderedFilters,
} from 'App/store/catalog/filters';
import {selectFiltersQueryKey, selectHaveFiltersFailed} from 'App/store/catalog/filtersQueryKey';
import {selectPagedItems} from 'App/store/catalog/itemLists';

/**
 * The filters of a list, in step with what the list was asked for and with what is being chosen. Those on
 * screen stay until the answer comes, and when it fails.
 */
export const useListFilters = (listId: string) => {
  const dispatch = useAppDispatch();
  const {getState} = useAppStore();
  const filters = useAppSelector(state => selectOrderedFilters(state, listId));
  const source = useAppSelector(state => selectPagedItems(state, listId).source);
  const selectedFilters = useAppSelector(state => selectDraftFilters(state, listId));
  const queryKey = useAppSelector(state => selectFiltersQueryKey(state, listId));
  const query = useAppSelector(state => selectFiltersQuery(state, listId));
  const hasFailed = useAppSelector(state => selectHaveFiltersFailed(state, listId));

  const load = () => {
    // A list draws what stays at its top twice.
    if (selectFiltersQuery(getState(), listId).pendingKey !== queryKey) {
      dispatch(
        catalogActions.filtersRequest({...source, itemListID: listId, selectedFilters, queryKey}),
      );
    }
  };
  useQueryLoader(query, queryKey, load, !!source);
  useRetryWhenOnline(hasFailed ? load : undefined);
  return filters;
};
