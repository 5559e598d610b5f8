import {NavigationContext} from '@react-navigation/native';
import {createContext, startTransition, useContext, useEffect, useState} from 'react';

/**
 * False inside content that its screen hides, such as a form that waits until its author has signed
 * in again.
 */
export const IsVisibleContext = createContext(true);

/**
 * Whether the surrounding screen is focused and its content isn't hidden. True outside screens.
 */
export const useIsScreenFocused = () => {
  const isVisible = useContext(IsVisibleContext);
  const navigation = useContext(NavigationContext);
  const [isFocused, setIsFocused] = useState(() => navigation?.isFocused() ?? true);
  useEffect(() => {
    if (!navigation) {
      return;
    }
    // Use a transition, so that a newly opened screen renders before the screens that it covers.
    const updateFocus = () => startTransition(() => setIsFocused(navigation.isFocused()));
    // Update the state now, because the focus may have changed since the render.
    updateFocus();
    const subscriptions = [
      navigation.addListener('focus', updateFocus),
      navigation.addListener('blur', updateFocus),
    ];
    return () => {
      for (const unsubscribe of subscriptions) {
        unsubscribe();
      }
    };
  }, [navigation]);
  return isVisible && isFocused;
};
