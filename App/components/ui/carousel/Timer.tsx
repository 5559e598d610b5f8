import {useEffect, useEffectEvent} from 'react';

type TimerProps = {
  /** In milliseconds; another one starts anew. */
  delay: number;
  onEnd: () => void;
};

/** Runs out once, while it is drawn. */
export const Timer = ({delay, onEnd}: TimerProps) => {
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    const timer = setTimeout(() => end(), delay);
    return () => clearTimeout(timer);
  }, [delay]);
  return null;
};
