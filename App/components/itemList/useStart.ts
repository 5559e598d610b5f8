import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {isOtherChoice} from 'App/store/pages';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useEffect, useRef} from 'react';
import type {PagesData} from './usePages';

/** Whoever has chosen something else reads what came of it from its start, once the list is in sight. */
export const useStart = <Entry>(
  {answered, isOutdated}: Pick<PagesData<unknown>, 'answered' | 'isOutdated'>,
  list: RefObject<FlashListRef<Entry> | null>,
  /** Where the entries begin, if something stands above them. */
  getStart: (list: FlashListRef<Entry>) => number = () => 0,
) => {
  const isInSight = useIsScreenInSight();
  const shown = useRef(answered);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another answer is the reason
  useEffect(() => {
    if (!answered || isOutdated || !isInSight) {
      return;
    }
    const isChosen = !!shown.current && isOtherChoice(shown.current, answered);
    shown.current = answered;
    const {current} = list;
    if (!isChosen || !current) {
      return;
    }
    const offset = getStart(current);
    if (current.getAbsoluteLastScrollOffset() > offset) {
      current.scrollToOffset({offset, animated: false});
    }
  }, [isInSight, isOutdated, answered]);
};
