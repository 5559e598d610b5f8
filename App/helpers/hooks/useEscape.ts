import {escapeKey} from 'App/platform/escapeKey';
import {useEffect, useEffectEvent} from 'react';
import {useIsScreenFocused} from './useIsScreenFocused';

export const useEscape = (close: () => void) => {
  const isFocused = useIsScreenFocused();
  const press = useEffectEvent(close);
  useEffect(() => (isFocused ? escapeKey.subscribe(() => press()) : undefined), [isFocused]);
};
