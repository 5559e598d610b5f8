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
  /** False while a part of the query key is unknown. Nothing loads until then. */
  isReady?: boolean;
  /** Called when the user reaches the end of the loaded pages and the next one is requested. */
  onNextPage?: (page: number) => void;
};

/**
 * Loads a list page by page, and reloads it when its query key changes or it becomes stale. A
 * hidden screen reloads when it is focused again. The old entries stay until the new ones arrive,
 * even if the request fails. Every loaded page is refetched, unless the user has pulled to
 * refresh or chosen something else, such as another sort order.
 */
export const usePagedList = <Entry>(
  pages: PagedList<Entry>,
  {queryKey, load, isReady = true, onNextPage}: PagedListSettings,
) => {
  const {items, meta, pending, loadedKey, refreshed} = pages;
  const {currentPage = 0, pageCount = 0} = meta ?? {};
  const nextPage = (getLatestList(pages).meta?.currentPage ?? 0) + 1;

  const pendingKey = pending?.key ?? refreshed?.loadedKey;
  const {isCurrent, hasFailed} = useQuery(
    {pendingKey, loadedKey, failure: pages.failure},
    queryKey,
    () => load(1),
    isReady,
  );
  const failure = hasFailed ? pages.failure : undefined;

  // A refresh starts with the first page. Load the other pages that the user had loaded after it.
  const isRestDue = isReady && !pending && refreshed?.loadedKey === queryKey;
  const loadRest = useEffectEvent(() => load(nextPage));
  // biome-ignore lint/correctness/useExhaustiveDependencies: load the next page after each response
  useEffect(() => {
    if (isRestDue) {
      loadRest();
    }
  }, [isRestDue, nextPage]);

  // For another city, currency or user, show the start of the list at once. Keep only the old
  // entries that the first response is going to replace.
  const startsOver = isGlobalChoice(loadedKey ?? STALE, queryKey);

  const isUpdating = !!refreshed || (!!pending && pending.page <= currentPage);
  const hasFailedUpdate = !!failure && failure.page <= currentPage;

  // The list component reports its end only once. If that was during a refresh that fails, load the
  // next page afterwards.
  const isMoreDue = useRef(false);
  const loadMore = () => {
    isMoreDue.current = isUpdating;
    // A failed next page has a retry button at the end of the list. A failed refresh doesn't
    // prevent loading more.
    const isStopped = isUpdating || !!pending || (!!failure && !hasFailedUpdate);
    if (!isStopped && isCurrent && currentPage < pageCount) {
      load(nextPage);
      onNextPage?.(nextPage);
    }
  };
  const loadDue = useEffectEvent(() => {
    if (isMoreDue.current) {
      loadMore();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: for other entries, the list component reports its end again
  useEffect(() => {
    if (failure) {
      loadDue();
    }
    isMoreDue.current = false;
  }, [failure, items]);

  return {
    /** Query key of the items, or `STALE` if they are out of date. */
    loadedKey,
    /**
     * A new choice in this query key scrolls the list to its start. It changes at once for another
     * city, currency or user, otherwise when the response arrives.
     */
    scrollKey: startsOver ? queryKey : loadedKey,
    items: startsOver ? getFirstPage({items, meta}) : items,
    failure,
    /** Whether the items belong to an earlier query key and are about to be replaced. */
    isStale: !!items && !isCurrent,
    /** Whether a response has arrived. Until then it is unknown whether the list is empty. */
    isLoaded: loadedKey !== undefined,
    isLoading: !!pending || !!refreshed,
    isLoadingMore: !!pending && !isUpdating && !!items,
    /** Whether a refresh has failed. Any other failure is shown at the end of the list. */
    hasFailedUpdate,
    refresh: () => load(1),
    // Load the page after the loaded ones, not the one that failed: entries may have moved up
    // since.
    retry: () => load(failure && !hasFailedUpdate ? nextPage : 1),
    loadMore,
  };
};

export type PagedListData<Entry> = Omit<ReturnType<typeof usePagedList>, 'items'> & {
  items?: Entry[];
};
