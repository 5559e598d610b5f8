import {useEffect, useRef} from 'react';
import {AppState} from 'react-native';

/**
 * Runs each time the app is in front again: what was done meanwhile, at a bank for example, only the
 * server knows.
 */
export const useOnForeground = (run: () => void) => {
  const latestRun = useRef(run);
  useEffect(() => {
    latestRun.current = run;
  });
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active') {
        latestRun.current();
      }
    });
    return () => subscription.remove();
  }, []);
};
