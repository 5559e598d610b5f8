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
    let isShown = false;
    const show = () => {
      if (!isShown) {
        isShown = true;
        latestRun.current();
      }
    };
    const hide = () => {
      isShown = false;
    };
    if (navigation?.isFocused() ?? true) {
      show();
    }
    const subscriptions = [
      navigation?.addListener('focus', show),
      navigation?.addListener('blur', hide),
    ];
    return () => {
      for (const unsubscribe of subscriptions) {
        unsubscribe?.();
      }
    };
  }, [navigation]);
};
