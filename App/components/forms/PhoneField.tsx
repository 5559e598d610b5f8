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

/** A phone in a form: takes what `getField` gives. Its country is that of the number, or the one that was chosen last. */
export const PhoneField = ({value, onChange, onRef, ...props}: PhoneFieldProps) => {
  const dispatch = useAppDispatch();
  const usual = useAppSelector(({location}) => location.selectedCountry);
  // Its own: what is chosen on a page above says nothing of the number here.
  const [known, setKnown] = useState({phone: '', country: usual});
  if (known.phone !== value) {
    // Under another country's mask it would become another number.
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
