import {PhoneInput, type PhoneInputProps} from 'App/components/ui/phone/PhoneInput';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getPhoneFormat} from 'App/helpers/user/phoneInput';
import {getCountryForPhone, isPhoneComplete} from 'App/helpers/user/phones';
import {locationActions} from 'App/store/location';
import {useState} from 'react';
import type {useForm} from './useForm';

type Field = ReturnType<ReturnType<typeof useForm<{phone: string}>>['getField']>;

type PhoneFieldProps = Omit<Field, 'returnKeyType'> &
  Pick<PhoneInputProps, 'label' | 'onFocus' | 'testID'>;

/**
 * Phone field of a form. Pass it the result of `getField`. The country follows the number. An empty
 * field has the country that the user selected last.
 */
export const PhoneField = ({value, onChange, onRef, ...props}: PhoneFieldProps) => {
  const dispatch = useAppDispatch();
  const defaultCountry = useAppSelector(({location}) => location.selectedCountry);
  // Local state, because a country that the user selects on another page says nothing about this
  // number.
  const [phoneState, setPhoneState] = useState({phone: '', country: defaultCountry});
  if (phoneState.phone !== value) {
    // Take the country from the number, unless the user is still typing it. With another country's
    // mask, the digits would mean a different number.
    const keepsCountry =
      !value ||
      (!isPhoneComplete(value) && value.startsWith(getPhoneFormat(phoneState.country).code));
    const country = keepsCountry ? phoneState.country : getCountryForPhone(value);
    setPhoneState({phone: value, country});
  }
  const selectCountry = (country: number) => {
    setPhoneState(previous => ({...previous, country}));
    dispatch(locationActions.setCountry(country));
  };
  return (
    <PhoneInput
      {...props}
      ref={onRef}
      phone={value}
      onChangePhone={onChange}
      selectedCountry={Constants.countryList[phoneState.country]}
      onCountryChange={selectCountry}
    />
  );
};
