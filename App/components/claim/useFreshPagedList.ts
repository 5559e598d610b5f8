import {usePagedList} from 'App/components/itemList/usePagedList';
import {useEffect, useEffectEvent} from 'react';

/**
 * Paged list that also reloads when its screen opens, because claims change on the server. The old
 * entries stay visible until the new ones arrive.
 */
export const useFreshPagedList = <Entry>(...args: Parameters<typeof usePagedList<Entry>>) => {
  const list = usePagedList(...args);
  const refreshLoaded = useEffectEvent(() => {
    // Don't refresh a missing or stale list, because `usePagedList` is already loading it.
    if (list.isLoaded && !list.isStale && !list.isLoading) {
      list.refresh();
    }
  });
  useEffect(() => refreshLoaded(), []);
  return list;
};
