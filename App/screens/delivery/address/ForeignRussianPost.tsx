import type {DeliveryService} from 'App/api/records/delivery';
import {useCityRecord} from 'App/components/delivery/useCityRecord';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {InfoCircle} from 'App/components/icons';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {Notice} from 'App/components/ui/text/Notice';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {orderSelector} from 'App/store/order/draft';
import {useAddressCheck} from './useAddressCheck';

const LATIN = {keyboardType: 'ascii-capable', disableAutoComplete: true} as const;

/** Address form for mail abroad, in Latin letters. */
export const ForeignRussianPost = ({service}: {service: DeliveryService}) => {
  const {name_en, country_name_en} = useCityRecord('name_en', 'country_name_en').city;
  const {international_form} = useAppSelector(orderSelector);
  const {checkAddress, saveAddress} = useAddressCheck(service);
  const isDarkMode = useIsDarkMode();

  const {getField, message, button} = useForm({
    initial: {
      international_form: {postal_code: '', region: '', address: '', ...international_form},
    },
    required: ['international_form.postal_code', 'international_form.address'],
    send: checkAddress,
    onSuccess: saveAddress,
  });
  return (
    <FormPage
      testID="foreignRussianPostScrollView"
      footer={
        <>
          <FormMessage message={message} />
          <Button type="primaryM" title="Готово" {...button} testID="submitButton" />
        </>
      }
    >
      <Notice
        text="Используйте только латинские буквы для заполнения полей."
        svg={<InfoCircle isSmall isDarkMode={isDarkMode} />}
        withoutTouchableSvg
      />
      <Input label="Страна" value={country_name_en} editable={false} testID="countryInput" />
      <Input label="Населенный пункт" value={name_en} editable={false} testID="localityInput" />
      <Input
        {...getField('international_form.postal_code')}
        {...LATIN}
        label="Почтовый индекс"
        placeholder="Например: MD-5944"
        maxLength={9}
        testID="postalCodeInput"
      />
      <Input
        {...getField('international_form.region')}
        {...LATIN}
        label="Штат / Провинция / Регион"
        placeholder="Например: Minskaya oblast"
        maxLength={35}
        testID="regionInput"
      />
      <Input
        {...getField('international_form.address')}
        {...LATIN}
        label="Улица, Дом, Квартира"
        placeholder="Например: Nezavisimosti/12/44"
        maxLength={50}
        testID="addressInput"
      />
    </FormPage>
  );
};
