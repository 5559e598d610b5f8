import {
  type FlashListProps,
  type FlashListRef,
  FlashList as PlainFlashList,
} from '@shopify/flash-list';
import type {Ref} from 'react';
import {type FlatListProps, FlatList as PlainFlatList} from 'react-native';
import {ScrollView} from './ScrollView';
import {useScrollRestoration} from './scrollRestoration';

// They let presses through as `ScrollView` does.

/** By these a list would draw the package's `RefreshControl`, which does nothing in browsers. Ours is its `refreshControl`. */
type PackagePull = 'onRefresh' | 'refreshing';

type FlashProps<Item> = Omit<FlashListProps<Item>, PackagePull> & {ref?: Ref<FlashListRef<Item>>};

export const FlashList = <Item,>({ref, ...props}: FlashProps<Item>) => (
  <PlainFlashList
    {...props}
    ref={useScrollRestoration(ref)}
    renderScrollComponent={props.renderScrollComponent ?? ScrollView}
  />
);

export const FlatList = <Item,>(props: Omit<FlatListProps<Item>, PackagePull>) => (
  <PlainFlatList keyboardShouldPersistTaps="handled" scrollsToTop={!props.horizontal} {...props} />
);
