import {useEffect, useRef} from 'react';
import {useIsScreenInSight} from './useIsScreenInSight';

/** Runs at the start and after each change of a reason, but only once the screen is in sight. */
export const useWhenInSight = (run: () => void, ...reasons: unknown[]) => {
  const isInSight = useIsScreenInSight();
  const isDue = useRef(true);
  // In a component made by `memo`, React 19.2 never gives `useEffectEvent` a later function than the first.
  const latestRun = useRef(run);
  useEffect(() => {
    latestRun.current = run;
  });
  useEffect(() => {
    isDue.current = true;
  }, [...reasons]);
  useEffect(() => {
    if (isInSight && isDue.current) {
      isDue.current = false;
      latestRun.current();
    }
  }, [isInSight, ...reasons]);
};
