import {useRef} from 'react';
import type {ScrollView, View} from 'react-native';

const FIRST_VISIBLE = {minIndexForVisible: 0};

/**
 * Keeps the first visible element in place while a press makes the page add or remove others. In
 * browsers, keeps the pressed element under the finger instead, until `isSettled` is true again.
 */
export const useScrollAnchor = (_isSettled: boolean) => {
  const ref = useRef<ScrollView>(null);
  return {
    scroll: {
      ref,
      maintainVisibleContentPosition: FIRST_VISIBLE as {minIndexForVisible: number} | undefined,
    },
    /** Call this with the pressed element before anything changes. */
    hold: (_part: View | null): void => undefined,
  };
};
