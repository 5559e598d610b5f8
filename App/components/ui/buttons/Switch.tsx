import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {
  Platform,
  Switch as PlatformSwitch,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

type SwitchProps = {
  value: boolean;
  onValueChange: (value: boolean, before: boolean) => void;
  disabled?: boolean;
  isDarkMode?: boolean;
  /** Uses a lighter grey for the track in dark mode, except on iOS. */
  isLighter?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

const {isIOS} = deviceConfig;

/** Returns the colour of the track on Android and the web. */
const getPillColor = ({value, disabled, isDarkMode, isLighter}: SwitchProps) => {
  if (value && !disabled) {
    return Colors.taviBlue;
  }
  if (isDarkMode) {
    return isLighter ? Colors.grey66 : Colors.grey76;
  }
  if (value) {
    return Colors.grey54;
  }
  return disabled ? Colors.grey4 : Colors.grey12;
};

/**
 * Native switch in the app's colours. On Android and the web, the view around it provides the
 * track.
 */
export const Switch = (props: SwitchProps) => {
  const {value, onValueChange, disabled, style} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const onColor = disabled ? (isDarkMode ? Colors.grey76 : Colors.grey54) : Colors.taviBlue;
  const knob = disabled && isDarkMode ? Colors.grey66 : Colors.white;
  return (
    <View
      style={[
        styles.container,
        style,
        !isIOS && [styles.pill, {backgroundColor: getPillColor({...props, isDarkMode})}],
      ]}
    >
      <PlatformSwitch
        value={value}
        onValueChange={next => onValueChange(next, value)}
        disabled={disabled}
        accessibilityLabel={props.accessibilityLabel}
        testID={props.testID ?? `rowSwitch-${value}`}
        trackColor={isIOS ? {true: onColor} : {true: Colors.transparent, false: Colors.transparent}}
        thumbColor={isIOS ? undefined : knob}
        ios_backgroundColor={isDarkMode ? Colors.grey76 : undefined}
        // Keep the knob's colour when the switch is on. Only react-native-web has this prop, so the
        // types of React Native don't contain it.
        {...{activeThumbColor: knob}}
        style={PLATFORM_STYLE}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  container: {marginLeft: 3},
  pill: {width: 36, height: 20, borderRadius: 10},
});

// 24 / 31: scales the iOS switch, which is 31 points high, to a height of 24 points.
const scaled = {transform: [{scale: 0.7742}]};
const PLATFORM_STYLE: ViewStyle | undefined = Platform.select({
  ios: {...scaled, marginTop: 3, marginRight: -6},
  android: {...scaled, marginTop: -5, marginRight: -5, height: 30},
  // The knob is as high as the switch. The margin keeps it inside the track.
  web: {width: 32, height: 16, margin: 2},
});
