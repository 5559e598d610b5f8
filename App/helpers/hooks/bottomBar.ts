import {useEffect, useSyncExternalStore} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';

type Bar = {height: number};

let bars: readonly Bar[] = [];
const listeners = new Set<() => void>();

const setBars = (next: typeof bars) => {
  bars = next;
  for (const tell of listeners) {
    tell();
  }
};
const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
const getHeight = () => bars.reduce((sum, {height}) => sum + height, 0);

/** Tells how high a bar at the screen's lower edge is, without the system's own strip: messages rest above it. */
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

/** What the bars in sight take up together. */
export const useBottomBarsHeight = () => useSyncExternalStore(subscribe, getHeight, getHeight);
