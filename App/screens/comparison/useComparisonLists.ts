import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {selectUserID} from 'App/store/user';

/** Loads the categories of the items that the user compares. */
export const useComparisonLists = (isNeeded = true) => {
  const dispatch = useAppDispatch();
  // Guests have no id, but can compare items, too.
  const queryKey = String(useAppSelector(selectUserID));
  const load = () => {
    dispatch(catalogActions.getComparisonListsRequest(queryKey));
  };
  const {data: lists, hasFailed} = useQuery(
    useAppSelector(({catalog}) => catalog.comparisonLists),
    queryKey,
    load,
    isNeeded,
  );
  // Retry here only if older lists are visible. Otherwise, `ComparisonListScreen` shows a
  // `RetryButton`, which retries automatically.
  useRetryWhenOnline(lists && hasFailed ? load : undefined);
  return {lists, hasFailed, load};
};
