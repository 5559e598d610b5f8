import {useEffect, useRef} from 'react';

/** The value of the drawing before; undefined at first. */
export const usePrevious = <Value>(value: Value): Value | undefined => {
  const previous = useRef<Value>(undefined);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
};
