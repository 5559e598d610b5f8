import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {useContext, useEffect, useImperativeHandle, useRef} from 'react';
import {SheetScrollContext} from './SheetScroll';
import type {SheetScrollView as NativeScrollView} from './SheetScrollView';

/**
 * If the user pulls the content down from its top, prevents the browser from scrolling, so that the
 * sheet can follow the finger.
 */
const preventScrollOnPull = (view: HTMLElement) => {
  /** First touch of a movement that can become a pull. */
  let start: Touch | undefined;
  const handleTouchStart = ({touches}: TouchEvent) => {
    const isAtTop = view.scrollTop <= 0;
    start = isAtTop && touches.length === 1 ? touches[0] : undefined;
  };
  const handleTouchMove = (event: TouchEvent) => {
    const touch = event.touches[0];
    if (!start || !touch) {
      return;
    }
    const distanceDown = touch.clientY - start.clientY;
    const distanceSideways = Math.abs(touch.clientX - start.clientX);
    const isPull = distanceDown > distanceSideways;
    if (isPull && event.cancelable) {
      event.preventDefault();
    } else if (distanceDown !== 0) {
      // Ignore the rest of this touch, because the user is scrolling the content.
      start = undefined;
    }
  };
  view.addEventListener('touchstart', handleTouchStart, {passive: true});
  view.addEventListener('touchmove', handleTouchMove, {passive: false});
  return () => {
    view.removeEventListener('touchstart', handleTouchStart);
    view.removeEventListener('touchmove', handleTouchMove);
  };
};

export const SheetScrollView: typeof NativeScrollView = ({ref, ...props}) => {
  const sheet = useContext(SheetScrollContext);
  const view = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => view.current as ScrollView);
  const isInSheet = !!sheet;
  useEffect(() => {
    if (isInSheet) {
      return preventScrollOnPull(view.current?.getScrollableNode());
    }
  }, [isInSheet]);
  return (
    // Only the outermost scroll view works together with the sheet, not those inside it.
    <SheetScrollContext value={null}>
      <ScrollView scrollEnabled={!sheet?.isScrollDisabled} {...props} ref={view} />
    </SheetScrollContext>
  );
};
