import {ArrowTickRight, Cancel} from 'App/components/icons';
import {SheetSettledContext} from 'App/components/ui/sheet/SheetSettledContext';
import {FText} from 'App/components/ui/text/FText';
import {withStableProps} from 'App/components/withStableProps';
import {deviceConfig} from 'App/config/deviceConfig';
import {getSelectionColor} from 'App/helpers/colors/colors';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {useFontScale} from 'App/helpers/hooks/useFontScale';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {TextInput} from 'App/platform/TextInput';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ReactElement, type RefObject, useContext, useEffect, useRef, useState} from 'react';
import {
  type NativeSyntheticEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextStyle,
  TouchableOpacity,
  TouchableWithoutFeedback,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import {InputLabel} from './InputLabel';
import {KEEPS_FOCUS} from './keepsFocus';

/** Passed to `onRef`, so that the parent can control the focus. */
export type InputHandle = {
  handleFocus: () => void;
  handlePressInput: () => void;
  handleBlur: () => void;
};

type PlatformProps = Pick<
  TextInputProps,
  | 'autoFocus'
  | 'blurOnSubmit'
  | 'keyboardType'
  | 'maxLength'
  | 'multiline'
  | 'onKeyPress'
  | 'pointerEvents'
  | 'returnKeyType'
  | 'secureTextEntry'
  | 'selectTextOnFocus'
  | 'textContentType'
>;

export type InputProps = PlatformProps & {
  value?: string;
  /** Always shows `value`, even if the user has typed something else. */
  useValueFromProps?: boolean;
  inputType?: 'XS' | 'S' | 'L';
  /** Floating label: moves up once the field is focused or filled. */
  label?: string;
  placeholder?: string;
  placeholderError?: boolean;
  hint?: string;
  hintColor?: string;
  error?: string;
  /** Shows the text in red without an error message. */
  errorWithoutText?: boolean;
  /**
   * Shows only the error message in red, not the text. The message stays visible while the field is
   * focused.
   */
  isOnlyError?: boolean;
  /** Shows a new error only if there was none before and the field isn't focused. */
  withoutEqualError?: boolean;
  inputName?: string;
  editable?: boolean;
  /** Renders a button that looks like a field. */
  isStub?: boolean;
  /** Any truthy value shows an arrow, for fields that open a list of options. */
  handler?: unknown;
  iconColor?: string;
  isNeedCancelIcon?: boolean;
  disableAutoComplete?: boolean;
  disableScroll?: boolean;
  /** When editing ends, replaces the typed text with `value`, unless that is empty. */
  isEndEditingMoreImportant?: boolean;
  /** A new value renders the field again, even if all other props are equal. */
  isNeedUpdate?: unknown;
  endButton?: ReactElement;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  testID?: string;
  onChange?: (text: string) => void;
  /**
   * `nameWithError` is `inputName` if the field has an error, otherwise empty. `isFromUser` is
   * false if code has focused the field.
   */
  onFocus?: (nameWithError: string, isFromUser: boolean) => void;
  onBlur?: () => void;
  onSubmit?: (event: NativeSyntheticEvent<unknown>) => void;
  onEndEditing?: () => void;
  onPress?: () => void;
  onLayout?: ViewProps['onLayout'];
  onRef?: (input: InputHandle) => void;
};

/**
 * Role of a field that opens a list. Without this role, screen readers would only announce that the
 * field is read-only.
 */
const CHOOSER = Platform.select({
  ios: {accessibilityRole: 'button'} as const,
  web: {role: 'combobox', 'aria-haspopup': 'dialog', 'aria-expanded': false} as const,
});

/**
 * Returns the visible error, and a function to call on focus. This function hides the error until
 * `error` changes. With `isOnlyError`, the error stays visible.
 */
const useVisibleError = ({
  error = '',
  isOnlyError,
  withoutEqualError,
  isFocused,
}: InputProps & {isFocused: boolean}) => {
  const [visibleError, setVisibleError] = useState(error);
  const [previous, setPrevious] = useState(error);
  if (!isEqual(previous, error)) {
    setPrevious(error);
    const hadError = !!previous || !!visibleError;
    const isHeldBack = withoutEqualError && !!error && (hadError || isFocused);
    if (!isHeldBack) {
      setVisibleError(error);
    }
  }
  return [visibleError, () => setVisibleError(isOnlyError ? error : '')] as const;
};

/**
 * Returns the text of the field, and a function that changes it. A new `value` replaces the typed
 * text. With `useValueFromProps`, the text is always `value`.
 */
const useTypedValue = ({value, useValueFromProps}: InputProps) => {
  const [typedValue, setTypedValue] = useState(value ?? '');
  const [lastValue, setLastValue] = useState(value);
  if (value !== lastValue) {
    setLastValue(value);
    setTypedValue(value ?? '');
  }
  return [useValueFromProps ? (value ?? '') : typedValue, setTypedValue] as const;
};

/**
 * Returns whether the field should focus itself when it appears. In a sheet on Android, returns
 * false and focuses the field once the sheet has opened, because the keyboard wouldn't appear
 * before.
 */
const useAutoFocus = (field: RefObject<TextInput | null>, shouldFocus?: boolean) => {
  const isSheetAtRest = useContext(SheetSettledContext);
  const waitsForSheet = Platform.OS === 'android' && isSheetAtRest !== undefined;
  useEffect(() => {
    if (waitsForSheet && isSheetAtRest && shouldFocus) {
      field.current?.focus();
    }
  }, [field, waitsForSheet, isSheetAtRest, shouldFocus]);
  return shouldFocus && !waitsForSheet;
};

const ClearButton = ({onPress}: {onPress: () => void}) => (
  <View style={fixed.cancel} {...KEEPS_FOCUS}>
    <TouchableOpacity
      hitSlop={Metrics.hitSlopCloseButton}
      onPress={onPress}
      // On the web, let the Tab key skip this button. Focusing the button would blur the field, and
      // the button would disappear.
      focusable={Platform.OS !== 'web'}
      accessibilityRole="button"
      accessibilityLabel="Очистить запрос"
    >
      <Cancel color={Colors.grey38} />
    </TouchableOpacity>
  </View>
);

type ArrowProps = {hasLabel: boolean; color?: string; onPress?: () => void};

/**
 * Arrow at the end of a field that opens a list or page. Keyboards and screen readers skip the
 * arrow, because the field itself does the same.
 */
const Arrow = ({hasLabel, color, onPress}: ArrowProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const fontScale = useFontScale();
  return (
    <TouchableOpacity
      style={[styles.arrow, hasLabel && {transform: [{translateY: SHIFT_TO_MIDDLE * fontScale}]}]}
      onPress={onPress}
      accessible={false}
      focusable={false}
    >
      <ArrowTickRight color={color ?? (isDarkMode ? Colors.white : Colors.black87)} />
    </TouchableOpacity>
  );
};

const Message = ({error, hint, hintColor}: Pick<InputProps, 'error' | 'hint' | 'hintColor'>) => {
  const styles = useStyles();
  if (error) {
    return (
      <FText style={[styles.message, styles.error]} accessibilityRole="alert">
        {error}
      </FText>
    );
  }
  return (
    !!hint && <FText style={[styles.message, !!hintColor && {color: hintColor}]}>{hint}</FText>
  );
};

const isForCredentials = ({keyboardType, textContentType}: InputProps) =>
  keyboardType === 'email-address' || !!textContentType?.toLowerCase().endsWith('password');

/** Returns the props of the text field that affect typing: keyboard, corrections and autofill. */
const getTypingProps = (props: InputProps, isDarkMode: boolean): TextInputProps => {
  // Don't let phones capitalise or autocorrect emails and visible passwords.
  const needsExactText = isForCredentials(props);
  return {
    autoCapitalize: needsExactText ? 'none' : undefined,
    autoCorrect: !needsExactText && !props.disableAutoComplete,
    blurOnSubmit: props.blurOnSubmit ?? false,
    // On Xiaomi phones with Android 10, the app may crash if the caret appears in an email field.
    caretHidden:
      props.keyboardType === 'email-address' && deviceConfig.brand.toLowerCase() === 'xiaomi',
    cursorColor: getSelectionColor(isDarkMode, true),
    selectionColor: getSelectionColor(isDarkMode),
    keyboardAppearance: isDarkMode ? 'dark' : 'light',
    keyboardType: props.keyboardType,
    maxLength: props.maxLength,
    multiline: props.multiline,
    onKeyPress: props.onKeyPress,
    returnKeyType: props.returnKeyType,
    scrollEnabled: !props.disableScroll,
    secureTextEntry: props.secureTextEntry,
    selectTextOnFocus: props.selectTextOnFocus,
    textContentType: props.textContentType,
    autoComplete: props.textContentType && AUTO_COMPLETE[props.textContentType],
  };
};

const getFieldMode = ({editable, isStub, onPress, pointerEvents}: InputProps) => {
  const isDisabled = editable === false;
  // A stub is a button that only looks like a field.
  const isEditable = !isDisabled && !isStub;
  return {
    isDisabled,
    isEditable,
    /**
     * Pressing the field opens a list or a page to select the value. This includes editable fields
     * that ignore touches because of their `pointerEvents`.
     */
    isChooser: !!onPress && (!isEditable || pointerEvents === 'none'),
  };
};

/**
 * Lets the parent focus and blur the field through `onRef`. Returns a function that calls `onFocus`.
 */
const useFocusByParent = (
  field: RefObject<TextInput | null>,
  props: InputProps,
  isFocused: boolean,
) => {
  const isFocusedByCode = useRef(!!props.autoFocus);
  const focusByCode = () => {
    // Set this flag only if the field isn't focused yet, because only a focus event resets the
    // flag.
    isFocusedByCode.current = !isFocused;
    field.current?.focus();
  };
  const handleBlur = () => field.current?.blur();
  // biome-ignore lint/correctness/useExhaustiveDependencies: calls `onRef` only once
  useEffect(
    () => props.onRef?.({handleFocus: focusByCode, handlePressInput: focusByCode, handleBlur}),
    [],
  );
  return () => {
    const nameWithError = props.error ? (props.inputName ?? '') : '';
    props.onFocus?.(nameWithError, !isFocusedByCode.current);
    isFocusedByCode.current = false;
  };
};

const useField = (props: InputProps) => {
  const {onPress} = props;
  const {isEditable, isChooser} = getFieldMode(props);
  const container = useRef<View>(null);
  const field = useRef<TextInput>(null);
  const [value, setValue] = useTypedValue(props);
  const [isFocused, setIsFocused] = useState(false);
  const [error, handleErrorOnFocus] = useVisibleError({...props, isFocused});
  useAnnouncement(error);
  const autoFocus = useAutoFocus(field, props.autoFocus);
  const reportFocus = useFocusByParent(field, props, isFocused);

  const focus = () => field.current?.focus();
  const blur = () => field.current?.blur();
  const change = (text: string) => {
    setValue(text);
    props.onChange?.(text);
  };
  const press = () => {
    if (isChooser) {
      blur();
      if (Platform.OS === 'web') {
        // Focus the container instead of the text field, because the focus returns here when the
        // opened page or sheet closes. A focused text field would look as if the user could type.
        container.current?.focus();
      }
      onPress?.();
    } else if (isEditable) {
      focus();
    }
  };
  const handleEndEditing = () => {
    props.onEndEditing?.();
    if (props.isEndEditingMoreImportant && props.value) {
      setValue(props.value);
    }
  };

  const handlers: TextInputProps = {
    onChangeText: change,
    onFocus: () => {
      // Highlight a read-only field only if it can be pressed with the keyboard. Browsers focus all
      // read-only fields.
      setIsFocused(isEditable || !!onPress);
      if (!isEditable) {
        return;
      }
      handleErrorOnFocus();
      reportFocus();
    },
    onBlur: () => {
      setIsFocused(false);
      if (!isEditable) {
        return;
      }
      // Call the handler here on the web, where fields don't support `onEndEditing`.
      if (Platform.OS === 'web') {
        handleEndEditing();
      }
      props.onBlur?.();
    },
    onEndEditing: handleEndEditing,
    onSubmitEditing: event => {
      if (isEditable) {
        blur();
        props.onSubmit?.(event);
      } else {
        // Enter opens the list. Don't blur the field before, so that the focus returns to the field
        // when the list closes.
        onPress?.();
      }
    },
    onPress: isChooser ? press : undefined,
    onPressIn: () => {
      // Focus the field again on some Android phones, because their keyboard wouldn't open on the
      // first press.
      if (isEditable && deviceConfig.isBrokenKeyboardAndroid) {
        blur();
        focus();
      }
    },
  };
  return {container, field, value, error, isFocused, autoFocus, change, press, handlers};
};

const InputBase = (props: InputProps) => {
  const {inputType = 'L', label, multiline, onPress, testID} = props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const fontScale = useFontScale();
  const {container, field, value, error, isFocused, autoFocus, change, press, handlers} =
    useField(props);

  const {isDisabled, isEditable, isChooser} = getFieldMode(props);
  const isTyping = isFocused && isEditable;
  // On Android, replace a field that opens a list with a button, because TalkBack can't press text
  // fields.
  const isTalkBackButton = Platform.OS === 'android' && isChooser;
  // Smaller fields have no space for a label, so they show it as the placeholder.
  const hasLabel = !!label && inputType === 'L';
  const hasArrow = !!props.handler;
  // With `isOnlyError`, only the message below the field is red.
  const isTextRed = !props.isOnlyError && (!!error || !!props.errorWithoutText);
  const getPlaceholder = () => {
    if (!hasLabel) {
      return props.placeholder ?? label;
    }
    // Hide the placeholder until the field is focused, because the label is in the same place.
    return isTyping ? props.placeholder : undefined;
  };
  return (
    <View
      ref={container}
      style={props.containerStyle}
      onLayout={props.onLayout}
      tabIndex={isChooser ? -1 : undefined}
    >
      <TouchableWithoutFeedback
        onPress={press}
        {...(isTalkBackButton
          ? {
              accessible: true,
              accessibilityRole: 'button',
              accessibilityLabel: label ?? props.placeholder,
              accessibilityValue: {text: value},
              accessibilityHint: error || undefined,
            }
          : {accessible: false, focusable: false})}
        testID={testID && `${testID}-inputContainer`}
      >
        <View
          style={[
            styles.box,
            multiline ? styles.multiline : {height: HEIGHTS[inputType] * fontScale},
            hasLabel && (multiline ? {paddingTop: LABEL_ROOM * fontScale} : styles.boxWithLabel),
            isDisabled && styles.disabled,
            isFocused && styles.focused,
          ]}
        >
          {hasLabel && (
            <InputLabel
              label={label}
              isRaised={isTyping || !!value}
              isError={!!props.placeholderError}
              endButtonWidth={props.endButton && END_BUTTON_WIDTH}
            />
          )}
          <View style={styles.row}>
            <TextInput
              ref={field}
              testID={testID ?? ''}
              accessibilityLabel={label}
              {...(isChooser && CHOOSER)}
              // Repeat the error here, because focusing the field interrupts the announcement of
              // the error.
              accessibilityHint={error || undefined}
              // Announces the field as disabled on native. Don't use `aria-disabled`, because
              // browsers would then block presses. On iOS, a field that opens a list is announced
              // as an enabled button.
              accessibilityState={{disabled: !isEditable && !(onPress && deviceConfig.isIOS)}}
              importantForAccessibility={isTalkBackButton ? 'no' : undefined}
              value={value}
              {...handlers}
              editable={isEditable}
              placeholder={getPlaceholder()}
              placeholderTextColor={isDarkMode ? Colors.grey38 : Colors.black38}
              style={[
                styles.text,
                inputType === 'XS' && Fonts.type.inputBase14,
                multiline && styles.multilineText,
                isTextRed && styles.error,
                isDisabled && !hasArrow && styles.disabledText,
                props.inputStyle,
              ]}
              autoFocus={autoFocus}
              pointerEvents={props.pointerEvents}
              {...getTypingProps(props, isDarkMode)}
            />
            {hasArrow && <Arrow hasLabel={hasLabel} color={props.iconColor} onPress={onPress} />}
            {props.endButton}
            {props.isNeedCancelIcon && isTyping && !!value && (
              <ClearButton onPress={() => change('')} />
            )}
          </View>
        </View>
      </TouchableWithoutFeedback>
      <Message error={error} hint={props.hint} hintColor={props.hintColor} />
    </View>
  );
};

export const Input = withStableProps(InputBase);

/**
 * `autoComplete` for Android and browsers, by the `textContentType` of iOS. Password managers need
 * it to fill in the right value.
 */
const AUTO_COMPLETE: Partial<
  Record<NonNullable<TextInputProps['textContentType']>, TextInputProps['autoComplete']>
> = {
  username: 'username',
  password: 'current-password',
  newPassword: 'new-password',
  name: 'name',
  emailAddress: 'email',
};

const HEIGHTS = {XS: 32, S: 40, L: 56};
const LABEL_ROOM = 28;
const END_BUTTON_WIDTH = 36;
/** Moves the arrow to the middle of a field with a label, because the text is at the bottom. */
const SHIFT_TO_MIDDLE = -10;

const fixed = StyleSheet.create({cancel: {marginLeft: 12, marginTop: -4}});

const useStyles = themed(theme => ({
  box: {
    borderWidth: 1,
    borderRadius: 4,
    borderColor: theme.fieldBorder,
    paddingHorizontal: 16,
    justifyContent: 'center',
  },
  boxWithLabel: {justifyContent: 'flex-end', paddingBottom: 6},
  multiline: {minHeight: 80, paddingTop: 12, paddingBottom: 8, justifyContent: 'flex-start'},
  focused: {borderColor: Colors.taviBlue},
  disabled: {backgroundColor: theme.isDarkMode ? Colors.grey76 : Colors.grey2},
  row: {flexDirection: 'row', alignItems: 'center'},
  text: {
    ...Fonts.type.inputBase16,
    flex: 1,
    minWidth: 0,
    padding: 0,
    color: theme.text,
    ...withoutOutline,
  },
  multilineText: {minHeight: 48, textAlignVertical: 'top'},
  disabledText: {color: Colors.grey38},
  error: {color: theme.error},
  arrow: {marginLeft: 12},
  message: {...Fonts.type.base12, marginTop: 8, color: theme.textMuted},
}));
