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
  /** Lighter greys in the dark scheme. */
  isLighter?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

const {isIOS} = deviceConfig;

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

/** The system's switch in the app's colours. On Android a pill under it carries the colour. */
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
        // Browsers draw the knob of a switched-on switch in a colour of its own.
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

const scaled = {transform: [{scale: 0.7742}]};
const PLATFORM_STYLE: ViewStyle | undefined = Platform.select({
  ios: {...scaled, marginTop: 3, marginRight: -6},
  android: {...scaled, marginTop: -5, marginRight: -5, height: 30},
  // The knob is as high as the switch and runs inside the pill.
  web: {width: 32, height: 16, margin: 2},
});
