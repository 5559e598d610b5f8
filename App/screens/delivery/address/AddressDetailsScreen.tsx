import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {type AddressDetails, getHouseKey, toOrderAddress} from 'App/helpers/delivery/addresses';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {selectPlaceQuery} from 'App/store/daData';
import {getSelectedCityId} from 'App/store/location';
import {selectNewAddressDelivery} from 'App/store/order/addressDelivery';
import {orderSelector} from 'App/store/order/draft';
import type {RootState} from 'App/store/rootReducer';
import {appManifestSelector} from 'App/store/stuff';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {camelCase} from 'es-toolkit/string/camelCase';
import {View, type ViewStyle} from 'react-native';

/**
 * Returns the details that the order already has for the same flat. Those of another flat in the
 * house don't apply.
 */
const getInitial = (state: RootState): Required<AddressDetails> => {
  const {suggestion = {}} = selectPlaceQuery(state).data ?? {};
  const {flat = ''} = suggestion.data ?? {};
  const {userDeliveryAddress: address} = orderSelector(state);
  const isSameHouse = getHouseKey(address) === getHouseKey(toOrderAddress(suggestion, {}));
  // If the user has selected only the house, the order's flat still applies.
  const isSameFlat = isSameHouse && (!flat || flat === address?.flat_num);
  const details: AddressDetails = isSameFlat && address ? address : {flat_num: flat};
  return {
    is_private_house: !!details.is_private_house,
    flat_num: details.flat_num ?? '',
    door_phone: details.door_phone ?? '',
    entrance: details.entrance ?? '',
    floor: details.floor ?? '',
    user_comment: details.user_comment ?? '',
  };
};

const FLAT_REQUIRED = 'Укажите квартиру или офис либо отметьте «Частный дом»';
const WITHOUT_FLAT = {flat_num: '', door_phone: '', entrance: '', floor: ''};

/** Details that help the courier find the door, such as the flat and the entrance. */
const AddressDetailsScreen = () => {
  const styles = useStyles();
  const push = usePushOnce();
  const {getState} = useAppStore();
  const isCommentHidden = !!useAppSelector(appManifestSelector)?.isHideOrderComment;
  const {suggestion = {}} = useAppSelector(selectPlaceQuery).data ?? {};

  const openServices = (typed: Required<AddressDetails>) => {
    const state = getState();
    const details = typed.is_private_house ? {...typed, ...WITHOUT_FLAT} : typed;
    const settlementId =
      selectNewAddressDelivery(state).data?.settlementId || getSelectedCityId(state);
    push('DeliveriesList', {
      title: 'Выберите службу доставки',
      deliveryCategoryId: Constants.deliveryCategories.courier,
      address: toOrderAddress(suggestion, details, settlementId),
    });
  };
  const {values, change, getField, submit} = useForm({
    initial: getInitial(getState()),
    validate: typed =>
      typed.is_private_house || typed.flat_num.trim() ? undefined : {flat_num: FLAT_REQUIRED},
    // The form sends nothing to the server.
    send: (typed, {onSuccess}) => onSuccess?.(typed),
    onSuccess: openServices,
  });
  const {is_private_house: isPrivate} = values;

  const renderField = (
    name: Parameters<typeof getField>[0],
    label: string,
    maxLength: number,
    style?: ViewStyle,
  ) => (
    <Input
      {...getField(name)}
      label={label}
      maxLength={maxLength}
      disableAutoComplete
      containerStyle={style}
      testID={camelCase(name)}
    />
  );
  return (
    <FormPage footer={<Button type="primaryM" title="Готово" onPress={submit} testID="done" />}>
      <FText style={styles.address}>{toOrderAddress(suggestion, {}).unrestricted_value}</FText>
      <BooleanRow
        title="Частный дом"
        isChecked={isPrivate}
        onCheckedChange={isOn => change('is_private_house', isOn)}
        testID="isPrivateHouse"
      />
      {!isPrivate && (
        <>
          {renderField('flat_num', 'Квартира или офис', 10)}
          {renderField('door_phone', 'Домофон', 11)}
          <View style={styles.pair}>
            {renderField('entrance', 'Подъезд', 10, styles.half)}
            {renderField('floor', 'Этаж', 10, styles.half)}
          </View>
        </>
      )}
      {!isCommentHidden && renderField('user_comment', 'Комментарий курьеру', 50)}
    </FormPage>
  );
};

export default AddressDetailsScreen;

const useStyles = themed(theme => ({
  address: {...Fonts.type.bold16, color: theme.text},
  pair: {flexDirection: 'row', gap: 16},
  half: {flex: 1},
}));
