import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';

type SwipeAreaProps = PropsWithChildren<{
  /** Called after a horizontal swipe. `step` is 1 for the next tab and -1 for the previous one. */
  onSwipe: (step: number) => void;
}>;

/** Distance after which a touch counts as a horizontal swipe, or as scrolling. */
const SLACK = 5;

export const SwipeArea = ({onSwipe, children}: SwipeAreaProps) => {
  const swipe = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-SLACK, SLACK])
    .failOffsetY([-SLACK, SLACK])
    .onEnd(({translationX}) => onSwipe(-Math.sign(translationX)));
  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <View collapsable={false}>{children}</View>
    </GestureDetector>
  );
};
