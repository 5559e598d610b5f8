import {useEffect, useEffectEvent, useRef} from 'react';
import {useIsScreenInSight} from './useIsScreenInSight';

/** Runs at the start and after each change of the reason, but only once the screen is in sight. */
export const useWhenInSight = (run: () => void, reason: string | number | boolean) => {
  const isInSight = useIsScreenInSight();
  const isDue = useRef(true);
  const runNow = useEffectEvent(run);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the reason is what it is about
  useEffect(() => {
    isDue.current = true;
  }, [reason]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: as above
  useEffect(() => {
    if (isInSight && isDue.current) {
      isDue.current = false;
      runNow();
    }
  }, [isInSight, reason]);
};
