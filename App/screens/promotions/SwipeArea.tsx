import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';

type SwipeAreaProps = PropsWithChildren<{
  /** 1 leads on, -1 back. */
  onSwipe: (step: number) => void;
}>;

/** Beyond it a finger moves sideways, or scrolls. */
const SLACK = 5;

/** A swipe sideways over what it holds leads to a neighbour. */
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
