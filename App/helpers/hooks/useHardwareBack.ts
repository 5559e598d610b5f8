import {useEffect, useEffectEvent} from 'react';
import {BackHandler} from 'react-native';
import {useIsScreenInSight} from './useIsScreenInSight';

/** What the system's back button does while the screen is in sight. Without a handler it does what it always does. */
export const useHardwareBack = (goBack?: () => void) => {
  const isInSight = useIsScreenInSight();
  const isNeeded = isInSight && !!goBack;
  const press = useEffectEvent(() => {
    goBack?.();
    return true;
  });
  useEffect(() => {
    if (isNeeded) {
      const subscription = BackHandler.addEventListener('hardwareBackPress', () => press());
      return () => subscription.remove();
    }
  }, [isNeeded]);
};
