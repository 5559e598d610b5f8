import type {AddressSuggestion} from 'App/api/records/address';
import type {DeliveryService, UserDeliveryAddress} from 'App/api/records/delivery';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {useAppSelector} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import {formatRoubles} from 'App/helpers/text/numbers';
import {useOrganizerDelivery} from 'App/screens/delivery/useOrganizerDelivery';
import {selectedCity} from 'App/store/location';
import {orderSelector} from 'App/store/order/draft';
import {selectJPOrganizerDistrict} from 'App/store/order/organizers';
import {pick} from 'es-toolkit/object/pick';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {AddressSearch} from './AddressSearch';
import {type OrderAddress, useAddressCheck} from './useAddressCheck';

type District = Pick<
  UserDeliveryAddress,
  'jp_delivery_address_id' | 'city_district' | 'sum' | 'cost'
>;

/**
 * Formats a district with its price. The price is always in roubles, the currency in which
 * organisers are paid.
 */
const formatDistrict = ({city_district = '', sum}: District) => {
  const price = sum ? formatRoubles(sum) : 'Бесплатно';
  return city_district && typeof sum === 'number' ? `${city_district} ${price}` : city_district;
};

/**
 * Returns the district of an address, or else the first one. Each organiser has other ids for the
 * districts, so also looks for the same name.
 */
const findDistrict = (districts: District[], address?: UserDeliveryAddress) =>
  districts.find(({jp_delivery_address_id: id}) => id === address?.jp_delivery_address_id) ??
  districts.find(({city_district: name}) => name === address?.city_district) ??
  districts[0];

/** Fields that the new address takes from the form. */
const ADDRESS_FIELDS = [
  'street',
  'house_num',
  'flat_num',
  'postal_code',
  'jp_delivery_address_id',
  'city_district',
  'sum',
  'cost',
] as const satisfies readonly (keyof UserDeliveryAddress)[];

const MIN_STREET_LENGTH = 2;
const SHORT_STREET = 'Значение «Улица» должно содержать минимум 2 символа';
const NO_HOUSE = 'Укажите номер дома';

const findErrors = ({street = '', house_num = ''}: UserDeliveryAddress) => ({
  ...(street.trim().length < MIN_STREET_LENGTH && {street: SHORT_STREET}),
  ...(!house_num.trim() && {house_num: NO_HOUSE}),
});

type AddressFormProps = {
  service?: DeliveryService;
  /** Organiser of joint purchases who delivers the order. Undefined or 0 if a courier does. */
  organizerId?: number;
};

/**
 * Form with the order's address. Once the user submits a complete address, saves it in the order.
 * Couriers only get addresses that the server has accepted.
 */
const useAddressForm = ({service, organizerId}: AddressFormProps, districts: District[]) => {
  const {id: cityId} = useAppSelector(selectedCity);
  const {userDeliveryAddress: orderAddress} = useAppSelector(orderSelector);
  const {checkAddress, saveAddress} = useAddressCheck(service);
  const selectOrganizer = useOrganizerDelivery();

  const toNewAddress = (typed: UserDeliveryAddress): UserDeliveryAddress => ({
    ...pick(typed, ADDRESS_FIELDS),
    // The address isn't one of the saved ones, so it has no id.
    id: -1,
    name: '',
    settlement_id: cityId,
  });
  const initialAddress = orderAddress?.settlement_id === cityId ? orderAddress : undefined;

  return useForm({
    initial: {
      userDeliveryAddress: {
        ...findDistrict(districts, initialAddress),
        postal_code: initialAddress?.postal_code,
        street: initialAddress?.street ?? '',
        house_num: initialAddress?.house_num ?? '',
        flat_num: initialAddress?.flat_num ?? '',
      } as UserDeliveryAddress,
    },
    validate: ({userDeliveryAddress: typed}) => ({userDeliveryAddress: findErrors(typed)}),
    send: ({userDeliveryAddress: typed}, reply) => {
      const order = {userDeliveryAddress: toNewAddress(typed)};
      if (organizerId) {
        // The server doesn't check addresses to which an organiser delivers.
        reply.onSuccess?.(order);
      } else {
        checkAddress(order, reply);
      }
    },
    onSuccess: (order: OrderAddress) => {
      if (organizerId) {
        selectOrganizer(organizerId, {address: order.userDeliveryAddress});
      } else {
        saveAddress(order);
      }
    },
  });
};

