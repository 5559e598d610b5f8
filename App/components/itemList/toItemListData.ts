import type {Item} from 'App/api/records/item';
import type {ItemListData} from './useItemList';

/** Goods that came with something else, as a list that has no further pages. */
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
