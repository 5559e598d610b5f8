import {useAppStore} from 'App/helpers/hooks/store';
import {scrollToTop} from 'App/helpers/hooks/useTopOnTabPress';
import {NavigationContext} from '@react-navigation/native';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useContext, useEffect, useEffectEvent} from 'react';

/** Whoever has scrolled less is still at the top. */
const SCROLLED = 50;

/**
 * Whoever has put more into his cart in another tab opens it at its top: the list would go on where he left it, below what is
 * new. So does whoever left it at its top. From a page that he has opened in the cart he comes back to his place, unless the
 * offer of a present has led him there (`useGiftOffer.ts`).
 */
export const useTopOnReturn = <Entry>(
  list: RefObject<FlashListRef<Entry> | null>,
  /** Where that begins which he found there: presents may have come above it. */
  getStart: () => number,
) => {
  const {getState} = useAppStore();
  const navigation = useContext(NavigationContext);
  const isAtTop = useEffectEvent(
    () => (list.current?.getAbsoluteLastScrollOffset() ?? 0) < getStart() + SCROLLED,
  );
  useEffect(() => {
    const tab = navigation?.getParent();
    const getIds = () => getState().cart.itemList.map(({id}) => id);
    /** What was there when he went to another tab. */
    let left: {ids: number[]; isAtTop: boolean} | undefined;
    const stops = [
      tab?.addListener('blur', () => {
        // Pages without the tabs lie over all of them.
        left = tab.getParent()?.isFocused() ? {ids: getIds(), isAtTop: isAtTop()} : undefined;
      }),
      tab?.addListener('focus', () => {
        // Those of a repeated order are still on their way.
        const hasMore =
          getState().cart.isListAwaited || getIds().some(id => !left?.ids.includes(id));
        // What hasn't been drawn yet is at its top, and can't be scrolled.
        const isBelow = navigation?.isFocused() && !!list.current?.getAbsoluteLastScrollOffset();
        if (left && (hasMore || left.isAtTop) && isBelow) {
          scrollToTop(list);
        }
      }),
    ];
    return () => {
      for (const stop of stops) {
        stop?.();
      }
    };
  }, [getState, navigation, list]);
};
