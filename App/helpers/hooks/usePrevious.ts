import {useEffect, useRef} from 'react';

/** Returns the value of the previous render. Undefined in the first render. */
export const usePrevious = <Value>(value: Value): Value | undefined => {
  const previous = useRef<Value>(undefined);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
};
