import {NavigationContext} from '@react-navigation/native';
import {useCallback, useContext, useSyncExternalStore} from 'react';

/** Whether the screen around is in sight. What stands outside all screens always is. */
export const useIsScreenInSight = () => {
  const navigation = useContext(NavigationContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const subscriptions = [
        navigation?.addListener('focus', onChange),
        navigation?.addListener('blur', onChange),
      ];
      return () => {
        for (const unsubscribe of subscriptions) {
          unsubscribe?.();
        }
      };
    },
    [navigation],
  );
  const isFocused = () => navigation?.isFocused() ?? true;
  return useSyncExternalStore(subscribe, isFocused, isFocused);
};
