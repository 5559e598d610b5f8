import {useEffect, useState} from 'react';
import {type LayoutChangeEvent, useWindowDimensions} from 'react-native';
import {Gesture} from 'react-native-gesture-handler';
import {
  clamp,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {useSheetScroll} from './useSheetScroll';

const SLIDE = {duration: 250};
const SHADE = 0.7;
/** Minimum speed of a fast drag, in points per second. */
const QUICK = 500;

/**
 * Returns the index of the snap point that a sheet moves to after a drag: the next one in the same
 * direction after a fast drag, otherwise the nearest.
 */
export const findSnapIndex = (
  heights: readonly number[],
  height: number,
  speedUp: number,
): number => {
  const last = heights.length - 1;
  if (speedUp > QUICK) {
    const next = heights.findIndex(stop => stop > height);
    return next < 0 ? last : next;
  }
  if (speedUp < -QUICK) {
    return Math.max(
      0,
      heights.findLastIndex(stop => stop < height),
    );
  }
  const distances = heights.map(stop => Math.abs(stop - height));
  return distances.indexOf(Math.min(...distances));
};

type Pull = {
  /** Visible height of the panel. Follows the finger. */
  height: SharedValue<number>;
  lowest: number;
  highest: number;
  onStart: () => void;
  /** `speedUp` is the upward speed. It is negative if the finger was moving down. */
  onRelease: (visibleHeight: number, speedUp: number) => void;
};

/**
 * Gesture that changes a panel's height between `lowest` and `highest`. While the user scrolls the
 * panel's content, the panel doesn't move.
 */
const usePull = ({height, lowest, highest, onStart, onRelease}: Pull) => {
  const startHeight = useSharedValue(0);
  const {gestures, scroll} = useSheetScroll();
  const {isScrolling} = scroll;
  const pull = Gesture.Pan()
    .withTestId('pull')
    .simultaneousWithExternalGesture(...gestures)
    .activeOffsetY([-8, 8])
    .failOffsetX([-16, 16])
    .onStart(() => {
      startHeight.set(height.get());
      scheduleOnRN(onStart);
    })
    .onUpdate(({translationY}) => {
      if (!isScrolling.get()) {
        height.set(clamp(startHeight.get() - translationY, lowest, highest));
      }
    })
    .onEnd(({velocityY}) => {
      if (!isScrolling.get()) {
        scheduleOnRN(onRelease, height.get(), -velocityY);
      }
    })
    .onFinalize(() => {
      // Only a touch on the list updates this value, but the next drag may start on the handle.
      isScrolling.set(false);
    });
  return {pull, scroll};
};

/**
 * Panel at the bottom edge that rests at one of several snap points. `getStops` returns the snap
 * points for the available height, the lowest first. By default, the panel shows either only its
 * handle or all of its content.
 */
export const useDockedSheet = (
  getStops?: (room: number) => readonly number[],
  initialIndex = 0,
) => {
  const {height: windowHeight} = useWindowDimensions();
  const [measuredRoom, setRoom] = useState<number>();
  /** Height that is available for the panel. */
  const room = measuredRoom ?? windowHeight;
  const [contentHeight, setContentHeight] = useState(0);
  const snapPoints = getStops?.(room) ?? [0, contentHeight];
  /**
   * Each move sets a new object, so that a release at the same snap point also starts the
   * animation.
   */
  const [lastMove, setLastMove] = useState({snapIndex: initialIndex});
  const snapIndex = Math.min(lastMove.snapIndex, snapPoints.length - 1);
  /** Keeps the content mounted until the panel has closed. */
  const [isMounted, setIsMounted] = useState(initialIndex > 0);
  const [lowest = 0] = snapPoints;
  const highest = snapPoints.at(-1) ?? 0;
  const targetHeight = snapPoints[snapIndex] ?? 0;
  /** Visible height of the panel. */
  const height = useSharedValue(targetHeight);

  const moveTo = (next: number) => {
    setIsMounted(wasMounted => wasMounted || next > 0);
    setLastMove({snapIndex: next});
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: `lastMove` also starts the animation after a release at the same snap point.
  useEffect(() => {
    height.set(
      withTiming(targetHeight, SLIDE, hasEnded => {
        if (hasEnded && snapIndex === 0) {
          scheduleOnRN(setIsMounted, false);
        }
      }),
    );
  }, [lastMove, snapIndex, targetHeight, height]);

  const {pull, scroll} = usePull({
    height,
    lowest,
    highest,
    onStart: () => setIsMounted(true),
    onRelease: (visibleHeight, speedUp) =>
      moveTo(findSnapIndex(snapPoints, visibleHeight, speedUp)),
  });

  const contentStyle = useAnimatedStyle(() => ({height: height.get()}));
  const backdropStyle = useAnimatedStyle(() => ({
    opacity: highest ? (SHADE * (height.get() - lowest)) / (highest - lowest) : 0,
  }));

  return {
    snapPoints,
    snapIndex,
    moveTo,
    /** Moves to the next snap point, and from the highest to the lowest. */
    toggle: () => moveTo((snapIndex + 1) % snapPoints.length),
    isOpen: snapIndex > 0,
    isMounted,
    close: () => moveTo(0),
    pull,
    /** Below the highest snap point, a drag moves the panel instead of scrolling its content. */
    scroll: {...scroll, isScrollDisabled: snapIndex < snapPoints.length - 1},
    height,
    measure: ({nativeEvent}: LayoutChangeEvent) => setContentHeight(nativeEvent.layout.height),
    room,
    /** Ignores a height of 0, which browsers report while another page covers this one. */
    setRoom: (newRoom = 0) => setRoom(previousRoom => newRoom || previousRoom),
    contentStyle,
    backdropStyle,
  };
};

export type DockedSheetState = ReturnType<typeof useDockedSheet>;
