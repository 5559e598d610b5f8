import type {Api} from 'App/api/Api';
import type {DeliveryAddress} from 'App/api/methods/v4/delivery';
import type {AddressSuggestion} from 'App/api/records/address';
import type {DeliveryCategory, UserDeliveryAddress} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {getAddressText} from 'App/helpers/delivery/addresses';
import {toList} from 'App/helpers/server/coerce';
import {getSelectedCityId, selectedCity} from 'App/store/location';
import {
  type AddressDelivery,
  addressDeliveryActions,
  selectAddressQueryKey,
} from 'App/store/order/addressDelivery';
import {orderDraftActions, orderSelector} from 'App/store/order/draft';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {keyBy} from 'es-toolkit/array/keyBy';
import {pick} from 'es-toolkit/object/pick';
import {call, put, select} from 'typed-redux-saga';

const getServices = ({items}: DeliveryCategory) => Object.values(items ?? {});

/** Loads the services that deliver to an address. Returns undefined if that fails. */
function* loadServices(api: Api, address: DeliveryAddress) {
  const cityId = yield* select(getSelectedCityId);
  const {jp_requests} = yield* select(orderSelector);
  const response = yield* call(api.getAddressDelivery, {
    ...address,
    ...(jp_requests && {jp_requests}),
  });
  const data = response.ok ? response.data : undefined;
  // The first category contains all services for the address.
  const category = toList(data?.items)[0];
  if (!category) {
    return undefined;
  }
  const {settlement_id, messages, delivery_kladr_id, delivery_time_groups} = data?._meta ?? {};
  const services = getServices(category);
  const post = services.find(
    ({code, type}) =>
      code === Constants.deliveryCodes.russianPost && type === Constants.deliveryType.address,
  );
  return {
    cityId,
    services: keyBy(services, ({id}) => `_${id}`),
    message: toList(messages)[0],
    restrictions: toList(category.delivery_restrictions),
    restrictedPostSids: toList(category.restricted_russian_post_sids),
    restrictedPostMessage: post?.messages?.[0]?.disabling_reason_text,
    settlementId: settlement_id,
    kladrId: delivery_kladr_id,
    timeGroups: toList(delivery_time_groups),
  } satisfies AddressDelivery;
}

/**
 * Loads the delivery services for an address that the user has entered, but not accepted for the
 * order yet.
 */
export function* getAddressDelivery(
  api: Api,
  {address}: ReturnType<typeof addressDeliveryActions.addressDeliveryRequest>,
) {
  const delivery = yield* loadServices(api, address);
  yield* put(
    delivery
      ? addressDeliveryActions.addressDeliverySuccess(delivery)
      : addressDeliveryActions.addressDeliveryFailure(),
  );
}

const KLADR_FIELDS = [
  'region_kladr_id',
  'settlement_kladr_id',
  'street_kladr_id',
  'house_kladr_id',
  'area_kladr_id',
] as const satisfies readonly (keyof NonNullable<AddressSuggestion['data']>)[];

/**
 * Returns an order's address in the format that the server expects. Adds the KLADR ids (address
 * register) from the suggestion. If the address has no coordinates, adds those of the city.
 */
function* toDeliveryAddress(address: UserDeliveryAddress, suggestion?: AddressSuggestion) {
  const {kladr_id, ...city} = yield* select(selectedCity);
  const latitude = address.address_coords?.latitude ?? city.latitude;
  const longitude = address.address_coords?.longitude ?? city.longitude;
  return {
    ...pick(suggestion?.data ?? {}, KLADR_FIELDS),
    kladr_id: address.kladr_id ?? (kladr_id === undefined ? undefined : String(kladr_id)),
    city_kladr_id: address.city_kladr_id,
    post_index: address.postal_code,
    coords: latitude && longitude ? `${latitude},${longitude}` : undefined,
    address: getAddressText(address),
  } satisfies DeliveryAddress;
}

/**
 * Loads the delivery services for an address that was already chosen, for this order or an earlier
 * one.
 */
export function* getLastOrderDeliveryInfo(
  api: Api,
  {queryKey, address}: ReturnType<typeof addressDeliveryActions.getLastOrderDeliveryInfoRequest>,
) {
  let suggestion: AddressSuggestion | undefined;
  // Stays empty if a manager arranges the delivery, because the order has no address then.
  let fullAddress: DeliveryAddress = {};
  if (address) {
    const response = yield* call(api.getFullAddressSuggestions, getAddressText(address), [
      {kladr_id: address.city_kladr_id},
    ]);
    if (!response.ok) {
      yield* put(addressDeliveryActions.getLastOrderDeliveryInfoFailure());
      return;
    }
    suggestion = response.data?.suggestions?.[0];
    fullAddress = yield* toDeliveryAddress(address, suggestion);
  }
  const delivery = yield* loadServices(api, fullAddress);
  if (!delivery) {
    yield* put(addressDeliveryActions.getLastOrderDeliveryInfoFailure());
    return;
  }
  yield* put(addressDeliveryActions.getLastOrderDeliveryInfoSuccess(delivery));
  // Add the suggestion to the order, unless the address has changed in the meantime.
  const isSameAddress = (yield* select(selectAddressQueryKey)) === queryKey;
  if (address && isSameAddress) {
    yield* put(orderDraftActions.updateOrderData({dadata_info: suggestion?.data ?? null}));
  }
}

export function* getUserDeliveryAddresses(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getUserDeliveryAddresses);
  yield* put(
    ok
      ? addressDeliveryActions.userAddressesSuccess(toList(data?.items))
      : addressDeliveryActions.userAddressesFailure(),
  );
}
