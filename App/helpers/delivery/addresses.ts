import type {DeliveryAddress} from 'App/api/methods/v4/delivery';
import type {AddressSuggestion} from 'App/api/records/address';
import type {UserDeliveryAddress} from 'App/api/records/delivery';
import type {Maybe} from 'App/helpers/server/answers';

export const getAddressText = (address: Maybe<UserDeliveryAddress>) =>
  address?.kladr_full_address || address?.unrestricted_value || '';

/** Which house is meant, whatever the flat: services, dates and prices depend on it. Empty without an address. */
export const getPlace = (address: Maybe<UserDeliveryAddress>): string => {
  const {latitude, longitude} = address?.address_coords ?? {};
  if (latitude && longitude) {
    return `${latitude},${longitude}`;
  }
  return getAddressText(address) || [address?.street, address?.house_num].filter(Boolean).join(' ');
};

/** An address as the delivery service takes it. */
export const toDeliveryAddress = ({
  unrestricted_value,
  data = {},
}: AddressSuggestion): DeliveryAddress => ({
  kladr_id: data.kladr_id,
  region_kladr_id: data.region_kladr_id,
  settlement_kladr_id: data.settlement_kladr_id,
  city_kladr_id: data.city_kladr_id,
  street_kladr_id: data.street_kladr_id,
  house_kladr_id: data.house_kladr_id,
  area_kladr_id: data.area_kladr_id,
  post_index: data.postal_code,
  coords: data.geo_lat ? `${data.geo_lat},${data.geo_lon}` : null,
  address: unrestricted_value,
});
