import {InputLabel} from 'App/components/ui/fields/InputLabel';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {getSelectionColor} from 'App/helpers/colors/colors';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {useFontScale} from 'App/helpers/hooks/useFontScale';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {
  editPhone,
  formatPhone,
  getPhoneFormat,
  isPhoneMaskFilled,
} from 'App/helpers/user/phoneInput';
import {handleMaskKeys} from 'App/platform/caret';
import {TextInput} from 'App/platform/TextInput';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import {type Ref, useImperativeHandle, useRef, useState} from 'react';
import {
  Keyboard,
  type StyleProp,
  type TextInputProps,
  TouchableWithoutFeedback,
  View,
  type ViewStyle,
} from 'react-native';
import {ModalCountrySelector, type PhoneCountry} from './ModalCountrySelector';

export type PhoneInputHandle = {handleFocus: () => void};

export type PhoneInputProps = {
  ref?: Ref<PhoneInputHandle>;
  /** Digits only, starting with the country code. Empty if there is no number. */
  phone?: string;
  /** Called during editing, not only on blur, so that a quick submit sends the current number. */
  onChangePhone: (phone: string, isNotFull: boolean) => void;
  /** Russia by default. */
  selectedCountry?: PhoneCountry;
  /**
   * Called with an index in `countryList` when the user selects a country or pastes a number from
   * another one.
   */
  onCountryChange?: (position: number) => void;
  countrySelectorDisable?: boolean;
  autoFocus?: boolean;
  label?: string;
  error?: string;
  /**
   * Shows only the error message in red, not the number. The message stays visible when the field
   * gets the focus, until the user edits the number.
   */
  isOnlyError?: boolean;
  accessibilityLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  /** `isFromUser` is false if code has focused the field. */
  onFocus?: (isFromUser: boolean) => void;
  onBlur?: (phone: string) => void;
  /** Called with the formatted number. */
  onEndEditing?: (text: string) => void;
  onSubmit?: TextInputProps['onSubmitEditing'];
};

const FOREIGN_NUMBER = 'Это номер другой страны';

/**
 * Number and error message that the field shows. Changed props replace them. Another country hides
 * the error message, which was about the previous number.
 */
const useNumberAndError = (phone: string, error: string, country: string) => {
  const [number, setNumber] = useState(phone);
  const [visibleError, setVisibleError] = useState(error);
  const [lastProps, setLastProps] = useState({phone, error, country});
  const hasNewPhone = lastProps.phone !== phone;
  const hasNewError = lastProps.error !== error;
  const hasNewCountry = lastProps.country !== country;
  if (hasNewPhone || hasNewError || hasNewCountry) {
    setLastProps({phone, error, country});
  }
  if (hasNewPhone) {
    setNumber(phone);
  }
  if (hasNewError) {
    setVisibleError(error);
  } else if (hasNewCountry) {
    setVisibleError('');
  }
  return {number, setNumber, visibleError, setVisibleError};
};

/** Remembers the texts of a field before each edit, so that the user can go back to them. */
const useUndo = (text: string, applyText: (text: string) => void) => {
  const previousTexts = useRef<string[]>([]);
  return {
    change: (nextText: string) => {
      previousTexts.current.push(text);
      applyText(nextText);
    },
    undo: () => {
      const previousText = previousTexts.current.pop();
      if (previousText !== undefined) {
        applyText(previousText);
      }
    },
  };
};

const usePhoneText = (props: PhoneInputProps, isFocused: boolean) => {
  const {phone = '', error = '', selectedCountry = Constants.countryList[0]} = props;
  const {number, setNumber, visibleError, setVisibleError} = useNumberAndError(
    phone,
    error,
    selectedCountry.name,
  );
  const countryIndex = Constants.countryList.findIndex(({name}) => name === selectedCountry.name);
  // Show the country code of an empty field only while the field is focused.
  const text = number || isFocused ? formatPhone(number, countryIndex) : '';

  const changeNumber = (newNumber: string, newCountryIndex = countryIndex) => {
    setNumber(newNumber);
    props.onChangePhone(newNumber, !isPhoneMaskFilled(newNumber, newCountryIndex));
  };
  /** Handles a new text of the field. It may be the number of another country. */
  const applyText = (nextText: string) => {
    const edit = editPhone(nextText, text, countryIndex);
    if (edit.country === countryIndex) {
      setVisibleError('');
      changeNumber(edit.phone);
    } else if (props.onCountryChange && !props.countrySelectorDisable) {
      props.onCountryChange(edit.country);
      changeNumber(edit.phone, edit.country);
    } else {
      setVisibleError(FOREIGN_NUMBER);
    }
  };
  const {change, undo} = useUndo(text, applyText);
  const chooseCountry = (index: number) => {
    props.onCountryChange?.(index);
    if (index !== countryIndex) {
      changeNumber('', index);
    }
  };
  return {number, text, countryIndex, visibleError, setVisibleError, change, undo, chooseCountry};
};

