import {useEffect, useRef} from 'react';

/** Returns a function that says whether the component has been unmounted. */
export const useHasClosed = () => {
  const isClosed = useRef(false);
  useEffect(() => {
    isClosed.current = false;
    return () => {
      isClosed.current = true;
    };
  }, []);
  return () => isClosed.current;
};
