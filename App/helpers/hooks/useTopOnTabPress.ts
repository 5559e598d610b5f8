import {NavigationContext} from '@react-navigation/native';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useContext, useEffect} from 'react';
import type {ScrollView} from 'react-native';

export type ListRef = RefObject<Pick<
  FlashListRef<unknown>,
  'scrollToIndex' | 'getFirstItemOffset'
> | null>;

/**
 * Scrolls a list to the top without an animation, because items that re-render on the way correct
 * the scroll position and would stop the animation.
 */
export const scrollToTop = ({current: list}: ListRef) =>
  list?.scrollToIndex({index: 0, viewOffset: -list.getFirstItemOffset(), animated: false});

/**
 * Scrolls the first screen of a tab to the top if the user presses the tab while it is already
 * open.
 */
export const useTopOnTabPress = (
  view: ListRef | RefObject<Pick<ScrollView, 'scrollTo'> | null>,
) => {
  const navigation = useContext(NavigationContext);
  useEffect(
    () =>
      navigation?.getParent()?.addListener('tabPress' as never, () => {
        const isFirstScreen = !navigation.getState()?.index;
        if (navigation.isFocused() && isFirstScreen) {
          const {current} = view;
          if (current && 'scrollToIndex' in current) {
            scrollToTop({current});
          } else {
            current?.scrollTo({y: 0, animated: false});
          }
        }
      }),
    [navigation, view],
  );
};
