import {PhoneInput, type PhoneInputProps} from 'App/components/ui/phone/PhoneInput';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getCountryForPhone} from 'App/helpers/user/phones';
import {locationActions} from 'App/store/location';
import {useEffect, useEffectEvent} from 'react';
import type {useForm} from './useForm';

type Field = ReturnType<ReturnType<typeof useForm<{phone: string}>>['getField']>;

type PhoneFieldProps = Omit<Field, 'returnKeyType'> &
  Pick<PhoneInputProps, 'label' | 'onFocus' | 'testID'>;

/** A phone in a form: takes what `getField` gives. Its country is that of the number, or the one of the form before. */
export const PhoneField = ({value, onChange, onRef, ...props}: PhoneFieldProps) => {
  const dispatch = useAppDispatch();
  const country = useAppSelector(({location}) => location.selectedCountry);
  const recognise = useEffectEvent(() => {
    const known = getCountryForPhone(value);
    if (value && known !== country) {
      dispatch(locationActions.setCountry(known));
    }
  });
  useEffect(() => recognise(), []);
  return (
    <PhoneInput
      {...props}
      ref={onRef}
      phone={value}
      onChangePhone={onChange}
      selectedCountry={Constants.countryList[country]}
      onCountryChange={position => dispatch(locationActions.setCountry(position))}
    />
  );
};
