import {useEffect, useRef} from 'react';

const listeners = new Set<() => void>();

/** Runs the callbacks of `useOnPullToRefresh`. Each `RefreshControl` calls this. */
export const notifyPullToRefresh = () => {
  for (const hear of listeners) {
    hear();
  }
};

/** Runs the callback each time the user pulls a page down. */
export const useOnPullToRefresh = (run: () => void) => {
  const latestRun = useRef(run);
  useEffect(() => {
    latestRun.current = run;
  });
  useEffect(() => {
    const hear = () => latestRun.current();
    listeners.add(hear);
    return () => {
      listeners.delete(hear);
    };
  }, []);
};
