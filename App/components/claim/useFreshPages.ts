import {usePages} from 'App/components/itemList/usePages';
import {useEffect, useEffectEvent} from 'react';

/**
 * Claims change without the buyer: they are answered, and goods arrive that can be claimed. Whoever opens their
 * page again sees what was known, until the latest has come.
 */
export const useFreshPages = <Entry>(...args: Parameters<typeof usePages<Entry>>) => {
  const list = usePages(...args);
  const renew = useEffectEvent(() => {
    // Else it is asked for already.
    if (list.isAnswered && !list.isOutdated && !list.isLoading) {
      list.refresh();
    }
  });
  useEffect(() => renew(), []);
  return list;
};
