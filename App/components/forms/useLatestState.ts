import {useRef, useState} from 'react';

/**
 * Like `useState`, but also returns a function that reads the latest value in an event handler,
 * even before the next render.
 */
export const useLatestState = <Value>(initial: Value | (() => Value)) => {
  const [value, setValue] = useState(initial);
  const latest = useRef(value);
  const set = (next: Value) => {
    latest.current = next;
    setValue(() => next);
  };
  const getLatest = () => latest.current;
  return [value, set, getLatest] as const;
};
