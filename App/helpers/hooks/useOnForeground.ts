import {useEffect, useRef} from 'react';
import {AppState} from 'react-native';

/**
 * Runs each time the app returns to the foreground. Use this to reload data that the user may have
 * changed elsewhere in the meantime, for example at a bank.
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
