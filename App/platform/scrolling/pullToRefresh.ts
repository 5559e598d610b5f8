import {useEffect, useRef} from 'react';

const listeners = new Set<() => void>();

/** Called by whatever is pulled. */
export const notifyPullToRefresh = () => {
  for (const hear of listeners) {
    hear();
  }
};

/** Runs each time the buyer has pulled the page down. */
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
