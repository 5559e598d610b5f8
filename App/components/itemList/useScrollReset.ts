import {useFreezeWhileCovered} from 'App/platform/scrolling/freezeWhileCovered';
import {isNewChoice, STALE, toQueryKey} from 'App/store/pagedList';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useLayoutEffect, useRef, useState} from 'react';
import type {PagedListData} from './usePagedList';

/**
 * Scrolls to the first entry. `start` is the offset of this entry, and `offset` the current one.
 * Doesn't scroll down if the user is above the start.
 */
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
 * Scrolls to the start of the list after the user has made another choice. For a choice on the
 * list's own page, such as a sort order, this happens when the response arrives. For another city,
 * it happens at once, and the response then keeps the scroll position. Returns whether the list is
 * scrolling to its start. Callers should ignore the end of the list meanwhile, because the list may
 * pass it on the way.
 */
export const useScrollReset = <Entry>(
  pages: Pick<PagedListData<unknown>, 'loadedKey' | 'scrollKey'>,
  list: RefObject<FlashListRef<Entry> | null>,
  /** Returns the offset of the first entry, if there is something above it. */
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
    const isChosen = !!scrollKey && isNewChoice(previous.current.scrollKey, scrollKey);
    // If the user is still at the start when a response arrives, show the new entries at the top.
    const isStillAtStart = wasPending && offset <= start;
    if (isChosen || isStillAtStart) {
      setIsScrolling(true);
      scrollToStart(current, start, offset).then(() => setIsScrolling(false));
    }
    return () => {
      previous.current = {
        scrollKey: scrollKey || previous.current.scrollKey,
        wasPending: scrollKey !== loadedKey,
        // Read the offset now, because the list then changes it to keep an entry in place.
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
