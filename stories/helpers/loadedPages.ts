import type {PagedListData} from 'App/components/itemList/usePagedList';

const ignore = () => undefined;

/** A list all of whose pages are there; a story adds the entries, or what else is up with it. */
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
