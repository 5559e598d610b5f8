import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import type {RootState} from 'App/store/rootReducer';
import {NavigationContext, useIsFocused} from '@react-navigation/native';
import {useContext, useEffect, useEffectEvent, useRef} from 'react';

const selectCount = ({cart}: RootState) => cart.meta?.totalCount ?? 0;

/**
 * Whoever has put more into his cart in another tab opens it at its top: the list would go on where he left it, below what is
 * new. Whoever comes back from a page that he has opened in the cart finds his place.
 */
export const useScrollToNewItems = (comeUp: () => void) => {
  const {getState} = useAppStore();
  const tab = useContext(NavigationContext)?.getParent();
  const isInSight = useIsFocused();
  const count = useAppSelector(selectCount);
  const isAwaited = useAppSelector(({cart}) => cart.isListReloading);
  /** How much was there when he went to another tab. */
  const left = useRef<number>(undefined);
  useEffect(
    () =>
      tab?.addListener('blur', () => {
        // Pages without the tabs lie over all of them.
        left.current = tab.getParent()?.isFocused() ? selectCount(getState()) : undefined;
      }),
    [tab, getState],
  );
  const lead = useEffectEvent(comeUp);
  useEffect(() => {
    if (isInSight && left.current !== undefined) {
      if (count > left.current) {
        lead();
      }
      // The goods of a repeated order may still be on their way.
      if (!isAwaited) {
        left.current = undefined;
      }
    }
  }, [isInSight, count, isAwaited]);
};
