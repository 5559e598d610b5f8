import {useInStep} from 'App/helpers/hooks/useInStep';
import type {Pages} from 'App/store/pages';
import {useEffect, useEffectEvent, useRef} from 'react';

type PagesSettings = {
  /** All that the answer depends on, in one text: the list is asked for anew when it changes. */
  question: string;
  /**
   * The part of the question that the buyer himself has chosen, such as filters and order. While it stays the
   * same he stays where he is: the list comes anew as far as it was loaded.
   */
  choice?: string;
  /** All pages from this one up to another, if that is given. */
  load: (page: number, lastPage?: number) => void;
  /** False while something that belongs to the question is still unknown. */
  isReady?: boolean;
  /** The buyer has come to the end of what was loaded. */
  onNextPage?: (page: number) => void;
};

/**
 * Keeps a list that loads page after page in step with its question. What changes while the screen is out of
 * sight is asked for when it is back; until the answer comes, and when it fails, what is on screen stays.
 */
export const usePages = <Entry>(
  {items, meta, asked, answered, failure}: Pages<Entry>,
  {question, choice = question, load, isReady = true, onNextPage}: PagesSettings,
) => {
  const {currentPage = 0, pageCount = 0} = meta ?? {};

  const shownChoice = useRef<string>(undefined);
  useEffect(() => {
    if (answered === question) {
      shownChoice.current = choice;
    }
  }, [answered, question, choice]);
  const loadAnew = () => load(1, shownChoice.current === choice ? currentPage : undefined);
  useInStep({asked: asked?.question, answered}, question, loadAnew, isReady);

  // A list tells only once that its end was reached, even if that was while the same entries were asked for in vain.
  const isMoreDue = useRef(false);
  const loadMore = () => {
    isMoreDue.current = asked?.page === 1;
    // What failed at the end has a retry there; what didn't come anew leaves the way on open.
    const isStopped = !!asked || (failure?.page ?? 1) > 1;
    if (!isStopped && answered === question && currentPage < pageCount) {
      load(currentPage + 1);
      onNextPage?.(currentPage + 1);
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
    /** Changes with all that the items depend on. */
    question,
    /** The question that the items answer: changes with them. */
    answered,
    choice,
    items,
    failure,
    /** The items answer an earlier question: others are about to take their place. */
    isOutdated: !!items && answered !== question,
    /** False until there was an answer: whether the list is empty isn't known. */
    isAnswered: answered !== undefined,
    isLoading: !!asked,
    isLoadingMore: !!asked && asked.page > 1,
    refresh: () => load(1),
    retry: () => load(failure?.page ?? 1),
    loadMore,
  };
};

export type PagesData<Entry> = Omit<ReturnType<typeof usePages>, 'items'> & {items?: Entry[]};
