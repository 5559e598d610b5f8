import type {InputHandle} from 'App/components/ui/fields/Input';
import {FText} from 'App/components/ui/text/FText';
import {useAnnouncement} from 'App/helpers/hooks/useAnnouncement';
import {useOnScreenFocus} from 'App/helpers/hooks/useOnScreenFocus';
import {removeSymbolsInText} from 'App/helpers/text/cleanTexts';
import {TextInput} from 'App/platform/TextInput';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {withoutOutline} from 'App/theme/withoutOutline';
import {NavigationContext} from '@react-navigation/native';
import {type RefObject, useContext, useEffect, useRef, useState} from 'react';
import {Platform, View} from 'react-native';

const LENGTH = 4;

export const isWholeCode = (code: string) => code.length === LENGTH;
const DIGIT_INDEXES = Array.from({length: LENGTH}, (_, index) => index);

type PinCodeInputProps = {
  value: string;
  error: string;
  onChange: (code: string) => void;
  /** Called when the code is complete. */
  onSubmit: () => void;
  onRef: (input: Pick<InputHandle, 'handleFocus'>) => void;
  /** Whether the code is being checked. */
  isBusy: boolean;
  /** Time when the last code was sent. In browsers, a new code focuses the field again. */
  sentAt?: number;
};

type DigitBoxesProps = {value: string; isFocused: boolean; hasError: boolean};

/**
 * Returns the code after an edit of the field. After a complete code, the next digit starts a new
 * one. A complete code that is entered at once, for example by the phone's autofill, replaces all
 * digits.
 */
const readCode = (text: string, before: string) => {
  const digits = removeSymbolsInText(text);
  const added = digits.startsWith(before) ? digits.slice(before.length) : '';
  const isNewCode = added && (isWholeCode(before) || added.length >= LENGTH);
  return (isNewCode ? added : digits).slice(0, LENGTH);
};

/**
 * Focuses the field when the user returns from another screen, such as the one for the phone
 * number. On phones, the other screen closes the keyboard, and the focus opens it again.
 */
const useFocusOnReturn = (field: RefObject<TextInput | null>) => {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    const focus = () => navigation?.isFocused() && field.current?.focus();
    return navigation?.addListener('transitionEnd' as 'focus', focus);
  }, [navigation, field]);
  // In browsers, screens have no transition, so focus the field at once.
  useOnScreenFocus(() => Platform.OS === 'web' && field.current?.focus());
};

/**
 * In browsers, returns the focus to the field after the user has pressed the link for another code.
 * On phones, the field keeps the focus.
 */
const useFocusAfterNewCode = (field: RefObject<TextInput | null>, sentAt?: number) => {
  const navigation = useContext(NavigationContext);
  // biome-ignore lint/correctness/useExhaustiveDependencies: run when another code is sent
  useEffect(() => {
    if (Platform.OS === 'web' && navigation?.isFocused()) {
      field.current?.focus();
    }
  }, [sentAt]);
};

const DigitBoxes = ({value, isFocused, hasError}: DigitBoxesProps) => {
  const styles = useStyles();
  // Box of the next digit. If the code is complete, this is the last box.
  const currentIndex = Math.min(value.length, LENGTH - 1);
  return DIGIT_INDEXES.map(index => (
    <View
      key={index}
      style={[
        styles.box,
        isFocused && index === currentIndex && styles.current,
        hasError && styles.wrong,
      ]}
    >
      {index < value.length ? (
        <FText style={styles.digit}>{value[index]}</FText>
      ) : (
        <View style={styles.dot} />
      )}
    </View>
  ));
};

export const PinCodeInput = ({value, error, isBusy, ...props}: PinCodeInputProps) => {
  const styles = useStyles();
  const field = useRef<TextInput>(null);
  const [isFocused, setIsFocused] = useState(false);
  useAnnouncement(error);

  // biome-ignore lint/correctness/useExhaustiveDependencies: pass the field to the parent once
  useEffect(() => props.onRef({handleFocus: () => field.current?.focus()}), []);
  useFocusOnReturn(field);
  useFocusAfterNewCode(field, props.sentAt);

  const change = (text: string) => {
    const code = readCode(text, value);
    if (isBusy || code === value) {
      return;
    }
    props.onChange(code);
    if (isWholeCode(code)) {
      props.onSubmit();
    }
  };

  return (
    <View>
      <View style={styles.boxes}>
        <DigitBoxes value={value} isFocused={isFocused} hasError={!!error} />
        <TextInput
          ref={field}
          value={value}
          onChangeText={change}
          onSubmitEditing={() => isWholeCode(value) && !isBusy && props.onSubmit()}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          style={styles.field}
          caretHidden
          autoFocus
          keyboardType="number-pad"
          textContentType="oneTimeCode"
          autoComplete="one-time-code"
          accessibilityLabel="Код из четырёх цифр"
          accessibilityHint={error || undefined}
          testID="pinInput"
        />
      </View>
      {!!error && (
        <FText style={styles.error} accessibilityRole="alert">
          {error}
        </FText>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  boxes: {flexDirection: 'row', justifyContent: 'center', gap: 12},
  box: {
    width: 48,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: theme.fieldBorder,
  },
  current: {borderColor: Colors.taviBlue},
  wrong: {borderColor: Colors.darkRed},
  digit: {...Fonts.type.bold32, color: theme.text},
  dot: {width: 12, height: 12, borderRadius: 6, backgroundColor: Colors.grey38},
  // Transparent, and above the boxes. The boxes show the digits, because the field's own text
  // wouldn't line up with the boxes.
  field: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    color: Colors.transparent,
    ...withoutOutline,
  },
  error: {...Fonts.type.base12, marginTop: 8, textAlign: 'center', color: theme.error},
}));
