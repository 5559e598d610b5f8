import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

type SearchProgressProps = {
  /** Uploaded share of the photo, from 0 to 1. */
  uploaded: number;
};

const WIDTH = 220;
const DOT_MS = 500;
const UPLOAD_MS = 1000;
/** About as long as the search takes on the server. */
const SEARCH_MS = 6000;

const Dot = ({index, wave}: {index: number; wave: SharedValue<number>}) => {
  const style = useAnimatedStyle(() => ({
    opacity: interpolate(wave.value, [index / 3, (index + 1) / 3], [0, 1], 'clamp'),
  }));
  return <Animated.Text style={[styles.text, style]}>.</Animated.Text>;
};

/**
 * Progress bar over the photo that the user searches with. The upload fills its first half, and the
 * search on the server the second.
 */
export const SearchProgress = ({uploaded}: SearchProgressProps) => {
  const done = useSharedValue(0);
  const wave = useSharedValue(0);
  useEffect(() => {
    wave.set(withRepeat(withTiming(1, {duration: DOT_MS}), -1, true));
  }, [wave]);
  useEffect(() => {
    // The server doesn't report the progress of the search, so the second half fills steadily.
    const upload = withTiming(uploaded / 2, {duration: UPLOAD_MS});
    done.set(uploaded < 1 ? upload : withSequence(upload, withTiming(1, {duration: SEARCH_MS})));
  }, [done, uploaded]);
  const fill = useAnimatedStyle(() => ({width: done.value * WIDTH}));
  return (
    <View style={styles.overlay} accessibilityRole="progressbar" testID="searchProgress">
      <View style={styles.track}>
        <Animated.View style={[styles.fill, fill]} />
      </View>
      <View style={styles.line}>
        <FText style={styles.text}>Ищем подходящий вариант</FText>
        {[0, 1, 2].map(index => (
          <Dot key={index} index={index} wave={wave} />
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    backgroundColor: Colors.black38,
  },
  track: {
    width: WIDTH,
    height: 3,
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: 'rgba(255, 255, 255, 0.4)',
  },
  fill: {height: 3, borderRadius: 6, backgroundColor: Colors.white},
  line: {flexDirection: 'row'},
  text: {...Fonts.type.base16, color: Colors.white},
});
