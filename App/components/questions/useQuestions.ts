import {usePages} from 'App/components/itemList/usePages';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectQuestions} from 'App/store/catalog/questions';
import {selectSort, sortSelector} from 'App/store/catalog/sorts';
import {selectUserID} from 'App/store/user';
import {useEffect} from 'react';

const sortType = Constants.sortType.productCardItemQuestions;

/** What was asked about an item, or without one all that the user has asked. */
export const useQuestions = (listId: string, itemId?: number) => {
  const dispatch = useAppDispatch();
  const pages = useAppSelector(state => selectQuestions(state, listId));
  const sort = useAppSelector(state => sortSelector(state, sortType));
  const chosenSort = useAppSelector(state => selectSort(state, sortType)?.selected);
  const edition = useAppSelector(({catalog}) => catalog.questionsEdition);
  const userId = useAppSelector(selectUserID);

  // The next list begins in the default order.
  useEffect(
    () => () => {
      dispatch(catalogActions.clearQuestions(listId));
      dispatch(catalogActions.setSort(undefined, sortType));
    },
    [dispatch, listId],
  );

  const question = JSON.stringify([itemId, chosenSort, edition, userId]);
  const list = usePages(pages, {
    question,
    load: page => {
      dispatch(catalogActions.itemQuestionRequest({listId, itemId, sort, page, question}));
    },
  });
  return {...list, totalCount: pages.meta?.totalCount};
};
