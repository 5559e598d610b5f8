import {usePagedList} from 'App/components/itemList/usePagedList';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getSelectedCityId} from 'App/store/location';
import {toQueryKey} from 'App/store/pagedList';
import {trademarkActions} from 'App/store/trademarks';
import {useEffect} from 'react';

/**
 * Loads the trademarks that match a name. If `name` is undefined, loads all except the
 * marketplace's own. If `name` is empty, loads nothing.
 */
export const useTrademarkList = (name?: string) => {
  const dispatch = useAppDispatch();
  const isSearch = name !== undefined;
  const listName = isSearch ? 'found' : 'others';
  const pages = useAppSelector(({trademarks}) => trademarks[listName]);
  useEffect(
    () => () => void dispatch(trademarkActions.clearTrademarks(listName)),
    [dispatch, listName],
  );
  const cityId = useAppSelector(getSelectedCityId);
  const queryKey = toQueryKey({name, cityId});
  return usePagedList(pages, {
    queryKey,
    isReady: name !== '',
    load: page => {
      // `isExclusive` marks the marketplace's own trademarks. A search finds both kinds.
      const isExclusive = isSearch ? undefined : false;
      dispatch(trademarkActions.trademarksRequest({page, name, isExclusive, queryKey}));
    },
  });
};
