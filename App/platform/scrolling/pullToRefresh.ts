import {useEffect, useRef} from 'react';

const listeners = new Set<() => void>();

/** Runs the callbacks of `useOnPullToRefresh`. Each `RefreshControl` calls this. */
export const notifyPullToRefresh = () => {
  for (const listener of listeners) {
    listener();
  }
};

/**
 * Runs the callback each time the user pulls a page down. In browsers, also when they turn the
 * mouse wheel up at the top of a page.
 */
export const useOnPullToRefresh = (run: () => void) => {
  const latestRun = useRef(run);
  useEffect(() => {
    latestRun.current = run;
  });
  useEffect(() => {
    const listener = () => latestRun.current();
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  }, []);
};
