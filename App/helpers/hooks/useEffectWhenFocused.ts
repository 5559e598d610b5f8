import {useEffect, useRef} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';

/**
 * Calls `run` on mount and when one of the `reasons` changes. If the screen isn't focused, waits
 * until it is.
 */
export const useEffectWhenFocused = (run: () => void, ...reasons: unknown[]) => {
  const isFocused = useIsScreenFocused();
  const isDue = useRef(true);
  // Use a ref: in a component wrapped in `memo`, `useEffectEvent` of React 19.2 always calls the
  // function of the first render.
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
