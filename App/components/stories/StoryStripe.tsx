import {Colors} from 'App/theme/Colors';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

type StoryStripeProps = {
  /** Share of the bar that is filled at first, from 0 to 1. */
  progress: number;
  /** Time in ms until the bar is full. Undefined while the page doesn't play. */
  remainingTime?: number;
};

export const StoryStripe = ({progress, remainingTime}: StoryStripeProps) => {
  const filled = useSharedValue(progress);
  useEffect(() => {
    filled.set(progress);
    if (remainingTime !== undefined) {
      filled.set(withTiming(1, {duration: remainingTime, easing: Easing.linear}));
    }
    return () => cancelAnimation(filled);
  }, [filled, progress, remainingTime]);
  const fill = useAnimatedStyle(() => ({width: `${Math.min(1, filled.value) * 100}%`}));
  return (
    <View style={styles.track}>
      <Animated.View style={[styles.fill, fill]} />
    </View>
  );
};

const styles = StyleSheet.create({
  track: {
    flex: 1,
    height: 3,
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: Colors.white40,
  },
  fill: {height: 3, borderRadius: 4, backgroundColor: Colors.white},
});
