import {useEffect, useEffectEvent} from 'react';

type TimerProps = {
  /** In milliseconds. A new value restarts the timer. */
  delay: number;
  onEnd: () => void;
};

export const Timer = ({delay, onEnd}: TimerProps) => {
  const end = useEffectEvent(onEnd);
  useEffect(() => {
    const timer = setTimeout(() => end(), delay);
    return () => clearTimeout(timer);
  }, [delay]);
  return null;
};
