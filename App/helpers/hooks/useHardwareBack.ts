import {backButton} from 'App/platform/backButton';
import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useEffectEvent} from 'react';

/** What the system's way back does while the screen is in sight. Without a handler it does what it always does. */
export const useHardwareBack = (goBack?: () => void) => {
  const navigation = useContext(NavigationContext);
  const isNeeded = !!goBack;
  const press = useEffectEvent(() => goBack?.());
  useEffect(() => {
    if (!isNeeded) {
      return;
    }
    const isInSight = () => navigation?.isFocused() ?? true;
    // A page that has just been covered learns of it late: a press may come first.
    const take = () => {
      const isMeant = isInSight();
      if (isMeant) {
        press();
      }
      return isMeant;
    };
    let stop: (() => void) | undefined;
    const follow = () => {
      stop?.();
      stop = isInSight() ? backButton.follow(take) : undefined;
    };
    follow();
    const stops = [
      navigation?.addListener('focus', follow),
      navigation?.addListener('blur', follow),
      () => stop?.(),
    ];
    return () => {
      for (const end of stops) {
        end?.();
      }
    };
  }, [isNeeded, navigation]);
};
