import {useEffect, useEffectEvent, useRef} from 'react';

/**
 * Calls `onEmptied` when a list that had items is empty and its screen is focused. `count` is
 * undefined until the list is loaded.
 */
export const useOnEmptied = (
  count: number | undefined,
  isFocused: boolean,
  onEmptied: () => void,
) => {
  const hadItems = useRef(false);
  const handleEmptied = useEffectEvent(onEmptied);
  useEffect(() => {
    if (count) {
      hadItems.current = true;
    } else if (count === 0 && hadItems.current && isFocused) {
      handleEmptied();
    }
  }, [count, isFocused]);
};
