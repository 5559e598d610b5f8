import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useRef} from 'react';

/** Runs each time the screen becomes focused, even if it was covered only briefly. */
export const useOnScreenFocus = (run: () => void) => {
  const navigation = useContext(NavigationContext);
  const latestRun = useRef(run);
  useEffect(() => {
    latestRun.current = run;
  });
  useEffect(() => {
    let isFocused = false;
    const handleFocus = () => {
      // Don't run twice: if the screen is already focused on mount, the focus event can still
      // follow.
      if (!isFocused) {
        isFocused = true;
        latestRun.current();
      }
    };
    const handleBlur = () => {
      isFocused = false;
    };
    if (navigation?.isFocused() ?? true) {
      handleFocus();
    }
    const subscriptions = [
      navigation?.addListener('focus', handleFocus),
      navigation?.addListener('blur', handleBlur),
    ];
    return () => {
      for (const unsubscribe of subscriptions) {
        unsubscribe?.();
      }
    };
  }, [navigation]);
};
