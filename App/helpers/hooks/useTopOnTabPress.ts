import {NavigationContext} from '@react-navigation/native';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useContext, useEffect} from 'react';
import type {ScrollView} from 'react-native';

/** What it needs of a `FlashList`. */
export type ListRef = RefObject<Pick<
  FlashListRef<unknown>,
  'scrollToIndex' | 'getFirstItemOffset'
> | null>;

/** At once: what is drawn anew on the way corrects the list's place, and would stop a slow journey. */
export const scrollToTop = ({current: list}: ListRef) =>
  list?.scrollToIndex({index: 0, viewOffset: -list.getFirstItemOffset(), animated: false});

/** A press on the tab that is open already leads to the top of its first page. */
export const useTopOnTabPress = (
  view: ListRef | RefObject<Pick<ScrollView, 'scrollTo'> | null>,
) => {
  const navigation = useContext(NavigationContext);
  useEffect(
    () =>
      navigation?.getParent()?.addListener('tabPress' as never, () => {
        if (navigation.isFocused() && !navigation.getState()?.index) {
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
