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
 * Phone field of a form. Pass it the result of `getField`. The country follows the number. For an
 * empty field, it is the country that the user selected last.
 */
export const PhoneField = ({value, onChange, onRef, ...props}: PhoneFieldProps) => {
  const dispatch = useAppDispatch();
  const usual = useAppSelector(({location}) => location.selectedCountry);
  // Local state, because a country that the user selects on another page says nothing about this
  // number.
  const [known, setKnown] = useState({phone: '', country: usual});
  if (known.phone !== value) {
    // Take the country from the number, unless the user is still typing it. With another country's
    // mask, the digits would mean a different number.
    const isKept =
      !value || (!isPhoneComplete(value) && value.startsWith(getPhoneFormat(known.country).code));
    const country = isKept ? known.country : getCountryForPhone(value);
    setKnown({phone: value, country});
  }
  const choose = (country: number) => {
    setKnown(before => ({...before, country}));
    dispatch(locationActions.setCountry(country));
  };
  return (
    <PhoneInput
      {...props}
      ref={onRef}
      phone={value}
      onChangePhone={onChange}
      selectedCountry={Constants.countryList[known.country]}
      onCountryChange={choose}
    />
  );
};
