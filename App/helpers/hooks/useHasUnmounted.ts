import {useEffect, useRef} from 'react';

export const useHasUnmounted = () => {
  const isClosed = useRef(false);
  useEffect(() => {
    isClosed.current = false;
    return () => {
      isClosed.current = true;
    };
  }, []);
  return () => isClosed.current;
};
