import {useLayoutEffect, useRef} from 'react';
import type {ScrollView} from 'react-native';
import type {useScrollAnchor as useNativeScrollAnchor} from './scrollAnchor';

export const useScrollAnchor: typeof useNativeScrollAnchor = isSettled => {
  const ref = useRef<ScrollView>(null);
  const anchor = useRef<{part: Element; top: number; hasPageChanged?: boolean}>(undefined);
  // After every render, scroll the pressed element back to its old position.
  useLayoutEffect(() => {
    const {current} = anchor;
    const view: HTMLElement | undefined = ref.current?.getScrollableNode();
    if (current && view) {
      view.scrollTop += current.part.getBoundingClientRect().top - current.top;
    }
    // The page is still settled when the user presses. Hold the element until the page has changed
    // and settled again.
    if (!isSettled && current) {
      current.hasPageChanged = true;
    } else if (current?.hasPageChanged) {
      anchor.current = undefined;
    }
  });
  return {
    scroll: {ref, maintainVisibleContentPosition: undefined},
    hold: view => {
      const part = view as unknown as Element | null;
      anchor.current = part ? {part, top: part.getBoundingClientRect().top} : undefined;
      // Turn off the browser's own scroll anchoring, which would keep another element in place.
      const scrolled: HTMLElement | undefined = ref.current?.getScrollableNode();
      scrolled?.style.setProperty('overflow-anchor', 'none');
    },
  };
};
