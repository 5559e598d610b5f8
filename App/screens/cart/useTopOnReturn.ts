import {useAppStore} from 'App/helpers/hooks/store';
import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useEffectEvent} from 'react';

/**
 * Whoever has put more into his cart in another tab opens it at its top: the list would go on where he left it, below what is
 * new. Whoever comes back from a page that he has opened in the cart finds his place.
 */
export const useTopOnReturn = (comeUp: () => void) => {
  const {getState} = useAppStore();
  const navigation = useContext(NavigationContext);
  const lead = useEffectEvent(comeUp);
  useEffect(() => {
    const tab = navigation?.getParent();
    const getIds = () => getState().cart.itemList.map(({id}) => id);
    /** What was there when he went to another tab. */
    let left: number[] | undefined;
    const stops = [
      tab?.addListener('blur', () => {
        // Pages without the tabs lie over all of them.
        left = tab.getParent()?.isFocused() ? getIds() : undefined;
      }),
      tab?.addListener('focus', () => {
        // Those of a repeated order are still on their way.
        const hasMore = getState().cart.isListAwaited || getIds().some(id => !left?.includes(id));
        if (left && hasMore && navigation?.isFocused()) {
          lead();
        }
      }),
    ];
    return () => {
      for (const stop of stops) {
        stop?.();
      }
    };
  }, [getState, navigation]);
};
