import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import type {RootState} from 'App/store/rootReducer';
import {NavigationContext, useIsFocused} from '@react-navigation/native';
import {useContext, useEffect, useEffectEvent, useRef} from 'react';

const selectCount = ({cart}: RootState) => cart.meta?.totalCount ?? 0;

/**
 * Scrolls the cart to its top if the user has added items in another tab. Otherwise, the list would
 * keep its scroll position, below the new items. The scroll position stays if the user returns from
 * a page that they opened from the cart.
 */
export const useScrollToNewItems = (showNews: () => void) => {
  const {getState} = useAppStore();
  const tab = useContext(NavigationContext)?.getParent();
  const isFocused = useIsFocused();
  const count = useAppSelector(selectCount);
  const isReloading = useAppSelector(({cart}) => cart.isListReloading);
  /** Number of rows when the user switched to another tab. Undefined if they didn't. */
  const countWhenLeft = useRef<number>(undefined);
  useEffect(
    () =>
      tab?.addListener('blur', () => {
        // Store the number only if the user has switched to another tab. The tab also loses focus
        // when a page without tabs covers it.
        countWhenLeft.current = tab.getParent()?.isFocused() ? selectCount(getState()) : undefined;
      }),
    [tab, getState],
  );
  const scrollUp = useEffectEvent(showNews);
  useEffect(() => {
    const previousCount = countWhenLeft.current;
    if (!isFocused || previousCount === undefined) {
      return;
    }
    if (count > previousCount) {
      scrollUp();
    }
    // Keep the number while the cart is loading: the items of a repeated order may still be
    // missing.
    if (!isReloading) {
      countWhenLeft.current = undefined;
    }
  }, [isFocused, count, isReloading]);
};
