import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';
import {isOtherChoice} from 'App/store/pages';
import {useEffect, useRef} from 'react';
import type {PagesData} from './usePages';

/** Whoever has chosen something else reads what came of it from its start, once the list is in sight. */
export const useStart = (
  {answered, isOutdated}: Pick<PagesData<unknown>, 'answered' | 'isOutdated'>,
  toStart: () => void,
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
    if (isChosen) {
      toStart();
    }
  }, [isInSight, isOutdated, answered]);
};
