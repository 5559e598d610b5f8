import {NavigationContext} from '@react-navigation/native';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useContext, useEffect} from 'react';

/** What it needs of a `FlashList`. */
export type ListRef = RefObject<Pick<
  FlashListRef<unknown>,
  'scrollToIndex' | 'getFirstItemOffset'
> | null>;

/**
 * A press on the tab that is open already leads to the top of its first page. At once: what is drawn anew on
 * the way corrects the list's place, and would stop a slow journey.
 */
export const useTopOnTabPress = (list: ListRef) => {
  const navigation = useContext(NavigationContext);
  useEffect(
    () =>
      navigation?.getParent()?.addListener('tabPress' as never, () => {
        if (navigation.isFocused() && !navigation.getState()?.index) {
          const viewOffset = -(list.current?.getFirstItemOffset() ?? 0);
          list.current?.scrollToIndex({index: 0, viewOffset, animated: false});
        }
      }),
    [navigation, list],
  );
};
