import {NavigationContext} from '@react-navigation/native';
import {createContext, startTransition, useContext, useEffect, useState} from 'react';

/** False around what its screen hides, such as a form that waits for its author. */
export const IsVisibleContext = createContext(true);

/**
 * Whether the screen around is in sight. What stands outside all screens always is. The screen that comes
 * into sight is drawn first; then those that it covers learn of it.
 */
export const useIsScreenFocused = () => {
  const isShown = useContext(IsVisibleContext);
  const navigation = useContext(NavigationContext);
  const [isInSight, setIsInSight] = useState(() => navigation?.isFocused() ?? true);
  useEffect(() => {
    if (!navigation) {
      return;
    }
    const learn = () => startTransition(() => setIsInSight(navigation.isFocused()));
    // It may have changed since it was drawn.
    learn();
    const subscriptions = [
      navigation.addListener('focus', learn),
      navigation.addListener('blur', learn),
    ];
    return () => {
      for (const unsubscribe of subscriptions) {
        unsubscribe();
      }
    };
  }, [navigation]);
  return isShown && isInSight;
};
