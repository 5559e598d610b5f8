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
  /** How much of the page has played, from 0 to 1. */
  progress: number;
  /** In so many ms the rest will have played; absent while the page waits. */
  rest?: number;
};

/** How far a page of a story has come. */
export const StoryStripe = ({progress, rest}: StoryStripeProps) => {
  const filled = useSharedValue(progress);
  useEffect(() => {
    filled.set(progress);
    if (rest !== undefined) {
      filled.set(withTiming(1, {duration: rest, easing: Easing.linear}));
    }
    return () => cancelAnimation(filled);
  }, [filled, progress, rest]);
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
