import {useFreezeWhileCovered} from 'App/platform/scrolling/freezeWhileCovered';
import {isNewChoice, STALE, toQueryKey} from 'App/store/pagedList';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useLayoutEffect, useRef, useState} from 'react';
import type {PagedListData} from './usePagedList';

/** Scrolls to `start`, or to the previous `offset` if that was above it. */
const scrollToStart = <Entry>(list: FlashListRef<Entry>, start: number, offset: number) =>
  // Scroll to an index, not to an offset. Otherwise the list would keep the visible entry in place
  // and hide new entries above it.
  list.scrollToIndex({
    index: 0,
    // The list adds the offset of its first cell, so subtract it here.
    viewOffset: Math.min(offset, start) - list.getFirstItemOffset(),
    animated: false,
  });

/**
 * Scrolls to the start of the list when the user's choice in `scrollKey` changes. If the items for
 * another city arrive later, the list keeps its scroll position.
 *
 * Returns true while the list scrolls to its start. Ignore the end of the list during that time,
 * because the list may pass it on the way.
 */
export const useScrollReset = <Entry>(
  pages: Pick<PagedListData<unknown>, 'loadedKey' | 'scrollKey'>,
  list: RefObject<FlashListRef<Entry> | null>,
  /** Returns the offset at which the list starts below its header. Defaults to 0. */
  getStart: (list: FlashListRef<Entry>) => number = () => 0,
  /** React key of the list component, if it can change. */
  listKey?: number,
) => {
  const scrollKey = useFreezeWhileCovered(pages.scrollKey);
  const loadedKey = useFreezeWhileCovered(pages.loadedKey);
  /**
   * State of the list just before a query key last changed. `wasPending`: the list was waiting for
   * the items of another city, currency or user.
   */
  const previous = useRef({scrollKey: scrollKey ?? STALE, wasPending: false, offset: 0});
  const [isScrolling, setIsScrolling] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when a query key changes
  useLayoutEffect(() => {
    const {current} = list;
    if (!current) {
      return;
    }
    const {wasPending, offset} = previous.current;
    const start = getStart(current);
    const hasNewChoice = !!scrollKey && isNewChoice(previous.current.scrollKey, scrollKey);
    // If the user is still at the start when a response arrives, show the new entries at the top.
    const isStillAtStart = wasPending && offset <= start;
    if (hasNewChoice || isStillAtStart) {
      setIsScrolling(true);
      scrollToStart(current, start, offset).then(() => setIsScrolling(false));
    }
    return () => {
      previous.current = {
        scrollKey: scrollKey || previous.current.scrollKey,
        wasPending: scrollKey !== loadedKey,
        // Read the offset before the list changes it to keep an entry in place.
        offset: list.current?.getAbsoluteLastScrollOffset() ?? 0,
      };
    };
  }, [scrollKey, loadedKey]);
  // If another list replaces this one while it is scrolling, `scrollToStart` never resolves.
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when the list is replaced
  useLayoutEffect(() => () => setIsScrolling(false), [listKey]);
  return isScrolling;
};

/** For a list that filters its entries by a text. Scrolls to the start when the text changes. */
export const useScrollResetOnSearch = <Entry>(text: string) => {
  const list = useRef<FlashListRef<Entry>>(null);
  const queryKey = toQueryKey({text});
  useScrollReset({loadedKey: queryKey, scrollKey: queryKey}, list);
  return list;
};
