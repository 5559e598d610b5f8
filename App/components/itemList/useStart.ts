import {useLaidOut} from 'App/platform/scrolling/laidOut';
import {isOtherChoice, OUTDATED, toListQuestion} from 'App/store/pages';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useLayoutEffect, useRef, useState} from 'react';
import type {PagesData} from './usePages';

/**
 * Whoever has chosen something else reads it from its start: what he has chosen on the list's own page with its answer,
 * another city at once. From then on he may read on, however late the answer is. Tells whether he is being led there: on the
 * way the list may pass what it takes for its end.
 */
export const useStart = <Entry>(
  pages: Pick<PagesData<unknown>, 'answered' | 'begun'>,
  list: RefObject<FlashListRef<Entry> | null>,
  /** Where the entries begin, if something stands above them. */
  getStart: (list: FlashListRef<Entry>) => number = () => 0,
) => {
  const begun = useLaidOut(pages.begun);
  const answered = useLaidOut(pages.answered);
  const before = useRef({begun: begun ?? OUTDATED, isAwaited: false, place: 0});
  const [isLeading, setIsLeading] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another start, or its answer, is the reason
  useLayoutEffect(() => {
    const {current} = list;
    if (!current) {
      return;
    }
    const {isAwaited, place} = before.current;
    const start = getStart(current);
    const isChosen = !!begun && isOtherChoice(before.current.begun, begun);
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
        begun: begun || before.current.begun,
        isAwaited: begun !== answered,
        place,
      };
    };
  }, [begun, answered]);
  return isLeading;
};

/** For a list that holds all its entries and shows those that a text finds: another text begins at its top. */
export const useStartOfFound = <Entry>(text: string) => {
  const list = useRef<FlashListRef<Entry>>(null);
  const question = toListQuestion({text});
  useStart({answered: question, begun: question}, list);
  return list;
};
