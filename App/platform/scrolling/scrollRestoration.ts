import type {FlashListRef} from '@shopify/flash-list';
import type {Ref} from 'react';

/** What a list gets as its `ref`. iPhones keep covered pages where they are, and browsers have ways of their own. */
export const useScrollRestoration = <Item>(ref?: Ref<FlashListRef<Item>>) => ref;
