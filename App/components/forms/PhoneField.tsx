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

/** Returns the country to show after the number has changed to `phone`. */
const getNextCountry = (phone: string, country: number) => {
  if (!phone) {
    return country;
  }
  const fitsCountry = phone.startsWith(getPhoneFormat(country).code);
  if (fitsCountry && !isPhoneComplete(phone)) {
    // Keep the country while the user is typing. With another country's mask, the digits would mean
    // a different number.
    return country;
  }
  return getCountryForPhone(phone);
};

/**
 * Phone field of a form. Pass it the result of `getField`. The country follows the number. An empty
 * field starts with the country that the user last selected, or whose number they last pasted.
 */
export const PhoneField = ({value, onChange, onRef, ...props}: PhoneFieldProps) => {
  const dispatch = useAppDispatch();
  const defaultCountry = useAppSelector(({location}) => location.selectedCountry);
  // Local state, because a country that the user selects on another page says nothing about this
  // number.
  const [phoneState, setPhoneState] = useState({phone: '', country: defaultCountry});
  if (phoneState.phone !== value) {
    setPhoneState({phone: value, country: getNextCountry(value, phoneState.country)});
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
