import {STALE} from 'App/store/pagedList';
import type {QueryStatus} from 'App/store/query';
import {useEffect, useEffectEvent} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';

/**
 * Asks a question that nobody has asked yet, as soon as the screen is in sight. One that failed isn't asked
 * again by itself: that is up to a retry.
 */
export const useQueryLoader = (
  {pendingKey, loadedKey}: QueryStatus,
  queryKey: string,
  ask: () => void,
  /** False while something that belongs to the question is still unknown. */
  isReady = true,
) => {
  const isFocused = useIsScreenFocused();
  const keepInStep = useEffectEvent(() => {
    if ((pendingKey ?? loadedKey) !== queryKey) {
      ask();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question is the reason, or that the answer is no longer true
  useEffect(() => {
    if (isFocused && isReady) {
      keepInStep();
    }
  }, [isFocused, isReady, queryKey, loadedKey === STALE]);
};
