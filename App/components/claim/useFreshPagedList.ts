import {usePagedList} from 'App/components/itemList/usePagedList';
import {useEffect, useEffectEvent} from 'react';

/**
 * Claims change without the buyer: they are answered, and goods arrive that can be claimed. Whoever opens their
 * page again sees what was known, until the latest has come.
 */
export const useFreshPagedList = <Entry>(...args: Parameters<typeof usePagedList<Entry>>) => {
  const list = usePagedList(...args);
  const renew = useEffectEvent(() => {
    // Else it is asked for already.
    if (list.isLoaded && !list.isStale && !list.isLoading) {
      list.refresh();
    }
  });
  useEffect(() => renew(), []);
  return list;
};
