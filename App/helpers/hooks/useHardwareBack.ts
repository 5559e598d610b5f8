import {backButton} from 'App/platform/backButton';
import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useEffectEvent} from 'react';

/**
 * Calls `goBack` when the user presses the back button of the system or the browser on the focused
 * screen. Without `goBack`, the button works as usual.
 */
export const useHardwareBack = (goBack?: () => void) => {
  const navigation = useContext(NavigationContext);
  const isNeeded = !!goBack;
  const press = useEffectEvent(() => goBack?.());
  useEffect(() => {
    if (!isNeeded) {
      return;
    }
    const isFocused = () => navigation?.isFocused() ?? true;
    // Check the focus again: if another screen has just opened, the press can come before the blur
    // event.
    const handlePress = () => {
      const isHandled = isFocused();
      if (isHandled) {
        press();
      }
      return isHandled;
    };
    let unsubscribe: (() => void) | undefined;
    const subscribe = () => {
      unsubscribe?.();
      unsubscribe = isFocused() ? backButton.subscribe(handlePress) : undefined;
    };
    subscribe();
    const subscriptions = [
      navigation?.addListener('focus', subscribe),
      navigation?.addListener('blur', subscribe),
      () => unsubscribe?.(),
    ];
    return () => {
      for (const remove of subscriptions) {
        remove?.();
      }
    };
  }, [isNeeded, navigation]);
};
