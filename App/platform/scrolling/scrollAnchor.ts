import {useRef} from 'react';
import type {ScrollView, View} from 'react-native';

const FIRST_VISIBLE = {minIndexForVisible: 0};

/**
 * Keeps a pressed element under the finger while the page adds or removes other elements, until
 * `isSettled` is true again. Phones keep the first visible element in place instead.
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
