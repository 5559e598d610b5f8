import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

export type Range = readonly [from: number, to: number];

type RangeSliderProps = {
  min: number;
  max: number;
  step?: number;
  value: Range;
  /** Called while a thumb moves. */
  onChange: (value: Range) => void;
  onRelease: (value: Range) => void;
};

const THUMB = 24;

type ThumbDrag = {
  /** Positions of the thumbs on the track. */
  lowerThumb: SharedValue<number>;
  upperThumb: SharedValue<number>;
  trackLength: number;
  onMove: (lowerPosition: number, upperPosition: number) => void;
  onEnd: (lowerPosition: number, upperPosition: number) => void;
};

/**
 * Returns a gesture that drags the nearest thumb. A thumb stops at the other thumb. A vertical drag
 * moves no thumb, so that the page can scroll.
 */
const useThumbDrag = ({lowerThumb, upperThumb, trackLength, onMove, onEnd}: ThumbDrag) => {
  const startPosition = useSharedValue(0);
  const isUpperDragged = useSharedValue(false);

  return Gesture.Pan()
    .activeOffsetX([-4, 4])
    .failOffsetY([-16, 16])
    .onStart(({x, translationX}) => {
      const position = x - translationX - THUMB / 2;
      isUpperDragged.set(
        Math.abs(position - upperThumb.value) < Math.abs(position - lowerThumb.value),
      );
      startPosition.set(isUpperDragged.value ? upperThumb.value : lowerThumb.value);
    })
    .onUpdate(({translationX}) => {
      // If both thumbs are at the same position, let the direction of the drag decide which one
      // moves. The direction is unknown until the first movement.
      if (lowerThumb.value === upperThumb.value && lowerThumb.value === startPosition.value) {
        isUpperDragged.set(translationX > 0);
      }
      const position = startPosition.value + translationX;
      if (isUpperDragged.value) {
        upperThumb.set(Math.min(trackLength, Math.max(lowerThumb.value, position)));
      } else {
        lowerThumb.set(Math.min(upperThumb.value, Math.max(0, position)));
      }
      scheduleOnRN(onMove, lowerThumb.value, upperThumb.value);
    })
    .onEnd(() => {
      scheduleOnRN(onEnd, lowerThumb.value, upperThumb.value);
    });
};

/**
 * Slider with two thumbs. Hidden from screen readers, because the text fields next to the slider do
 * the same.
 */
export const RangeSlider = ({min, max, step = 1, ...props}: RangeSliderProps) => {
  const {value, onChange, onRelease} = props;
  const styles = useStyles();
  const [width, setWidth] = useState(0);
  const trackLength = Math.max(width - THUMB, 1);
  /** Value during a drag, otherwise undefined. */
  const draggedValue = useRef<Range>(undefined);
  /** Positions of the thumbs on the track. */
  const lowerThumb = useSharedValue(0);
  const upperThumb = useSharedValue(0);

  const [lower, upper] = value;
  useEffect(() => {
    // Don't move the thumbs to the value that the slider itself has reported during a drag. This
    // value is rounded to a step, so the thumb would jump away from the finger.
    if (draggedValue.current?.[0] !== lower || draggedValue.current[1] !== upper) {
      const getPosition = (bound: number) => ((bound - min) / (max - min)) * trackLength;
      lowerThumb.set(getPosition(lower));
      upperThumb.set(getPosition(upper));
    }
  }, [lower, upper, min, max, trackLength, lowerThumb, upperThumb]);

  // At the end of the track, return `max` even if it isn't a whole number of steps from `min`.
  const toValue = (position: number) =>
    position >= trackLength
      ? max
      : min + Math.round(((position / trackLength) * (max - min)) / step) * step;
  const handleMove = (lowerPosition: number, upperPosition: number) => {
    draggedValue.current = [toValue(lowerPosition), toValue(upperPosition)];
    onChange(draggedValue.current);
  };
  const handleRelease = (lowerPosition: number, upperPosition: number) => {
    draggedValue.current = undefined;
    onRelease([toValue(lowerPosition), toValue(upperPosition)]);
  };

  const drag = useThumbDrag({
    lowerThumb,
    upperThumb,
    trackLength,
    onMove: handleMove,
    onEnd: handleRelease,
  });
  const lowerThumbStyle = useAnimatedStyle(() => ({transform: [{translateX: lowerThumb.value}]}));
  const upperThumbStyle = useAnimatedStyle(() => ({transform: [{translateX: upperThumb.value}]}));
  const chosenStyle = useAnimatedStyle(() => ({
    left: lowerThumb.value + THUMB / 2,
    width: upperThumb.value - lowerThumb.value,
  }));

  return (
    <GestureDetector gesture={drag}>
      <View
        style={styles.slider}
        onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}
        aria-hidden
        testID="rangeSlider"
      >
        <View style={styles.track} />
        <Animated.View style={[styles.chosen, chosenStyle]} />
        <Animated.View style={[styles.thumb, lowerThumbStyle]} />
        <Animated.View style={[styles.thumb, upperThumbStyle]} />
      </View>
    </GestureDetector>
  );
};

const line = {position: 'absolute', top: 18, height: 4, borderRadius: 2} as const;

const useStyles = themed(theme => ({
  slider: {height: 40},
  track: {
    ...line,
    left: THUMB / 2,
    right: THUMB / 2,
    backgroundColor: theme.isDarkMode ? Colors.grey66 : Colors.grey12,
  },
  chosen: {...line, backgroundColor: Colors.taviBlue},
  thumb: {
    position: 'absolute',
    top: 8,
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
    borderWidth: 2,
    borderColor: Colors.taviBlue,
    backgroundColor: Colors.white,
  },
}));
