import {CutoutOverlay} from 'App/components/ui/layout/CutoutOverlay';
import {Colors} from 'App/theme/Colors';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';

/** Width of the frame as a share of the camera view's width. */
const WIDTH = 0.8;
/** Height of the frame as a share of its width. */
const HEIGHT = 0.45;
/** Length of a corner's lines as a share of the frame's width. */
const CORNER = 0.175;
/** Vertical centre of the frame as a share of the camera view's height. */
const MIDDLE = 0.45;
const PULSE_MS = 500;

/** Frame over the camera view that shows where to hold a barcode. */
export const SearchFrame = () => {
  const [area, setArea] = useState({width: 0, height: 0});
  const width = area.width * WIDTH;
  const height = width * HEIGHT;
  const corner = {width: width * CORNER, height: width * CORNER};

  const glow = useSharedValue(0);
  useEffect(() => {
    glow.set(withRepeat(withTiming(1, {duration: PULSE_MS}), -1, true));
  }, [glow]);
  const pulse = useAnimatedStyle(() => ({
    borderColor: interpolateColor(glow.value, [0, 1], [Colors.white10, Colors.white]),
  }));

  return (
    <View
      style={styles.area}
      onLayout={({nativeEvent}) => setArea(nativeEvent.layout)}
      testID="searchFrame"
    >
      <View
        style={[
          styles.window,
          {width, height, left: (area.width - width) / 2, top: area.height * MIDDLE - height / 2},
        ]}
      >
        <CutoutOverlay color={Colors.black54} />
        {CORNERS.map(cornerPosition => (
          <Animated.View
            key={Object.keys(cornerPosition).join()}
            style={[styles.corner, corner, cornerPosition, pulse]}
          />
        ))}
      </View>
    </View>
  );
};

const CORNERS = [
  {top: 0, left: 0, borderTopWidth: 2, borderLeftWidth: 2, borderTopLeftRadius: 3},
  {top: 0, right: 0, borderTopWidth: 2, borderRightWidth: 2, borderTopRightRadius: 3},
  {bottom: 0, left: 0, borderBottomWidth: 2, borderLeftWidth: 2, borderBottomLeftRadius: 3},
  {bottom: 0, right: 0, borderBottomWidth: 2, borderRightWidth: 2, borderBottomRightRadius: 3},
];

const styles = StyleSheet.create({
  area: {...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none'},
  window: {position: 'absolute'},
  corner: {position: 'absolute'},
});
