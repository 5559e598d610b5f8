import {TimeDelay} from 'App/config/TimeDelay';
import {useLayoutEffect, useState} from 'react';

/**
 * Returns the seconds until a moment, or 0 once it has passed. Stays correct while the app is in
 * the background.
 */
export const useSecondsUntil = (end: number) => {
  const [left, setLeft] = useState(0);
  useLayoutEffect(() => {
    const timer = setInterval(() => count(), TimeDelay.delay1000);
    const count = () => {
      const next = Math.max(0, Math.ceil((end - Date.now()) / TimeDelay.delay1000));
      setLeft(next);
      if (!next) {
        clearInterval(timer);
      }
    };
    count();
    return () => clearInterval(timer);
  }, [end]);
  return left;
};

/** Counts down from `seconds` to 0 after `start` is called. */
export const useCountdown = (seconds: number) => {
  const [end, setEnd] = useState(0);
  const left = useSecondsUntil(end);
  const start = () => setEnd(Date.now() + seconds * TimeDelay.delay1000);
  return {left, start};
};
