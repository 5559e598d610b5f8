import type {PagedListData} from 'App/components/itemList/usePagedList';

const ignore = () => undefined;

/**
 * State of a list that has loaded all its pages. Stories add the items, or override single fields.
 */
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
