import {KeyboardScrollView} from 'App/platform/keyboard';
import type {Ref} from 'react';
import {Animated, type ScrollView, type ScrollViewProps, type ViewProps} from 'react-native';

export type TrackedScrollViewProps = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** Kept at how far the view is scrolled, at every frame. */
  scrollY: Animated.Value;
  /** How far the scrolling has to be followed: beyond that `scrollY` stays at this value in browsers. */
  end: number;
};

export type ScrollAnimatedViewProps = ViewProps & {
  scrollY: Animated.Value;
  /** Moves up with the page, but no further than this. */
  rise?: number;
  /** Fades away while the page is scrolled from here to there; with a larger first number it appears. */
  fade?: readonly [from: number, to: number];
  /** Moves and shrinks with the page, and is done once that is scrolled so far. */
  fold?: {end: number; x?: number; y?: number; scale?: number};
};

const AnimatedScrollView = Animated.createAnimatedComponent(KeyboardScrollView);

/** A scroll view that other views follow. Phones move them on the UI thread. */
export const TrackedScrollView = (props: TrackedScrollViewProps) => {
  const {scrollY, end, onScroll, ...others} = props;
  const follow = Animated.event([{nativeEvent: {contentOffset: {y: scrollY}}}], {
    useNativeDriver: true,
    listener: onScroll,
  });
  return <AnimatedScrollView {...others} onScroll={follow} />;
};

/** A view that moves or fades as a page scrolls. */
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
