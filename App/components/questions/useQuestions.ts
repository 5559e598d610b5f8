import {useOwnSort} from 'App/components/filters/bar/useOwnSort';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectQuestions} from 'App/store/catalog/questions';
import {toQueryKey} from 'App/store/pagedList';
import {selectUserID} from 'App/store/user';
import {useEffect} from 'react';

/** Loads the questions about an item, or all questions of the user if `itemId` is undefined. */
export const useQuestions = (listId: string, itemId?: number) => {
  const dispatch = useAppDispatch();
  const {sortType, sort} = useOwnSort(Constants.sortType.productCardItemQuestions);
  const userId = useAppSelector(selectUserID);
  const pages = useAppSelector(state => selectQuestions(state, listId));
  useEffect(
    () => () => {
      dispatch(catalogActions.clearQuestions(listId));
    },
    [dispatch, listId],
  );

  const queryKey = toQueryKey({itemId, sort: sort || undefined, userId});
  const load = (page: number) => {
    dispatch(catalogActions.itemQuestionRequest({listId, itemId, sort, page, queryKey}));
  };
  return {...usePagedList(pages, {queryKey, load}), sortType, count: pages.meta?.totalCount};
};
