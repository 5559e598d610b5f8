import {useInStep} from 'App/helpers/hooks/useInStep';
import {getFirstPage, getGrowing, isChosenElsewhere, OUTDATED, type Pages} from 'App/store/pages';
import {useEffect, useEffectEvent, useRef} from 'react';

type PagesSettings = {
  /** All that the answer depends on (`toListQuestion`): the list is asked for anew when it changes. */
  question: string;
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
export const usePages = <Entry>(
  pages: Pages<Entry>,
  {question, load, isReady = true, onNextPage}: PagesSettings,
) => {
  const {items, meta, asked, answered, renewal} = pages;
  // Whoever takes back a choice that has failed has what he had before it.
  const failure = pages.failure?.question === question ? pages.failure : undefined;
  const {currentPage = 0, pageCount = 0} = meta ?? {};
  const nextPage = (getGrowing(pages).meta?.currentPage ?? 0) + 1;

  const underWay = asked?.question ?? renewal?.answered;
  useInStep({asked: underWay, answered}, question, () => load(1), isReady);

  const isRestDue = isReady && !asked && renewal?.answered === question;
  const loadRest = useEffectEvent(() => load(nextPage));
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each page the next one is due
  useEffect(() => {
    if (isRestDue) {
      loadRest();
    }
  }, [isRestDue, nextPage]);

  // Another city begins at once, with no more of the old list than the first answer takes the place of.
  const hasBegun = isChosenElsewhere(answered ?? OUTDATED, question);

  const isUpdating = !!renewal || (!!asked && asked.page <= currentPage);
  const hasFailedUpdate = !!failure && failure.page <= currentPage;

  // A list tells only once that its end was reached, even if that was while the same entries were asked for in vain.
  const isMoreDue = useRef(false);
  const loadMore = () => {
    isMoreDue.current = isUpdating;
    // What failed at the end has a retry there; what didn't come anew leaves the way on open.
    const isStopped = isUpdating || !!asked || (!!failure && !hasFailedUpdate);
    if (!isStopped && answered === question && currentPage < pageCount) {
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
    answered,
    /** The question whose start the buyer has been led to, perhaps before its answer. */
    begun: hasBegun ? question : answered,
    items: hasBegun ? getFirstPage({items, meta}) : items,
    failure,
    /** The items answer an earlier question: others are about to take their place. */
    isOutdated: !!items && answered !== question,
    /** False until there was an answer: whether the list is empty isn't known. */
    isAnswered: answered !== undefined,
    isLoading: !!asked || !!renewal,
    isLoadingMore: !!asked && !isUpdating && !!items,
    /** What is on screen didn't come anew; any other failure stands at its end. */
    hasFailedUpdate,
    refresh: () => load(1),
    // Entries of the page that failed may have moved up since.
    retry: () => load(failure && !hasFailedUpdate ? nextPage : 1),
    loadMore,
  };
};

export type PagesData<Entry> = Omit<ReturnType<typeof usePages>, 'items'> & {items?: Entry[]};
