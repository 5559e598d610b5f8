import {useQuery} from 'App/helpers/hooks/useQuery';
import {
  getFirstPage,
  getLatestList,
  isGlobalChoice,
  type PagedList,
  STALE,
} from 'App/store/pagedList';
import {useEffect, useEffectEvent, useRef} from 'react';

type PagedListSettings = {
  /** Everything that the response depends on (`toQueryKey`). When it changes, the list reloads. */
  queryKey: string;
  load: (page: number) => void;
  /** Nothing loads while this is false, for example because a part of the query key is unknown. */
  isReady?: boolean;
  /** Called when the user reaches the end of the loaded pages and the next one is requested. */
  onNextPage?: (page: number) => void;
};

/**
 * Continues a refresh after its first page: reloads the other pages that the user had already
 * loaded, one after another.
 */
const useRefreshOfLaterPages = (isDue: boolean, nextPage: number, load: (page: number) => void) => {
  const loadNextPage = useEffectEvent(() => load(nextPage));
  // biome-ignore lint/correctness/useExhaustiveDependencies: load the next page after each response
  useEffect(() => {
    if (isDue) {
      loadNextPage();
    }
  }, [isDue, nextPage]);
};

/**
 * Returns a function to call at the end of the list. If the user reaches the end during a refresh
 * and the refresh then fails, the function runs again, because the list component reports its end
 * only once.
 */
const useLoadMore = (
  loadMore: () => void,
  {isUpdating, failure, items}: {isUpdating: boolean; failure: unknown; items: unknown},
) => {
  const hasReachedEndDuringRefresh = useRef(false);
  const handleEnd = () => {
    hasReachedEndDuringRefresh.current = isUpdating;
    loadMore();
  };
  const handleFailure = useEffectEvent(() => {
    if (hasReachedEndDuringRefresh.current) {
      handleEnd();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: reset for new items, because the list component reports its end again
  useEffect(() => {
    if (failure) {
      handleFailure();
    }
    hasReachedEndDuringRefresh.current = false;
  }, [failure, items]);
  return handleEnd;
};

/**
 * Loads a list page by page, and reloads it when its query key changes or it becomes stale. A
 * hidden screen reloads when it is focused again. The old entries stay until the new ones arrive,
 * even if the request fails.
 *
 * An automatic refresh reloads all loaded pages. After a pull-to-refresh or another choice of the
 * user, such as a sort order, the list starts again from the first page.
 */
export const usePagedList = <Entry>(
  pages: PagedList<Entry>,
  {queryKey, load, isReady = true, onNextPage}: PagedListSettings,
) => {
  const {items, meta, pending, loadedKey, refreshed} = pages;
  const {currentPage = 0, pageCount = 0} = meta ?? {};
  const nextPage = (getLatestList(pages).meta?.currentPage ?? 0) + 1;

  // `refreshed` pages replace the old ones once all of them have arrived. Until then, the refresh
  // is still pending.
  const pendingKey = pending?.key ?? refreshed?.loadedKey;
  const {isCurrent, hasFailed} = useQuery(
    {pendingKey, loadedKey, failure: pages.failure},
    queryKey,
    () => load(1),
    isReady,
  );
  const failure = hasFailed ? pages.failure : undefined;

  const isRefreshUnfinished = isReady && !pending && refreshed?.loadedKey === queryKey;
  useRefreshOfLaterPages(isRefreshUnfinished, nextPage, load);

  // After the user has changed the city, the currency or the account, return to the start of the
  // list at once. Until the new first page arrives, show only the old first page.
  const startsOver = isGlobalChoice(loadedKey ?? STALE, queryKey);

  const isLoading = !!pending || !!refreshed;
  const isUpdating = !!refreshed || (!!pending && pending.page <= currentPage);
  const hasFailedUpdate = !!failure && failure.page <= currentPage;
  const hasFailedNextPage = !!failure && !hasFailedUpdate;
  // Don't load more automatically after the next page has failed: the list shows a retry button at
  // its end.
  const canLoadMore = isCurrent && !isLoading && !hasFailedNextPage && currentPage < pageCount;

  const loadNextPage = () => {
    if (canLoadMore) {
      load(nextPage);
      onNextPage?.(nextPage);
    }
  };
  const loadMore = useLoadMore(loadNextPage, {isUpdating, failure, items});

  return {
    /** Query key of the items, or `STALE` if they are out of date. */
    loadedKey,
    /**
     * When the user's choice in this query key changes, the list scrolls to its start. Another
     * city, currency or user changes the key at once. A sort order or filter changes it when the
     * response arrives.
     */
    scrollKey: startsOver ? queryKey : loadedKey,
    items: startsOver ? getFirstPage({items, meta}) : items,
    failure,
    /** Whether the items belong to an earlier query key or are out of date. */
    isStale: !!items && !isCurrent,
    /** Whether a response has arrived. Until then it is unknown whether the list is empty. */
    isLoaded: loadedKey !== undefined,
    isLoading,
    isLoadingMore: !!pending && !isUpdating && !!items,
    /** Whether a refresh has failed. Any other failure is shown at the end of the list. */
    hasFailedUpdate,
    refresh: () => load(1),
    // Load `nextPage` instead of the failed page. If an entry was removed since, the following ones
    // have moved up to an earlier page.
    retry: () => load(hasFailedNextPage ? nextPage : 1),
    loadMore,
  };
};

export type PagedListData<Entry> = Omit<ReturnType<typeof usePagedList>, 'items'> & {
  items?: Entry[];
};
