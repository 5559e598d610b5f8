/*
 * State of a paged list that has loaded without failure. Its functions do nothing, so it stays
 * that way.
 */
import type {PagedListData} from 'App/components/itemList/usePagedList';

const ignore = () => undefined;

export const loadedPages: PagedListData<never> = {
  loadedKey: '',
  scrollKey: '',
  failure: undefined,
  isStale: false,
  isLoaded: true,
  isLoading: false,
  isLoadingMore: false,
  hasFailedUpdate: false,
  refresh: ignore,
  retry: ignore,
  loadMore: ignore,
};
