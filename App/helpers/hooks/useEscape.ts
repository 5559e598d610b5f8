import {escapeKey} from 'App/platform/escapeKey';
import {useEffect, useEffectEvent} from 'react';
import {useIsScreenInSight} from './useIsScreenInSight';

/** Closes a screen that covers all others by the keyboard's Escape, as it does sheets. */
export const useEscape = (close: () => void) => {
  const isInSight = useIsScreenInSight();
  const press = useEffectEvent(close);
  useEffect(() => (isInSight ? escapeKey.follow(() => press()) : undefined), [isInSight]);
};
