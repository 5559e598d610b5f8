import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {Inert} from 'App/platform/Inert';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {type PropsWithChildren, type ReactNode, useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import Animated, {
  clamp,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {StoryPressable} from './StoryPressable';

type StoriesContainerProps = {
  /** Number of groups. */
  count: number;
  /** Index of the open group. */
  group: number;
  renderItem: (group: number) => ReactNode;
  isClosed: boolean;
  onStep: (by: 1 | -1) => void;
  onHold: (isHeld: boolean) => void;
  /** Called with true when a drag begins, and with false when a touch ends, even after a tap. */
  onDrag: (isDragged: boolean) => void;
  onChangeGroup: (group: number) => void;
  /** Called if the user drags the stories away. The parent should then set `isClosed`. */
  onClose: () => void;
  /** Called once the closed stories are off the screen. */
  onClosed: () => void;
};

type AnimatedStoryProps = PropsWithChildren<{
  index: number;
  isOpen: boolean;
  width: number;
  /** Index of the visible group. A fraction while one group slides over another. */
  position: SharedValue<number>;
}>;

export const TURN_MS = TimeDelay.delay200;
/** Distance that a finger moves up or down before the stories follow it. */
const START_TRANSITION = 100;
/** If the finger has moved further up or down than this when it lifts, the stories close. */
const CLOSING_DISTANCE = deviceConfig.hasNotch ? 120 : 100;
/** When the finger lifts, its movement is extrapolated by this time to find the group to open. */
const CARRY_SECONDS = 0.15;
const DRAG_DISTANCE = 12;

/** Group of stories. Covers the previous one and slides off it to the right. */
const AnimatedStory = ({index, isOpen, width, position, children}: AnimatedStoryProps) => {
  const positionStyle = useAnimatedStyle(() => ({
    transform: [{translateX: clamp(index - position.value, 0, 1) * width}],
  }));
  return (
    <Animated.View
      style={[styles.story, positionStyle]}
      pointerEvents={isOpen ? 'box-none' : 'none'}
    >
      <Inert isInert={!isOpen}>{children}</Inert>
    </Animated.View>
  );
};

type DragValues = {
  /** Index of the visible group. A fraction during a drag. */
  position: SharedValue<number>;
  /** Vertical offset of all stories. */
  shift: SharedValue<number>;
  width: number;
};

const useDragGesture = (
  {count, group, isClosed, onDrag, onChangeGroup, onClose}: StoriesContainerProps,
  {position, shift, width}: DragValues,
) => {
  /** A drag that begins sideways stays sideways, even if the finger drifts. */
  const direction = useSharedValue<'none' | 'sideways' | 'upright'>('none');

  return Gesture.Pan()
    .enabled(!isClosed)
    .minDistance(DRAG_DISTANCE)
    .onStart(() => {
      direction.set('none');
      scheduleOnRN(onDrag, true);
    })
    .onUpdate(({translationX, translationY}) => {
      // Wait until the finger has moved, because the first update can arrive earlier.
      if (direction.value === 'none' && (translationX || translationY)) {
        const isSideways = Math.abs(translationX) > Math.abs(translationY);
        direction.set(isSideways ? 'sideways' : 'upright');
      }
      if (direction.value === 'sideways') {
        // Drag the open group aside, until the next or previous one is fully visible.
        const offset = clamp(-translationX / width, -1, 1);
        position.set(clamp(group + offset, 0, count - 1));
      } else if (direction.value === 'upright') {
        // The stories only follow the finger after the first `START_TRANSITION` pixels.
        const distance = Math.max(0, Math.abs(translationY) - START_TRANSITION);
        shift.set(translationY < 0 ? -distance : distance);
      }
    })
    .onEnd(({translationX, translationY, velocityX}) => {
      if (direction.value === 'sideways') {
        const extrapolatedX = translationX + velocityX * CARRY_SECONDS;
        const groupsMoved = Math.round(-extrapolatedX / width);
        // A swipe moves by one group at most, and not past the first or the last one.
        const step = clamp(groupsMoved, -1, 1);
        const target = clamp(group + step, 0, count - 1);
        position.set(withTiming(target, {duration: TURN_MS}));
        scheduleOnRN(onChangeGroup, target);
      } else if (Math.abs(translationY) > CLOSING_DISTANCE) {
        scheduleOnRN(onClose);
      } else {
        shift.set(withTiming(0, {duration: TimeDelay.delay100}));
      }
    })
    .onFinalize(() => {
      scheduleOnRN(onDrag, false);
    });
};

type SidesProps = Pick<StoriesContainerProps, 'onStep' | 'onHold'>;

/**
 * Touch areas for the previous page on the left and the next page on the right. The top left corner
 * only pauses the story.
 */
const Sides = ({onStep, onHold}: SidesProps) => (
  <View style={styles.sides}>
    <View style={ApplicationStyles.flex}>
      <StoryPressable style={styles.top} onHold={onHold} aria-hidden tabIndex={-1} />
      <StoryPressable
        style={ApplicationStyles.flex}
        onPress={() => onStep(-1)}
        onHold={onHold}
        accessibilityLabel="Предыдущая история"
      />
    </View>
    <StoryPressable
      style={ApplicationStyles.flex}
      onPress={() => onStep(1)}
      onHold={onHold}
      accessibilityLabel="Следующая история"
    />
  </View>
);

/** Groups of stories. Swipe sideways to change the group, up or down to close them. */
export const StoriesContainer = (props: StoriesContainerProps) => {
  const {count, group, isClosed, onStep, onHold, onClosed} = props;
  const {width, height} = useOrientation().screen;
  const position = useSharedValue(group);
  const shift = useSharedValue(0);

  useEffect(() => {
    position.set(withTiming(group, {duration: TURN_MS}));
  }, [position, group]);

  const reportClosed = useEffectEvent(() => onClosed());
  /** Slides the stories off the screen in the direction of the drag, by default down. */
  const leave = useEffectEvent(() => {
    const target = shift.value < 0 ? -height : height;
    shift.set(
      withTiming(target, {duration: TURN_MS}, () => {
        scheduleOnRN(reportClosed);
      }),
    );
  });
  useEffect(() => {
    if (isClosed) {
      leave();
    }
  }, [isClosed]);

  const drag = useDragGesture(props, {position, shift, width});
  const dragStyle = useAnimatedStyle(() => ({transform: [{translateY: shift.value}]}));
  return (
    <GestureDetector gesture={drag}>
      <Animated.View style={[ApplicationStyles.flex, dragStyle]} testID="storiesContainer">
        {/* Behind the groups. Receives the presses that miss the buttons of a story. */}
        <Sides onStep={onStep} onHold={onHold} />
        {Array.from({length: count}, (_group, index) => index)
          // Also render the neighbouring groups, so that they are ready when the user swipes.
          .filter(index => Math.abs(index - group) <= 1)
          .map(index => (
            <AnimatedStory
              key={index}
              index={index}
              isOpen={index === group}
              width={width}
              position={position}
            >
              {props.renderItem(index)}
            </AnimatedStory>
          ))}
      </Animated.View>
    </GestureDetector>
  );
};

const styles = StyleSheet.create({
  sides: {...StyleSheet.absoluteFill, flexDirection: 'row'},
  // Area around the label "Реклама". Presses that just miss the label do nothing.
  top: {height: 130},
  story: {
    ...StyleSheet.absoluteFill,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.grey87,
  },
});
