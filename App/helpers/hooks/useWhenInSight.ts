import {useEffect, useRef} from 'react';
import {useIsScreenInSight} from './useIsScreenInSight';

/** Runs at the start and after each change of the reason, but only once the screen is in sight. */
export const useWhenInSight = (run: () => void, reason: string | number | boolean) => {
  const isInSight = useIsScreenInSight();
  const isDue = useRef(true);
  // In a component made by `memo`, React 19.2 never gives `useEffectEvent` a later function than the first.
  const latestRun = useRef(run);
  useEffect(() => {
    latestRun.current = run;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the reason is what it is about
  useEffect(() => {
    isDue.current = true;
  }, [reason]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: as above
  useEffect(() => {
    if (isInSight && isDue.current) {
      isDue.current = false;
      latestRun.current();
    }
  }, [isInSight, reason]);
};
