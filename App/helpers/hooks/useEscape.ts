import {escapeKey} from 'App/platform/escapeKey';
import {useEffect, useEffectEvent} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';

/** Closes a screen that covers all others by the keyboard's Escape, as it does sheets. */
export const useEscape = (close: () => void) => {
  const isFocused = useIsScreenFocused();
  const press = useEffectEvent(close);
  useEffect(() => (isFocused ? escapeKey.follow(() => press()) : undefined), [isFocused]);
};
