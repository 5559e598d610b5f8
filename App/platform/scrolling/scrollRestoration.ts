import type {FlashListRef} from '@shopify/flash-list';
import type {Ref} from 'react';

/**
 * Returns `ref` unchanged. Only Android loses the scroll position of covered pages. In browsers,
 * `ListScrollView` and `useFreezeWhileCovered` keep it.
 */
export const useScrollRestoration = <Item>(ref?: Ref<FlashListRef<Item>>) => ref;
