import {
  type FlashListProps,
  type FlashListRef,
  FlashList as PlainFlashList,
} from '@shopify/flash-list';
import type {Ref} from 'react';
import {type FlatListProps, FlatList as PlainFlatList} from 'react-native';

// They let presses through as `ScrollView` does.

export const FlashList = <Item,>(props: FlashListProps<Item> & {ref?: Ref<FlashListRef<Item>>}) => (
  <PlainFlashList keyboardShouldPersistTaps="handled" {...props} />
);

export const FlatList = <Item,>(props: FlatListProps<Item>) => (
  <PlainFlatList keyboardShouldPersistTaps="handled" {...props} />
);
