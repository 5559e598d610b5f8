import {
  type FlashListProps,
  type FlashListRef,
  FlashList as PlainFlashList,
} from '@shopify/flash-list';
import type {Ref} from 'react';
import {type FlatListProps, FlatList as PlainFlatList} from 'react-native';
import {ScrollView} from './ScrollView';
import {useScrollRestoration} from './scrollRestoration';

/**
 * With these props, a list would render React Native's own `RefreshControl`, which does nothing in
 * browsers. Pass the app's `RefreshControl` as `refreshControl` instead.
 */
type RefreshProps = 'onRefresh' | 'refreshing';

type FlashProps<Item> = Omit<FlashListProps<Item>, RefreshProps> & {ref?: Ref<FlashListRef<Item>>};

/**
 * `FlashList` that uses the app's `ScrollView`. On Android, also restores its scroll position if
 * the rows have changed while another page covered the list.
 */
export const FlashList = <Item,>({ref, ...props}: FlashProps<Item>) => {
  const restoredRef = useScrollRestoration(ref);
  return (
    <PlainFlashList
      {...props}
      ref={restoredRef}
      renderScrollComponent={props.renderScrollComponent ?? ScrollView}
    />
  );
};

/** Like the app's `ScrollView`, handles presses while the keyboard is open. */
export const FlatList = <Item,>(props: Omit<FlatListProps<Item>, RefreshProps>) => (
  <PlainFlatList keyboardShouldPersistTaps="handled" scrollsToTop={!props.horizontal} {...props} />
);
