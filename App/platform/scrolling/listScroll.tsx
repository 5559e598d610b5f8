import type {FlashListProps} from '@shopify/flash-list';

/** The scroll view of a list, where its own one won't do. */
export const renderListScroll: FlashListProps<unknown>['renderScrollComponent'] = undefined;
