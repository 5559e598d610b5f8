import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {catalogActions} from 'App/store/catalog';
import {hasFailedFor} from 'App/store/query';
import {selectUserID} from 'App/store/user';

/** The categories of which the buyer compares goods; guests have some, too. */
export const useComparisonLists = (isNeeded = true) => {
  const dispatch = useAppDispatch();
  const lists = useAppSelector(({catalog}) => catalog.comparisonLists);
  const queryKey = String(useAppSelector(selectUserID));
  const load = () => {
    dispatch(catalogActions.getComparisonListsRequest(queryKey));
  };
  useQueryLoader(lists, queryKey, load, isNeeded);
  const hasFailed = hasFailedFor(lists, queryKey);
  useRetryWhenOnline(lists.data && hasFailed ? load : undefined);
  return {lists: lists.data, hasFailed, load};
};
