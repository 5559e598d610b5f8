import {Colors} from 'App/theme/Colors';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {type StyleProp, TouchableOpacity, View, type ViewStyle} from 'react-native';

type RadioButtonProps<Value> = {
  isChecked?: boolean;
  disabled?: boolean;
  /** Passed to `onValueChange`. */
  value?: Value;
  /**
   * If undefined, the button can't be pressed on its own, because the row around it handles
   * presses.
   */
  onValueChange?: (value: Value) => void;
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  testID?: string;
};

export const RadioButton = <Value,>(props: RadioButtonProps<Value>) => {
  const {isChecked = false, disabled, value, onValueChange} = props;
  const testID = props.testID ?? `radio-${isChecked}`;
  const styles = useStyles(props.isDarkMode);
  const circle = (
    <View
      style={[
        styles.circle,
        isChecked && styles.checked,
        disabled && (isChecked ? styles.checkedDisabled : styles.disabled),
        props.style,
      ]}
      testID={testID}
    />
  );
  return onValueChange ? (
    <TouchableOpacity
      hitSlop={Metrics.hitSlopSize}
      disabled={disabled}
      onPress={() => onValueChange(value as Value)}
      accessibilityRole="radio"
      accessibilityLabel={props.accessibilityLabel}
      aria-checked={isChecked}
      aria-disabled={!!disabled}
    >
      {circle}
    </TouchableOpacity>
  ) : (
    circle
  );
};

const useStyles = themed(theme => ({
  circle: {
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: Colors.grey38,
    backgroundColor: theme.control,
  },
  checked: {borderWidth: 6, borderColor: Colors.taviBlue, backgroundColor: Colors.white},
  disabled: {
    borderColor: theme.fieldBorder,
    backgroundColor: theme.isDarkMode ? Colors.grey76 : Colors.grey4,
  },
  checkedDisabled: {borderColor: theme.isDarkMode ? Colors.grey54 : Colors.grey24},
}));
