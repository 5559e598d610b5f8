import type {FlashListRef} from '@shopify/flash-list';
import type {Ref} from 'react';

/**
 * Returns the `ref` for a list. iOS keeps the scroll position of covered pages, and browsers
 * restore it in other ways.
 */
export const useScrollRestoration = <Item>(ref?: Ref<FlashListRef<Item>>) => ref;
