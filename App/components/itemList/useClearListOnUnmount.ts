import {useAppDispatch} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {categoryActions} from 'App/store/category';
import {stuffActions} from 'App/store/stuff';
import {useEffect} from 'react';

export const useClearListOnUnmount = (listId: string) => {
  const dispatch = useAppDispatch();
  useEffect(
    () => () => {
      dispatch(catalogActions.clearItemList(listId));
      dispatch(catalogActions.clearFilterPages(listId));
      dispatch(categoryActions.clearSubCategory(listId));
      dispatch(stuffActions.clearScreen(listId));
    },
    [dispatch, listId],
  );
};
