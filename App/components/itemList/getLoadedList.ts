import type {Item} from 'App/api/records/item';
import type {ItemListData} from './useItemList';

/** Goods that came with something else, as a list that has no further pages. */
export const getLoadedList = (
  listId: string,
  items: Item[],
  refresh: () => void,
  isOutdated = false,
): ItemListData => ({
  listId,
  answered: listId,
  begun: listId,
  items,
  meta: undefined,
  failure: undefined,
  isOutdated,
  isAnswered: true,
  isLoading: false,
  isLoadingMore: false,
  hasFailedUpdate: false,
  refresh,
  retry: refresh,
  loadMore: () => undefined,
});
