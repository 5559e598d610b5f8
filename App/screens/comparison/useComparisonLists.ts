import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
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
  useRetryWhenOnline(lists.data && lists.hasFailed ? load : undefined);
  return {...lists, load};
};
