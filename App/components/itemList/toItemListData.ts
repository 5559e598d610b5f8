import type {Item} from 'App/api/records/item';
import type {ItemListData} from './useItemList';

/** Turns items from another response into a list without further pages. */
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
