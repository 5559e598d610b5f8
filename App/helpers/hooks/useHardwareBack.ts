import {backButton} from 'App/platform/backButton';
import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useEffectEvent} from 'react';

/**
 * Calls `goBack` when the user presses the back button of the system or the browser on the focused
 * screen. Without `goBack`, the button works as usual.
 */
export const useHardwareBack = (goBack?: () => void) => {
  const navigation = useContext(NavigationContext);
  const hasHandler = !!goBack;
  const callGoBack = useEffectEvent(() => goBack?.());
  useEffect(() => {
    if (!hasHandler) {
      return;
    }
    const isFocused = () => navigation?.isFocused() ?? true;
    /** Returns whether the press is handled. Otherwise, the button works as usual. */
    const handlePress = () => {
      // Check the focus again: if another screen has just opened, the press can come before the
      // blur event.
      if (!isFocused()) {
        return false;
      }
      callGoBack();
      return true;
    };

    let unsubscribe: (() => void) | undefined;
    const updateSubscription = () => {
      unsubscribe?.();
      unsubscribe = isFocused() ? backButton.subscribe(handlePress) : undefined;
    };
    updateSubscription();
    const removeFocusListener = navigation?.addListener('focus', updateSubscription);
    const removeBlurListener = navigation?.addListener('blur', updateSubscription);
    return () => {
      removeFocusListener?.();
      removeBlurListener?.();
      unsubscribe?.();
    };
  }, [hasHandler, navigation]);
};
