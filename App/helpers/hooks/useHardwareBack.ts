import {backButton} from 'App/platform/backButton';
import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useEffectEvent} from 'react';

/**
 * Calls `goBack` when the user presses the system's back button on the focused screen. Without
 * `goBack`, the button works as usual.
 */
export const useHardwareBack = (goBack?: () => void) => {
  const navigation = useContext(NavigationContext);
  const isNeeded = !!goBack;
  const press = useEffectEvent(() => goBack?.());
  useEffect(() => {
    if (!isNeeded) {
      return;
    }
    const isInSight = () => navigation?.isFocused() ?? true;
    // Check the focus again: if another screen has just opened, the press can come before the blur
    // event.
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
