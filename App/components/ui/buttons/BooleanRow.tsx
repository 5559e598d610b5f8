import {Checkmark} from 'App/components/icons/signs';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import type {ReactElement} from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {ControlLabel} from './ControlLabel';
import {RadioButton} from './RadioButton';
import {Switch} from './Switch';

/** Controls that can show the value of a row. */
export const BOOLEAN_TYPES = {
  switch: 'switch',
  checkmark: 'checkmark',
  /** Shows the description until the row is checked. */
  descriptionCheckmark: 'descriptionCheckmark',
  radioButton: 'radioButton',
} as const;

type BooleanRowProps<Value> = {
  title: string;
  type?: keyof typeof BOOLEAN_TYPES;
  isChecked?: boolean;
  /** Passed to `onCheckedChange`. */
  value?: Value;
  onCheckedChange?: (isChecked: boolean, value: Value) => void;
  disabled?: boolean;
  /** A press on the title also toggles the switch. */
  isTitlePressable?: boolean;
  /** Text after the title. The type `descriptionCheckmark` shows it at the end of the row. */
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  onPressDescription?: () => void;
  /** Icon in front of the title. */
  icon?: ReactElement;
  /** Label for screen readers, needed if several switches have the same title. */
  accessibilityLabel?: string;
  isDarkMode?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  testID?: string;
};

const Control = <Value,>(props: BooleanRowProps<Value> & {onChange: (isOn: boolean) => void}) => {
  const {type, isChecked = false, disabled, isDarkMode} = props;
  const theme = useTheme(isDarkMode);
  const styles = useStyles(isDarkMode);
  if (type === 'switch') {
    return (
      <Switch
        value={isChecked}
        onValueChange={props.onChange}
        disabled={disabled}
        isDarkMode={isDarkMode}
        accessibilityLabel={props.accessibilityLabel ?? props.title}
      />
    );
  }
  if (type === 'radioButton') {
    return <RadioButton isChecked={isChecked} disabled={disabled} isDarkMode={isDarkMode} />;
  }
  if (type === 'descriptionCheckmark' && !isChecked) {
    return (
      <FText style={[styles.description, props.descriptionStyle, disabled && styles.disabled]}>
        {props.description}
      </FText>
    );
  }
  return <View style={fixed.checkmark}>{isChecked && <Checkmark color={theme.text} />}</View>;
};

/**
 * Row with a switch, check mark or radio button. Pressing anywhere on the row changes the value.
 * With a switch, this requires `isTitlePressable`.
 */
export const BooleanRow = <Value,>(props: BooleanRowProps<Value>) => {
  const {title, type = 'switch', isChecked = false, disabled, description, icon} = props;
  const {testID = 'booleanRow'} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  const isSwitch = type === 'switch';
  const isRadio = type === 'radioButton';
  const endsWithDescription = type === 'descriptionCheckmark';

  const report = (isOn: boolean) => props.onCheckedChange?.(isOn, props.value as Value);

  const control = <Control {...props} type={type} isDarkMode={isDarkMode} onChange={report} />;
  const label = (
    <>
      {icon && (
        <View style={fixed.icon} testID={`${testID}Icon`}>
          {icon}
        </View>
      )}
      <FText style={[styles.title, props.titleStyle, disabled && styles.disabled]}>
        {title}
        {!!description && !endsWithDescription && (
          <FText
            style={[styles.description, props.descriptionStyle, disabled && styles.disabled]}
            onPress={props.onPressDescription}
            testID="description"
          >
            {' '}
            {description}
          </FText>
        )}
      </FText>
    </>
  );
  return isSwitch ? (
    <View style={[fixed.row, props.style]} testID={testID}>
      {props.isTitlePressable ? (
        <ControlLabel
          style={fixed.words}
          disabled={disabled}
          onPress={() => report(!isChecked)}
          testID={`${testID}Title`}
        >
          {label}
        </ControlLabel>
      ) : (
        label
      )}
      {control}
    </View>
  ) : (
    <TouchableOpacity
      style={[fixed.row, props.style]}
      activeOpacity={0.2}
      disabled={disabled}
      // Always report true for a radio button, because a press can't switch it off.
      onPress={() => report(isRadio || !isChecked)}
      accessibilityRole={isRadio ? 'radio' : 'checkbox'}
      accessibilityLabel={description ? `${title} ${description}` : title}
      aria-checked={isChecked}
      aria-disabled={!!disabled}
      testID={testID}
    >
      {label}
      {control}
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  title: {...Fonts.type.base16, flex: 1, color: theme.text},
  description: {...Fonts.type.bold16, color: theme.textMuted},
  disabled: {color: theme.textDisabled},
}));

const fixed = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48},
  words: {flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 12},
  icon: {width: 24, alignItems: 'center'},
  checkmark: {width: 24, height: 24},
});
