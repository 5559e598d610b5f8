import {useEffect, useSyncExternalStore} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';

type Bar = {height: number};

let bars: readonly Bar[] = [];
const listeners = new Set<() => void>();

const setBars = (next: typeof bars) => {
  bars = next;
  for (const notify of listeners) {
    notify();
  }
};
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
const getHeight = () => bars.reduce((sum, {height}) => sum + height, 0);

/**
 * Reports the height of a bar at the bottom of the screen, so that messages appear above it. The
 * height doesn't include the safe area.
 */
export const useBottomBar = (height: number) => {
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (isFocused) {
      const bar = {height};
      setBars([...bars, bar]);
      return () => setBars(bars.filter(other => other !== bar));
    }
  }, [height, isFocused]);
};

export const useBottomBarsHeight = () => useSyncExternalStore(subscribe, getHeight, getHeight);