type StreetSheetProps = {
  isOpen: boolean;
  street?: string;
  onSelect: (typed: string, data?: AddressSuggestion['data']) => void;
  onClose: () => void;
};

const StreetSheet = ({isOpen, street, onSelect, onClose}: StreetSheetProps) => (
  <CustomSwipeModal
    visible={isOpen}
    showHeader
    headerTitle="Укажите улицу"
    HeaderRightIcon={SheetClose}
    onPressHeaderRightButton={onClose}
    onHideModal={onClose}
  >
    <SheetScrollView>
      <AddressSearch
        label="Улица"
        initial={street}
        isStreetOnly
        onChoose={({value = '', data}) => onSelect(value, data)}
        onUnknown={onSelect}
      />
    </SheetScrollView>
  </CustomSwipeModal>
);

/**
 * Form for a delivery address, without a map. In Russia, the user selects the street from
 * suggestions. If `organizerId` is set, an organiser of joint purchases delivers the order.
 */
export const AddressForm = ({service, organizerId = 0}: AddressFormProps) => {
  const isRussia = useAppSelector(selectedCity).country === 'RU';
  const districts: District[] = useAppSelector(state =>
    selectJPOrganizerDistrict(state, organizerId),
  );
  const form = useAddressForm({service, organizerId}, districts);
  const [open, setOpen] = useState<'districts' | 'streets'>();
  const close = () => setOpen(undefined);
  const address = form.values.userDeliveryAddress;
  const change = (patch: UserDeliveryAddress) =>
    form.change('userDeliveryAddress', {...address, ...patch});

  const selectStreet = (typed: string, data: AddressSuggestion['data'] = {}) => {
    close();
    change({
      street: data.street_with_type || data.street || typed,
      postal_code: data.postal_code,
      house_num: data.house ?? '',
    });
  };

  return (
    <FormPage
      testID="deliveryAddress"
      footer={
        <>
          <FormMessage message={form.message} />
          <Button type="primaryM" title="Готово" {...form.button} testID="submitButton" />
        </>
      }
    >
      {districts.length > 0 && (
        <TouchableInputLike
          label="Район"
          value={formatDistrict(address)}
          onPress={() => setOpen('districts')}
          testID="userAddressList"
        />
      )}
      {isRussia ? (
        <TouchableInputLike
          label="Улица"
          value={address.street}
          error={toMessage(form.errors['userDeliveryAddress.street'])}
          onPress={() => setOpen('streets')}
          testID="streetInput"
        />
      ) : (
        <Input
          {...form.getField('userDeliveryAddress.street')}
          label="Улица"
          placeholder="ул. Московская"
          isNeedCancelIcon
          testID="streetInput"
        />
      )}
      <View style={styles.pair}>
        <Input
          {...form.getField('userDeliveryAddress.house_num')}
          label="Дом"
          placeholder="5"
          maxLength={isRussia ? 5 : undefined}
          isNeedCancelIcon={!isRussia}
          containerStyle={styles.half}
          testID="houseInput"
        />
        <Input
          {...form.getField('userDeliveryAddress.flat_num')}
          label={isRussia ? 'Квартира' : 'Квартира/Офис'}
          placeholder="5"
          maxLength={5}
          isNeedCancelIcon={!isRussia}
          containerStyle={styles.half}
          testID="flatInput"
        />
      </View>
      <ModalWithList
        visibleModal={open === 'districts'}
        title="Выберите район"
        data={districts.map(district => ({option: district, label: formatDistrict(district)}))}
        selected={districts.find(
          ({jp_delivery_address_id: id}) => id === address.jp_delivery_address_id,
        )}
        onPress={district => () => {
          close();
          change(district);
        }}
        onPressHideModal={close}
      />
      <StreetSheet
        isOpen={open === 'streets'}
        street={address.street}
        onSelect={selectStreet}
        onClose={close}
      />
    </FormPage>
  );
};

const styles = StyleSheet.create({
  pair: {flexDirection: 'row', gap: 16},
  half: {flex: 1},
});
