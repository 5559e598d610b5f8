import {Minus, Plus} from 'App/components/icons';
import type {IconComponent} from 'App/components/icons/glyph';
import {AppConfig} from 'App/config/AppConfig';
import {getSelectionColor} from 'App/helpers/colors/colors';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {selectText} from 'App/platform/caret';
import {TextInput} from 'App/platform/TextInput';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import {useLayoutEffect, useRef} from 'react';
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
  /** Called after each press on the plus button. */
  onSendAnalytics?: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/**
 * Selects the quantity in the focused field again if a press or a response changes it before the
 * user types. Otherwise the typed digits would be added to the new quantity.
 */
const useSelectedQty = ({text, isTyped}: ReturnType<typeof useCartButton>) => {
  const field = useRef<TextInput>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only after a change of the text
  useLayoutEffect(() => {
    if (!isTyped && field.current) {
      selectText(field.current, text);
    }
  }, [text]);
  return field;
};

const StepperOfItem = (props: StepperProps) => {
  const {size, onSendAnalytics} = props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const quantity = useCartButton(props);
  const field = useSelectedQty(quantity);
  const disabled = props.disabled || quantity.isQtyPending;
  const buttonStyle = size === 'M' ? fixed.mediumButton : fixed.button;

  return (
    // Catch presses between the buttons, so that they don't press the card underneath.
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
          ref={field}
          value={quantity.text || '0'}
          onChangeText={quantity.type}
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

export const Stepper = (props: StepperProps) => (
  // Without the key, a typed quantity would pass to another item when the list reuses this row.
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
  // The text follows the system's font size, so the height may grow.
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
  // Fills the space between the buttons, so that all of it can be pressed.
  field: {
    ...Fonts.type.stepperBase16,
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    padding: 0,
    textAlign: 'center',
    // Browsers select the number on focus, so the field needs no outline.
    ...withoutOutline,
    color: theme.text,
  },
}));
