import {useRef} from 'react';
import type {ScrollView, View} from 'react-native';

const FIRST_IN_SIGHT = {minIndexForVisible: 0};

/**
 * For a page on which a press makes other parts come and go: what was pressed stays under the finger until
 * the page has changed and settled. Phones keep the first part in sight where it is.
 */
export const useScrollAnchor = (_isSettled: boolean) => {
  const ref = useRef<ScrollView>(null);
  return {
    scroll: {
      ref,
      maintainVisibleContentPosition: FIRST_IN_SIGHT as {minIndexForVisible: number} | undefined,
    },
    /** Call it with the pressed part before anything changes. */
    hold: (_part: View | null): void => undefined,
  };
};
