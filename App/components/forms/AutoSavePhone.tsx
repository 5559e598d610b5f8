import {PhoneInput, type PhoneInputHandle} from 'App/components/ui/phone/PhoneInput';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppSelector} from 'App/helpers/hooks/store';
import {isPhoneMaskFilled} from 'App/helpers/user/phoneInput';
import {getCountryForPhone, getRawPhone} from 'App/helpers/user/phones';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {type ReactNode, useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useAutoSave} from './useAutoSave';

type AutoSavePhoneProps<Answer> = {
  label: string;
  /** Number that is saved on the server. */
  stored?: string;
  send: (phone: string, reply: FormCallbacks<Answer>) => void;
  /** Rendered before the field. `forget` discards the typed number. */
  renderStart?: (forget: () => void) => ReactNode;
  autoFocus?: boolean;
  testID?: string;
};

/** Phone field that saves automatically when it loses focus, if the number is complete. */
export const AutoSavePhone = <Answer,>({
  label,
  stored,
  send,
  renderStart,
  autoFocus,
  testID,
}: AutoSavePhoneProps<Answer>) => {
  const defaultCountry = useAppSelector(({location}) => location.selectedCountry);
  /** Country that the user has selected, or whose number they have pasted. */
  const [selectedCountry, setSelectedCountry] = useState<number>();
  const storedCountry = stored ? getCountryForPhone(stored) : defaultCountry;
  const country = selectedCountry ?? storedCountry;
  const field = useAutoSave({
    label,
    stored: getRawPhone(stored),
    send,
    getError: phone => (isPhoneMaskFilled(phone, country) ? undefined : 'Введите номер целиком'),
  });
  if (selectedCountry !== undefined && stored && !field.isTyped) {
    // The field shows the saved number again, so use the country of that number.
    setSelectedCountry(undefined);
  }
  const input = useRef<PhoneInputHandle>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (
    <View style={styles.row}>
      {renderStart?.(field.forget)}
      <PhoneInput
        ref={input}
        label={field.label}
        accessibilityLabel={label}
        phone={field.text}
        error={field.error}
        isOnlyError
        selectedCountry={Constants.countryList[country]}
        onChangePhone={field.change}
        onCountryChange={position => {
          setSelectedCountry(position);
          // Wait until the country list has closed.
          timer.current = setTimeout(() => input.current?.handleFocus(), TimeDelay.delay100);
        }}
        onBlur={field.save}
        autoFocus={autoFocus}
        containerStyle={styles.input}
        testID={testID}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: 16},
  input: {flex: 1},
});
