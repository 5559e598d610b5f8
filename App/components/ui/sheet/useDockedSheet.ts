import {useEffect, useState} from 'react';
import {type LayoutChangeEvent, useWindowDimensions} from 'react-native';
import {Gesture} from 'react-native-gesture-handler';
import {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {useSheetScroll} from './useSheetScroll';

const SLIDE = {duration: 250};
const SHADE = 0.7;
/** Points a second. */
const QUICK = 500;

/** The stop that a pull ends at: a quick finger means the next one on its way, a slow one the nearest. */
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

/**
 * A panel at the lower edge that rests at one of several heights, the lowest first; they depend on the room that it
 * has. Without them only its handle is seen until it is pressed or pulled up, and then all of its content.
 */
export const useDockedSheet = (getStops?: (room: number) => readonly number[], first = 0) => {
  const {height: windowHeight} = useWindowDimensions();
  const [measuredRoom, setRoom] = useState<number>();
  const room = measuredRoom ?? windowHeight;
  const [measured, setMeasured] = useState(0);
  const snapPoints = getStops?.(room) ?? [0, measured];
  /** A record, so that a sheet let go where it was also slides back. */
  const [rest, setRest] = useState({snapIndex: first});
  const snapIndex = Math.min(rest.snapIndex, snapPoints.length - 1);
  /** The content lives until the panel has sunk again. */
  const [isPresent, setIsPresent] = useState(first > 0);
  const [lowest = 0] = snapPoints;
  const highest = snapPoints.at(-1) ?? 0;
  const target = snapPoints[snapIndex] ?? 0;
  /** How much of the panel can be seen. */
  const height = useSharedValue(target);
  const start = useSharedValue(0);
  const {gestures, scroll} = useSheetScroll();
  const {isScrolling} = scroll;

  const moveTo = (next: number) => {
    setIsPresent(isStill => isStill || next > 0);
    setRest({snapIndex: next});
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: `rest` also brings back what was let go.
  useEffect(() => {
    height.set(
      withTiming(target, SLIDE, hasEnded => {
        if (hasEnded && snapIndex === 0) {
          scheduleOnRN(setIsPresent, false);
        }
      }),
    );
  }, [rest, snapIndex, target, height]);

  const letGo = (seen: number, speedUp: number) => moveTo(findSnapIndex(snapPoints, seen, speedUp));
  const pull = Gesture.Pan()
    .simultaneousWithExternalGesture(...gestures)
    .activeOffsetY([-8, 8])
    .failOffsetX([-16, 16])
    .onStart(() => {
      start.set(height.get());
      scheduleOnRN(setIsPresent, true);
    })
    .onUpdate(({translationY}) => {
      if (!isScrolling.get()) {
        height.set(Math.min(highest, Math.max(lowest, start.get() - translationY)));
      }
    })
    .onEnd(({velocityY}) => {
      if (!isScrolling.get()) {
        scheduleOnRN(letGo, height.get(), -velocityY);
      }
    });

  const contentStyle = useAnimatedStyle(() => ({height: height.get()}));
  const shadeStyle = useAnimatedStyle(() => ({
    opacity: highest ? (SHADE * (height.get() - lowest)) / (highest - lowest) : 0,
  }));

  return {
    snapPoints,
    snapIndex,
    moveTo,
    /** On to the next stop, from the highest to the lowest. */
    toggle: () => moveTo((snapIndex + 1) % snapPoints.length),
    isOpen: snapIndex > 0,
    isPresent,
    close: () => moveTo(0),
    pull,
    /** For what scrolls in it: below its highest stop a finger moves the panel. */
    scroll: {...scroll, isHeld: snapIndex < snapPoints.length - 1},
    height,
    measure: ({nativeEvent}: LayoutChangeEvent) => setMeasured(nativeEvent.layout.height),
    room,
    /** In a browser a page behind another has no height. */
    setRoom: (measured = 0) => setRoom(before => measured || before),
    contentStyle,
    shadeStyle,
  };
};

export type DockedSheetState = ReturnType<typeof useDockedSheet>;
