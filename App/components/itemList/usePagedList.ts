import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {
  getFirstPage,
  getLatestList,
  isGlobalChoice,
  type PagedList,
  STALE,
} from 'App/store/pagedList';
import {hasFailedFor} from 'App/store/query';
import {useEffect, useEffectEvent, useRef} from 'react';

type PagedListSettings = {
  /** All that the answer depends on (`toQueryKey`): the list is asked for anew when it changes. */
  queryKey: string;
  load: (page: number) => void;
  /** False while something that belongs to the question is still unknown. */
  isReady?: boolean;
  /** The buyer has come to the end of what was loaded. */
  onNextPage?: (page: number) => void;
};

/**
 * Keeps a list that loads page after page in step with its question. What changes while the screen is out of
 * sight is asked for when it is back; until the answer comes, and when it fails, what is on screen stays. Unless the
 * buyer has chosen something else, it comes anew as far as it was loaded.
 */
export const usePagedList = <Entry>(
  pages: PagedList<Entry>,
  {queryKey, load, isReady = true, onNextPage}: PagedListSettings,
) => {
  const {items, meta, pending, loadedKey, refreshed} = pages;
  const failure = hasFailedFor(pages, queryKey) ? pages.failure : undefined;
  const {currentPage = 0, pageCount = 0} = meta ?? {};
  const nextPage = (getLatestList(pages).meta?.currentPage ?? 0) + 1;

  const pendingKey = pending?.key ?? refreshed?.loadedKey;
  useQueryLoader({pendingKey, loadedKey}, queryKey, () => load(1), isReady);

  const isRestDue = isReady && !pending && refreshed?.loadedKey === queryKey;
  const loadRest = useEffectEvent(() => load(nextPage));
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each page the next one is due
  useEffect(() => {
    if (isRestDue) {
      loadRest();
    }
  }, [isRestDue, nextPage]);

  // Another city begins at once, with no more of the old list than the first answer takes the place of.
  const hasBegun = isGlobalChoice(loadedKey ?? STALE, queryKey);

  const isUpdating = !!refreshed || (!!pending && pending.page <= currentPage);
  const hasFailedUpdate = !!failure && failure.page <= currentPage;

  // A list tells only once that its end was reached, even if that was while the same entries were asked for in vain.
  const isMoreDue = useRef(false);
  const loadMore = () => {
    isMoreDue.current = isUpdating;
    // What failed at the end has a retry there; what didn't come anew leaves the way on open.
    const isStopped = isUpdating || !!pending || (!!failure && !hasFailedUpdate);
    if (!isStopped && loadedKey === queryKey && currentPage < pageCount) {
      load(nextPage);
      onNextPage?.(nextPage);
    }
  };
  const loadDue = useEffectEvent(() => {
    if (isMoreDue.current) {
      loadMore();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: of other entries the list tells anew
  useEffect(() => {
    if (failure) {
      loadDue();
    }
    isMoreDue.current = false;
  }, [failure, items]);

  return {
    /** The question that the items answer: changes with them. */
    loadedKey,
    /** The question whose start the buyer has been led to, perhaps before its answer. */
    scrollKey: hasBegun ? queryKey : loadedKey,
    items: hasBegun ? getFirstPage({items, meta}) : items,
    failure,
    /** The items answer an earlier question: others are about to take their place. */
    isStale: !!items && loadedKey !== queryKey,
    /** False until there was an answer: whether the list is empty isn't known. */
    isLoaded: loadedKey !== undefined,
    isLoading: !!pending || !!refreshed,
    isLoadingMore: !!pending && !isUpdating && !!items,
    /** What is on screen didn't come anew; any other failure stands at its end. */
    hasFailedUpdate,
    refresh: () => load(1),
    // Entries of the page that failed may have moved up since.
    retry: () => load(failure && !hasFailedUpdate ? nextPage : 1),
    loadMore,
  };
};

export type PagedListData<Entry> = Omit<ReturnType<typeof usePagedList>, 'items'> & {
  items?: Entry[];
};