export const PhoneInput = ({ref, ...props}: PhoneInputProps) => {
  const {error = '', selectedCountry = Constants.countryList[0], label, testID} = props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const fontScale = useFontScale();
  const field = useRef<TextInput>(null);
  const isFocusedByCode = useRef(!!props.autoFocus);
  const [isFocused, setIsFocused] = useState(false);
  const {number, text, countryIndex, visibleError, setVisibleError, change, undo, chooseCountry} =
    usePhoneText(props, isFocused);
  useAnnouncement(visibleError);

  const focus = () => field.current?.focus();
  useImperativeHandle(ref, () => ({
    handleFocus: () => {
      // Set this flag only if the field isn't focused yet, because only a focus event resets the
      // flag.
      isFocusedByCode.current = !isFocused;
      focus();
    },
  }));

  return (
    <View style={props.containerStyle}>
      <TouchableWithoutFeedback
        onPress={focus}
        accessible={false}
        focusable={false}
        testID={testID && `${testID}-inputContainer`}
      >
        <View
          style={[
            styles.box,
            {height: HEIGHT * fontScale},
            !!label && styles.boxWithLabel,
            isFocused && styles.focused,
          ]}
        >
          {!!label && <InputLabel label={label} isRaised endButtonWidth={COUNTRY_WIDTH} />}
          <TextInput
            ref={field}
            testID={testID}
            autoFocus={props.autoFocus}
            accessibilityLabel={props.accessibilityLabel ?? label}
            accessibilityHint={visibleError || undefined}
            value={text}
            onChangeText={change}
            onKeyPress={handleMaskKeys(undo)}
            // Limit the font size, so that the complete number fits.
            maxFontSizeMultiplier={1.5}
            onFocus={() => {
              setIsFocused(true);
              // Hide the error on focus. With `isOnlyError`, keep it until the user edits the
              // number.
              setVisibleError(props.isOnlyError ? error : '');
              props.onFocus?.(!isFocusedByCode.current);
              isFocusedByCode.current = false;
            }}
            onBlur={() => {
              setIsFocused(false);
              props.onBlur?.(number);
            }}
            onEndEditing={() => props.onEndEditing?.(text)}
            onSubmitEditing={props.onSubmit}
            placeholder={getPhoneFormat(countryIndex).placeholder}
            placeholderTextColor={isDarkMode ? Colors.grey38 : Colors.black38}
            style={[styles.text, !!visibleError && !props.isOnlyError && styles.error]}
            selectionColor={getSelectionColor(isDarkMode)}
            keyboardAppearance={isDarkMode ? 'dark' : 'light'}
            keyboardType="phone-pad"
            returnKeyType="next"
            autoComplete="tel"
            textContentType="telephoneNumber"
          />
          <ModalCountrySelector
            value={selectedCountry}
            onCountryChange={chooseCountry}
            onShowModal={deviceConfig.isIOS ? undefined : Keyboard.dismiss}
            disable={props.countrySelectorDisable}
          />
        </View>
      </TouchableWithoutFeedback>
      {!!visibleError && (
        <FText style={styles.message} accessibilityRole="alert" testID="phoneValidation">
          {visibleError}
        </FText>
      )}
    </View>
  );
};

const HEIGHT = 56;
const COUNTRY_WIDTH = 64;

const useStyles = themed(theme => ({
  box: {
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: theme.fieldBorder,
    paddingHorizontal: 16,
  },
  boxWithLabel: {justifyContent: 'flex-end', paddingBottom: 6},
  focused: {borderColor: Colors.taviBlue},
  text: {
    ...Fonts.type.inputBase16,
    padding: 0,
    marginRight: COUNTRY_WIDTH,
    color: theme.text,
    ...withoutOutline,
  },
  error: {color: theme.error},
  message: {...Fonts.type.base12, marginTop: 4, color: theme.error},
}));
