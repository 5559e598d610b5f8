import {KeyboardScrollView} from 'App/platform/keyboard';
import type {Ref} from 'react';
import {Animated, type ScrollView, type ScrollViewProps, type ViewProps} from 'react-native';

export type TrackedScrollViewProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** Set to the scroll position on every frame. */
  scrollY: Animated.Value;
  /** Scroll position at which the animations end. In browsers, `scrollY` doesn't exceed it. */
  end: number;
};

export type ScrollAnimatedViewProps = ViewProps & {
  scrollY: Animated.Value;
  /** Moves the view up with the page, at most by this distance. */
  rise?: number;
  /**
   * Fades the view out between these scroll positions. If `from` is larger than `to`, the view
   * fades in instead.
   */
  fade?: readonly [from: number, to: number];
  /** Moves and shrinks the view until the page is scrolled to `end`. */
  fold?: {end: number; x?: number; y?: number; scale?: number};
};

const AnimatedScrollView = Animated.createAnimatedComponent(KeyboardScrollView);

/** Scroll view whose position other views can follow. On phones, they move on the UI thread. */
export const TrackedScrollView = (props: TrackedScrollViewProps) => {
  const {scrollY, end, onScroll, ...others} = props;
  const follow = Animated.event([{nativeEvent: {contentOffset: {y: scrollY}}}], {
    useNativeDriver: true,
    listener: onScroll,
  });
  return <AnimatedScrollView {...others} onScroll={follow} />;
};

export const ScrollAnimatedView = ({
  scrollY,
  rise,
  fade,
  fold,
  style,
  ...props
}: ScrollAnimatedViewProps) => {
  const follow = (inputRange: readonly number[], outputRange: number[]) =>
    scrollY.interpolate({inputRange: [...inputRange], outputRange, extrapolate: 'clamp'});
  return (
    <Animated.View
      {...props}
      style={[
        style,
        !!rise && {transform: [{translateY: follow([0, rise], [0, -rise])}]},
        fade && {
          // `interpolate` needs the scroll positions in ascending order.
          opacity: fade[0] < fade[1] ? follow(fade, [1, 0]) : follow(fade.toReversed(), [0, 1]),
        },
        fold && {
          transform: [
            {translateX: follow([0, fold.end], [0, fold.x ?? 0])},
            {translateY: follow([0, fold.end], [0, fold.y ?? 0])},
            {scale: follow([0, fold.end], [1, fold.scale ?? 1])},
          ],
        },
      ]}
    />
  );
};
