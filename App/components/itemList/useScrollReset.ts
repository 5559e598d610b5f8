import {useFreezeWhileCovered} from 'App/platform/scrolling/freezeWhileCovered';
import {isNewChoice, STALE, toQueryKey} from 'App/store/pagedList';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useLayoutEffect, useRef, useState} from 'react';
import type {PagedListData} from './usePagedList';

/**
 * Whoever has chosen something else reads it from its start: what he has chosen on the list's own page with its answer,
 * another city at once. From then on he may read on, however late the answer is. Tells whether he is being led there: on the
 * way the list may pass what it takes for its end.
 */
export const useScrollReset = <Entry>(
  pages: Pick<PagedListData<unknown>, 'loadedKey' | 'scrollKey'>,
  list: RefObject<FlashListRef<Entry> | null>,
  /** Where the entries begin, if something stands above them. */
  getStart: (list: FlashListRef<Entry>) => number = () => 0,
) => {
  const scrollKey = useFreezeWhileCovered(pages.scrollKey);
  const loadedKey = useFreezeWhileCovered(pages.loadedKey);
  const before = useRef({scrollKey: scrollKey ?? STALE, isAwaited: false, place: 0});
  const [isLeading, setIsLeading] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another start, or its answer, is the reason
  useLayoutEffect(() => {
    const {current} = list;
    if (!current) {
      return;
    }
    const {isAwaited, place} = before.current;
    const start = getStart(current);
    const isChosen = !!scrollKey && isNewChoice(before.current.scrollKey, scrollKey);
    if (isChosen || (isAwaited && place <= start)) {
      // By the index: else the list would go on with the entry that was in sight, and hide what has come above it.
      const viewOffset = Math.min(place, start) - current.getFirstItemOffset();
      setIsLeading(true);
      current
        .scrollToIndex({index: 0, viewOffset, animated: false})
        .then(() => setIsLeading(false));
    }
    return () => {
      // Before the list has followed any entry to its new place.
      const place = list.current?.getAbsoluteLastScrollOffset() ?? 0;
      before.current = {
        scrollKey: scrollKey || before.current.scrollKey,
        isAwaited: scrollKey !== loadedKey,
        place,
      };
    };
  }, [scrollKey, loadedKey]);
  return isLeading;
};

/** For a list that holds all its entries and shows those that a text finds: another text begins at its top. */
export const useScrollResetOnSearch = <Entry>(text: string) => {
  const list = useRef<FlashListRef<Entry>>(null);
  const queryKey = toQueryKey({text});
  useScrollReset({loadedKey: queryKey, scrollKey: queryKey}, list);
  return list;
};
