import {useEffect, useRef} from 'react';

export const useOnUnmount = (callback: () => void) => {
  // Use a ref, because `useEffectEvent` calls an old function in components wrapped in `memo`.
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  });
  useEffect(() => () => latest.current(), []);
};
