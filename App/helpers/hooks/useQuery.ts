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
   * Nothing loads while this is false. Pass false if a part of the query key is still unknown, or
   * if nobody needs the data.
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
