import type {PagesData} from 'App/components/itemList/usePages';

const ignore = () => undefined;

/** A list all of whose pages are there; a story adds the entries, or what else is up with it. */
export const loadedPages: PagesData<never> = {
  answered: '',
  begun: '',
  failure: undefined,
  isOutdated: false,
  isAnswered: true,
  isLoading: false,
  isLoadingMore: false,
  hasFailedUpdate: false,
  refresh: ignore,
  retry: ignore,
  loadMore: ignore,
};
