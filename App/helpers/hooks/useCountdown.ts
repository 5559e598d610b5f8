import {TimeDelay} from 'App/config/TimeDelay';
import {useEffect, useState} from 'react';

/** Counts whole seconds down to zero, also while the app is away. It begins with `start`. */
export const useCountdown = (seconds: number) => {
  const [end, setEnd] = useState(0);
  const [left, setLeft] = useState(0);

  useEffect(() => {
    if (!end) {
      return;
    }
    const timer = setInterval(() => {
      const next = Math.max(0, Math.ceil((end - Date.now()) / TimeDelay.delay1000));
      setLeft(next);
      if (!next) {
        clearInterval(timer);
      }
    }, TimeDelay.delay1000);
    return () => clearInterval(timer);
  }, [end]);

  const start = () => {
    setEnd(Date.now() + seconds * TimeDelay.delay1000);
    setLeft(seconds);
  };
  return {left, start};
};
