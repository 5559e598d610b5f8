import {STALE} from 'App/store/pagedList';
import {type Query, readQuery} from 'App/store/query';
import {useEffect, useEffectEvent} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';

/**
 * Loads data for the focused screen, and reloads it when the query key changes or the data becomes
 * stale. Doesn't repeat a failed request while the screen stays focused, so offer a retry button
 * that calls `load`.
 */
export const useQuery = <Data>(
  query: Query<Data>,
  queryKey: string,
  load: () => void,
  /**
   * Pass false while a part of the query key is unknown or nobody needs the data. Nothing loads
   * until then.
   */
  isReady = true,
) => {
  const isFocused = useIsScreenFocused();
  const {pendingKey, loadedKey} = query;
  const loadIfNeeded = useEffectEvent(() => {
    if ((pendingKey ?? loadedKey) !== queryKey) {
      load();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload for another query key and for stale data
  useEffect(() => {
    if (isFocused && isReady) {
      loadIfNeeded();
    }
  }, [isFocused, isReady, queryKey, loadedKey === STALE]);
  return {...readQuery(query, queryKey), load};
};
