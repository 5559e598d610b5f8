import type {Item} from 'App/api/records/item';
import type {ItemListData} from './useItemList';

/** Returns list data for items that don't load page by page, such as search suggestions. */
export const toItemListData = (
  listId: string,
  items: Item[],
  refresh: () => void,
  isStale = false,
): ItemListData => ({
  listId,
  loadedKey: listId,
  scrollKey: listId,
  items,
  meta: undefined,
  failure: undefined,
  isStale,
  isLoaded: true,
  isLoading: false,
  isLoadingMore: false,
  hasFailedUpdate: false,
  refresh,
  retry: refresh,
  loadMore: () => undefined,
});
