import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {useContext, useEffect, useImperativeHandle, useRef} from 'react';
import {SheetScrollContext} from './SheetScroll';
import type {SheetScrollView as NativeScrollView} from './SheetScrollView';

/**
 * If the user pulls the content down from its top, prevents the browser from scrolling, so that the
 * sheet can follow the finger.
 */
const leavePulls = (view: HTMLElement) => {
  let start: Touch | undefined;
  const remember = ({touches}: TouchEvent) => {
    start = touches.length === 1 && view.scrollTop <= 0 ? touches[0] : undefined;
  };
  const decide = (event: TouchEvent) => {
    const touch = event.touches[0];
    if (start && touch) {
      const down = touch.clientY - start.clientY;
      if (down > Math.abs(touch.clientX - start.clientX) && event.cancelable) {
        event.preventDefault();
      } else if (down) {
        start = undefined;
      }
    }
  };
  view.addEventListener('touchstart', remember, {passive: true});
  view.addEventListener('touchmove', decide, {passive: false});
  return () => {
    view.removeEventListener('touchstart', remember);
    view.removeEventListener('touchmove', decide);
  };
};

export const SheetScrollView: typeof NativeScrollView = ({ref, ...props}) => {
  const sheet = useContext(SheetScrollContext);
  const view = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => view.current as ScrollView);
  const isInSheet = !!sheet;
  useEffect(() => {
    if (isInSheet) {
      return leavePulls(view.current?.getScrollableNode());
    }
  }, [isInSheet]);
  return (
    // Only the outermost scroll view works together with the sheet, not those inside it.
    <SheetScrollContext value={null}>
      <ScrollView scrollEnabled={!sheet?.isHeld} {...props} ref={view} />
    </SheetScrollContext>
  );
};
