import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {hasFailedFor} from 'App/store/answer';
import {catalogActions} from 'App/store/catalog';
import {selectUserID} from 'App/store/user';

/** The categories of which the buyer compares goods; guests have some, too. */
export const useComparisonLists = (isNeeded = true) => {
  const dispatch = useAppDispatch();
  const lists = useAppSelector(({catalog}) => catalog.comparisonLists);
  const question = String(useAppSelector(selectUserID));
  const load = () => {
    dispatch(catalogActions.getComparisonListsRequest(question));
  };
  useInStep(lists, question, load, isNeeded);
  const hasFailed = hasFailedFor(lists, question);
  useRetryWhenOnline(lists.data && hasFailed ? load : undefined);
  return {lists: lists.data, hasFailed, load};
};
