import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated';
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

/**
 * Slider with two thumbs. A drag moves the nearest thumb. Keyboards and screen readers use the text
 * fields next to the slider.
 */
export const RangeSlider = ({min, max, step = 1, ...props}: RangeSliderProps) => {
  const {value, onChange, onRelease} = props;
  const styles = useStyles();
  const [width, setWidth] = useState(0);
  const length = Math.max(width - THUMB, 1);
  /** Value during a drag, otherwise undefined. */
  const draggedValue = useRef<Range>(undefined);
  /** Positions of the thumbs on the track. */
  const from = useSharedValue(0);
  const to = useSharedValue(0);
  /** Position of the dragged thumb at the start of the drag. */
  const start = useSharedValue(0);
  /** Whether the user drags the upper thumb. */
  const isUpper = useSharedValue(false);

  const [lower, upper] = value;
  useEffect(() => {
    // Ignore the value that the slider itself has reported during a drag. It is rounded to a step,
    // so the thumb would jump away from the finger.
    if (draggedValue.current?.[0] !== lower || draggedValue.current[1] !== upper) {
      const getPosition = (bound: number) => ((bound - min) / (max - min)) * length;
      from.set(getPosition(lower));
      to.set(getPosition(upper));
    }
  }, [lower, upper, min, max, length, from, to]);

  // At the end of the track, return `max` even if it isn't a whole number of steps from `min`.
  const toValue = (position: number) =>
    position >= length ? max : min + Math.round(((position / length) * (max - min)) / step) * step;
  const follow = (lowerPosition: number, upperPosition: number) => {
    draggedValue.current = [toValue(lowerPosition), toValue(upperPosition)];
    onChange(draggedValue.current);
  };
  const release = (lowerPosition: number, upperPosition: number) => {
    draggedValue.current = undefined;
    onRelease([toValue(lowerPosition), toValue(upperPosition)]);
  };

  const drag = Gesture.Pan()
    .activeOffsetX([-4, 4])
    .failOffsetY([-16, 16])
    .onStart(({x, translationX}) => {
      const position = x - translationX - THUMB / 2;
      isUpper.set(Math.abs(position - to.value) < Math.abs(position - from.value));
      start.set(isUpper.value ? to.value : from.value);
    })
    .onUpdate(({translationX}) => {
      // If both thumbs are at the same position, the direction of the drag decides which one moves.
      // At the start of a drag, the direction is still unknown.
      if (from.value === to.value && from.value === start.value) {
        isUpper.set(translationX > 0);
      }
      const position = start.value + translationX;
      if (isUpper.value) {
        to.set(Math.min(length, Math.max(from.value, position)));
      } else {
        from.set(Math.min(to.value, Math.max(0, position)));
      }
      scheduleOnRN(follow, from.value, to.value);
    })
    .onEnd(() => {
      scheduleOnRN(release, from.value, to.value);
    });

  const fromStyle = useAnimatedStyle(() => ({transform: [{translateX: from.value}]}));
  const toStyle = useAnimatedStyle(() => ({transform: [{translateX: to.value}]}));
  const chosenStyle = useAnimatedStyle(() => ({
    left: from.value + THUMB / 2,
    width: to.value - from.value,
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
        <Animated.View style={[styles.thumb, fromStyle]} />
        <Animated.View style={[styles.thumb, toStyle]} />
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
