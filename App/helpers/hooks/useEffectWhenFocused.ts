import {useEffect, useRef} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';

/** Runs at the start and after each change of a reason, but only once the screen is in sight. */
export const useEffectWhenFocused = (run: () => void, ...reasons: unknown[]) => {
  const isFocused = useIsScreenFocused();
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
    if (isFocused && isDue.current) {
      isDue.current = false;
      latestRun.current();
    }
  }, [isFocused, ...reasons]);
};
