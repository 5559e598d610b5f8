import {useEffect, useImperativeHandle, useRef} from 'react';
import {type ScrollView, View} from 'react-native';
import {ListScrollView} from './listScroll.web';
import type {ScrollAnimatedViewProps, TrackedScrollViewProps} from './scrollAnimation';

export const TrackedScrollView = ({scrollY, end, ref, ...props}: TrackedScrollViewProps) => {
  const view = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => view.current as ScrollView, []);

  // Listen to the element itself, because `onScroll` isn't called on every frame.
  useEffect(() => {
    const page: HTMLElement = view.current?.getScrollableNode();
    let last = 0;
    const follow = () => {
      // Limit the position, because Safari reports positions beyond the edges while the page
      // bounces back.
      const next = Math.min(Math.max(page.scrollTop, 0), end);
      if (next !== last) {
        last = next;
        scrollY.setValue(next);
      }
    };
    page.addEventListener('scroll', follow, {passive: true});
    return () => page.removeEventListener('scroll', follow);
  }, [scrollY, end]);

  return <ListScrollView {...props} ref={view} />;
};

/**
 * Sets the style without React, which would render the view again for each frame and lag one frame
 * behind.
 */
export const ScrollAnimatedView = ({
  scrollY,
  rise,
  fade,
  fold,
  ...props
}: ScrollAnimatedViewProps) => {
  const view = useRef<View>(null);
  useEffect(() => {
    const {style} = view.current as unknown as HTMLElement;
    const move = (offset: number) => {
      if (rise) {
        style.transform = `translateY(${-Math.min(offset, rise)}px)`;
      }
      if (fade) {
        const [from, to] = fade;
        // 1 at `from` and 0 at `to`. The browser limits the opacity to this range.
        style.opacity = String((to - offset) / (to - from));
      }
      if (fold) {
        const {end, x = 0, y = 0, scale = 1} = fold;
        const share = Math.min(offset / end, 1);
        style.transform = `translate(${x * share}px, ${y * share}px) scale(${1 - (1 - scale) * share})`;
      }
    };
    // Start at the current position. Only `stopAnimation` returns the value of an `Animated.Value`.
    scrollY.stopAnimation(move);
    const listener = scrollY.addListener(({value}) => move(value));
    return () => scrollY.removeListener(listener);
  }, [scrollY, rise, fade, fold]);

  return <View {...props} ref={view} />;
};
