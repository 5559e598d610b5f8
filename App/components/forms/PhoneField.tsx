import {PhoneInput, type PhoneInputProps} from 'App/components/ui/phone/PhoneInput';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getPhoneFormat} from 'App/helpers/user/phoneInput';
import {getCountryForPhone} from 'App/helpers/user/phones';
import {locationActions} from 'App/store/location';
import type {useForm} from './useForm';

type Field = ReturnType<ReturnType<typeof useForm<{phone: string}>>['getField']>;

type PhoneFieldProps = Omit<Field, 'returnKeyType'> &
  Pick<PhoneInputProps, 'label' | 'onFocus' | 'testID'>;

/** A phone in a form: takes what `getField` gives. The next form begins with the same country. */
export const PhoneField = ({value, onChange, onRef, ...props}: PhoneFieldProps) => {
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(({location}) => location.selectedCountry);
  // A number that was known before may belong to another one.
  const country = value.startsWith(getPhoneFormat(chosen).code)
    ? chosen
    : getCountryForPhone(value);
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
