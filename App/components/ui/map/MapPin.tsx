import {Circle, Path, Svg} from 'App/platform/pictures/svg';
import {Colors} from 'App/theme/Colors';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withSpring} from 'react-native-reanimated';

const WIDTH = 36;
const HEIGHT = 46;
const LIFT = 10;

type MapPinProps = {
  isLifted: boolean;
  /** Height of the covered part at the bottom of the map. */
  bottom: number;
};

/** Pin in the middle of the visible part of a map. */
export const MapPin = ({isLifted, bottom}: MapPinProps) => {
  const lift = useSharedValue(0);
  useEffect(() => lift.set(withSpring(isLifted ? 1 : 0, {duration: 250})), [isLifted, lift]);
  const pinStyle = useAnimatedStyle(() => ({transform: [{translateY: -LIFT * lift.get()}]}));
  const shadowStyle = useAnimatedStyle(() => ({transform: [{scale: 1 - 0.4 * lift.get()}]}));
  return (
    <View style={[styles.place, {bottom}]} testID="mapPin">
      <Animated.View style={[styles.shadow, shadowStyle]} />
      <Animated.View style={[styles.pin, pinStyle]}>
        <Svg width={WIDTH} height={HEIGHT} viewBox="0 0 36 46">
          <Path
            d="M18 1.5C8.6 1.5 1.5 8.7 1.5 17.7 1.5 29.5 14 37 18 44.5 22 37 34.5 29.5 34.5 17.7 34.5 8.7 27.4 1.5 18 1.5z"
            fill={Colors.taviBlue}
            stroke={Colors.white}
            strokeWidth={2.5}
          />
          <Circle cx={18} cy={17.5} r={5.5} fill={Colors.white} />
        </Svg>
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  // The tip of the pin is in the middle.
  pin: {position: 'absolute', marginTop: -HEIGHT, top: '50%'},
  shadow: {width: 12, height: 6, borderRadius: 6, backgroundColor: Colors.black40},
});
