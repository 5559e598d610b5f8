import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {sortSelector, toOwnSortType} from 'App/store/catalog/sorts';
import {useEffect, useId} from 'react';

/** Sort order of one list. Other open lists of the same kind keep their own order. */
export const useOwnSort = (kind: string) => {
  const dispatch = useAppDispatch();
  const sortType = toOwnSortType(kind, useId());
  const sort = useAppSelector(state => sortSelector(state, sortType));
  useEffect(
    () => () => {
      // The list has closed, so remove its sort order from the store.
      dispatch(catalogActions.setSort(undefined, sortType));
    },
    [dispatch, sortType],
  );
  return {sortType, sort};
};
