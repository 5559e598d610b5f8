import {backButton} from 'App/platform/backButton';
import {useEffect, useEffectEvent} from 'react';
import {useIsScreenInSight} from './useIsScreenInSight';

/** What the system's way back does while the screen is in sight. Without a handler it does what it always does. */
export const useHardwareBack = (goBack?: () => void) => {
  const isInSight = useIsScreenInSight();
  const isNeeded = isInSight && !!goBack;
  const press = useEffectEvent(() => goBack?.());
  useEffect(() => (isNeeded ? backButton.follow(() => press()) : undefined), [isNeeded]);
};
