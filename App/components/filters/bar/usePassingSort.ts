import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {sortSelector} from 'App/store/catalog/sorts';
import {useEffect} from 'react';

/** The order of a list that the next one of its kind doesn't take over. */
export const usePassingSort = (sortType: string): string => {
  const dispatch = useAppDispatch();
  useEffect(
    () => () => {
      dispatch(catalogActions.setSort(undefined, sortType));
    },
    [dispatch, sortType],
  );
  return useAppSelector(state => sortSelector(state, sortType));
};
