import {escapeKey} from 'App/platform/escapeKey';
import {useEffect, useEffectEvent} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';

/** Calls `close` when the user presses the Escape key while the screen is focused. */
export const useEscape = (close: () => void) => {
  const isFocused = useIsScreenFocused();
  const press = useEffectEvent(close);
  useEffect(() => (isFocused ? escapeKey.subscribe(() => press()) : undefined), [isFocused]);
};
