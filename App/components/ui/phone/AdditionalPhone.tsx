import {MinusInCircle} from 'App/components/icons/signs';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {withoutDoublePress} from 'App/helpers/doublePress';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Metrics} from 'App/theme/Metrics';
import {useEffect, useRef} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import type {PhoneCountry} from './ModalCountrySelector';
import {PhoneInput, type PhoneInputHandle} from './PhoneInput';

export type PhoneWithCountry = {value?: string; country?: PhoneCountry};

type AdditionalPhoneProps<Phone extends PhoneWithCountry> = {
  /** Its place among the user's numbers; each callback gets it back. */
  index: number;
  phone: Phone;
  error?: string;
  isLast?: boolean;
  changePhone: (
    ...change:
      | [key: 'value', value: string, index: number]
      | [key: 'country', value: PhoneCountry | undefined, index: number]
  ) => void;
  deletePhone: (index: number, phone: Phone) => void;
  onEndEditing?: (text: string, index: number) => void;
};

/** One of the user's further numbers, with a button that removes it. */
export const AdditionalPhone = <Phone extends PhoneWithCountry>(
  props: AdditionalPhoneProps<Phone>,
) => {
  const {index, phone, changePhone} = props;
  const input = useRef<PhoneInputHandle>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  return (
    <View style={[styles.row, ApplicationStyles.layoutPadding, props.isLast && styles.last]}>
      <TouchableOpacity
        style={styles.minus}
        hitSlop={Metrics.hitSlopCloseButton}
        onPress={withoutDoublePress(() => props.deletePhone(index, phone))}
        accessibilityRole="button"
        accessibilityLabel="Удалить номер телефона"
        testID="plusOrMinus"
      >
        <MinusInCircle />
      </TouchableOpacity>
      <PhoneInput
        ref={input}
        label="Дополнительный номер"
        phone={phone.value}
        selectedCountry={phone.country}
        error={props.error}
        containerStyle={styles.input}
        testID={`additionalPhone${index}`}
        onChangePhone={value => changePhone('value', value, index)}
        onCountryChange={position => {
          changePhone('country', Constants.countryList[position], index);
          // The list has to be gone first.
          timer.current = setTimeout(() => input.current?.handleFocus(), TimeDelay.delay100);
        }}
        onEndEditing={text => props.onEndEditing?.(text, index)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', width: '100%', marginBottom: 16},
  last: {marginBottom: 12},
  minus: {marginTop: 20, marginRight: 16},
  input: {flex: 1},
});
