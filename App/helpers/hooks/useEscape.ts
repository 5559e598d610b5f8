import {escapeKey} from 'App/platform/escapeKey';
import {useEffect, useEffectEvent} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';

/** Lets the user close a full-screen overlay with the Escape key, like a sheet. */
export const useEscape = (close: () => void) => {
  const isFocused = useIsScreenFocused();
  const press = useEffectEvent(close);
  useEffect(() => (isFocused ? escapeKey.subscribe(() => press()) : undefined), [isFocused]);
};
