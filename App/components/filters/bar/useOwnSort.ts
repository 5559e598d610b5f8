import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {sortSelector, toOwnSortType} from 'App/store/catalog/sorts';
import {useEffect, useId} from 'react';

/** The order of one list alone: others of its kind, such as on a page over this one, have their own. */
export const useOwnSort = (kind: string) => {
  const dispatch = useAppDispatch();
  const sortType = toOwnSortType(kind, useId());
  const sort = useAppSelector(state => sortSelector(state, sortType));
  useEffect(
    () => () => {
      dispatch(catalogActions.setSort(undefined, sortType));
    },
    [dispatch, sortType],
  );
  return {sortType, sort};
};
