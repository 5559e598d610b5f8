import {Minus, Plus} from 'App/components/icons';
import type {IconComponent} from 'App/components/icons/glyph';
import {AppConfig} from 'App/config/AppConfig';
import {getSelectionColor} from 'App/helpers/colors/colors';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {TextInput} from 'App/platform/TextInput';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import {
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  TouchableWithoutFeedback,
  View,
  type ViewStyle,
} from 'react-native';
import {type CartButtonOptions, useCartButton} from './useCartButton';

type StepperProps = CartButtonOptions & {
  size?: 'S' | 'M';
  /** Called at each press on plus. */
  onSendAnalytics?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const StepperOfItem = (props: StepperProps) => {
  const {size, onSendAnalytics} = props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const quantity = useCartButton(props);
  const disabled = props.disabled || quantity.isAwaited;
  const buttonStyle = size === 'M' ? fixed.mediumButton : fixed.button;

  return (
    // A tap beside the buttons must not open what lies beneath.
    <TouchableWithoutFeedback accessible={false} focusable={false} testID="itemInCartButton">
      <View style={[styles.box, size === 'M' ? fixed.medium : fixed.small, props.style]}>
        <StepButton
          Icon={Minus}
          label="Уменьшить количество товара"
          testID="minusButton"
          onPress={quantity.decrease}
          style={[buttonStyle, fixed.left]}
          disabled={disabled}
        />
        <TextInput
          value={quantity.text || '0'}
          onChangeText={quantity.type}
          onFocus={quantity.startTyping}
          onBlur={quantity.endTyping}
          onSubmitEditing={quantity.submit}
          editable={!disabled}
          keyboardType="decimal-pad"
          keyboardAppearance={isDarkMode ? 'dark' : 'light'}
          returnKeyType="done"
          autoCapitalize="none"
          autoCorrect={false}
          selectTextOnFocus
          maxLength={AppConfig.qtyInputMaxLength}
          cursorColor={getSelectionColor(isDarkMode, true)}
          selectionColor={getSelectionColor(isDarkMode)}
          accessibilityLabel="Количество товара"
          style={styles.field}
          testID={props.testID ?? 'stepper'}
        />
        <StepButton
          Icon={Plus}
          label="Увеличить количество товара"
          testID="plusButton"
          onPress={() => {
            quantity.increase();
            onSendAnalytics?.();
          }}
          style={[buttonStyle, fixed.right]}
          disabled={disabled || quantity.isMax}
        />
      </View>
    </TouchableWithoutFeedback>
  );
};

/** Minus, the quantity as a field, and plus. */
export const Stepper = (props: StepperProps) => (
  // What was being chosen for one item must not pass to the next one in a recycled row.
  <StepperOfItem key={props.item.id} {...props} />
);

type StepButtonProps = {
  Icon: IconComponent;
  label: string;
  testID: string;
  onPress: () => void;
  disabled?: boolean;
  style: StyleProp<ViewStyle>;
};

const StepButton = ({Icon, label, testID, onPress, disabled, style}: StepButtonProps) => {
  const [enabledColor, disabledColor] = useIsDarkMode()
    ? [Colors.white, Colors.grey54]
    : [Colors.grey87, Colors.grey24];
  return (
    <TouchableOpacity
      onPress={onPress}
      disabled={disabled}
      activeOpacity={0.54}
      hitSlop={Metrics.hitSlopWishSize}
      style={style}
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-disabled={!!disabled}
      testID={testID}
    >
      <Icon size={12} color={disabled ? disabledColor : enabledColor} />
    </TouchableOpacity>
  );
};

const button = {
  width: 40,
  maxWidth: '33%',
  alignSelf: 'stretch',
  justifyContent: 'center',
} as const;

const fixed = StyleSheet.create({
  // The number is as large as the system's text.
  small: {minHeight: 40, width: '100%'},
  medium: {minHeight: 48},
  button: {...button, paddingHorizontal: 8},
  mediumButton: {...button, paddingHorizontal: 18},
  left: {alignItems: 'flex-start'},
  right: {alignItems: 'flex-end'},
});

const useStyles = themed(theme => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: 4,
    backgroundColor: theme.controlSecondary,
  },
  // Fills the room between the buttons: the whole of it can be tapped.
  field: {
    ...Fonts.type.stepperBase16,
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    padding: 0,
    textAlign: 'center',
    // The marked number shows the focus in a browser.
    ...withoutOutline,
    color: theme.text,
  },
}));
