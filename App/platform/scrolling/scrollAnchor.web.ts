import {useLayoutEffect, useRef} from 'react';
import type {ScrollView, View} from 'react-native';
import type {useScrollAnchor as useNativeScrollAnchor} from './scrollAnchor';

type PressedElement = {element: Element; top: number; hasPageChanged: boolean};

/**
 * Keeps the pressed element under the finger while the page changes, until `isSettled` is true
 * again.
 */
export const useScrollAnchor: typeof useNativeScrollAnchor = isSettled => {
  const ref = useRef<ScrollView>(null);
  const getPage = (): HTMLElement | undefined => ref.current?.getScrollableNode();
  const pressed = useRef<PressedElement>(undefined);
  useLayoutEffect(() => {
    const {current} = pressed;
    if (!current) {
      return;
    }
    // After every render, scroll the pressed element back to its old position.
    const page = getPage();
    if (page) {
      page.scrollTop += current.element.getBoundingClientRect().top - current.top;
    }
    // The page is still settled when the user presses. Hold the element until the page has changed
    // and settled again.
    if (!isSettled) {
      current.hasPageChanged = true;
    } else if (current.hasPageChanged) {
      pressed.current = undefined;
    }
  });
  const hold = (view: View | null) => {
    const element = view as unknown as Element | null;
    pressed.current = element
      ? {element, top: element.getBoundingClientRect().top, hasPageChanged: false}
      : undefined;
    // Turn off the browser's own scroll anchoring, which would keep another element in place.
    getPage()?.style.setProperty('overflow-anchor', 'none');
  };
  return {scroll: {ref, maintainVisibleContentPosition: undefined}, hold};
};
