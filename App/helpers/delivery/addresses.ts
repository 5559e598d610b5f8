import type {DeliveryAddress} from 'App/api/methods/v4/delivery';
import type {AddressSuggestion} from 'App/api/records/address';
import type {UserDeliveryAddress} from 'App/api/records/delivery';
import type {Maybe} from 'App/helpers/server/coerce';

export const getAddressText = (address: Maybe<UserDeliveryAddress>) =>
  address?.kladr_full_address || address?.unrestricted_value || '';

/**
 * Whether the address has been looked up. If the user has only typed it into a form, it has neither
 * coordinates nor a complete text.
 */
export const isAddressResolved = (address: Maybe<UserDeliveryAddress>) =>
  !!address?.address_coords || !!getAddressText(address);

const CITY_SIGNS: Partial<Record<string, string>> = {city: 'г. ', village: 'д. ', town: 'п. '};

/** Adds the abbreviated type to a name, for example "д. Берёзовка". */
export const getCityWithType = (type: Maybe<string>, name: Maybe<string>): string =>
  `${CITY_SIGNS[type ?? ''] ?? ''}${name ?? ''}`;

/**
 * Returns the text for the address field: the complete address if it is in a city, otherwise the
 * short one.
 */
export const getSuggestionsValue = ({value, unrestricted_value, data}: AddressSuggestion): string =>
  (data?.city_kladr_id == null ? value : unrestricted_value) ?? '';

/**
 * Returns a key for the house, because delivery services, dates and prices depend on the house and
 * not on the flat. Empty without an address.
 */
export const getHouseKey = (address: Maybe<UserDeliveryAddress>): string => {
  const {latitude, longitude} = address?.address_coords ?? {};
  if (latitude && longitude) {
    return `${latitude},${longitude}`;
  }
  return getAddressText(address) || [address?.street, address?.house_num].filter(Boolean).join(' ');
};

/** Converts a suggestion to the address format of the delivery service. */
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

/** Details that the user adds for the courier. */
export type AddressDetails = Pick<
  UserDeliveryAddress,
  'flat_num' | 'door_phone' | 'entrance' | 'floor' | 'user_comment' | 'is_private_house'
>;

const FLAT_SIGN = /^(?:кв|квартира|оф|офис|пом|помещ|помещение)(?![а-яё-])/i;

/**
 * Adds "кв." to a plain flat number such as "12", but not to a text that names its type, such as
 * "офис 12".
 */
export const formatFlat = (flat: string, sign = 'кв.') =>
  FLAT_SIGN.test(flat) ? flat : `${sign} ${flat}`;

/** Removes the last part of an address if it is a flat or an office. */
const removeFlat = (address: string) => {
  const [, house, last] = /^(.*),\s*([^,]+)$/.exec(address) ?? [];
  return house && last && FLAT_SIGN.test(last) ? house : address;
};

export const toOrderAddress = (
  {unrestricted_value = '', data = {}}: AddressSuggestion,
  details: AddressDetails,
  settlementId?: number,
): UserDeliveryAddress => {
  const house = removeFlat(unrestricted_value);
  const {flat_num, is_private_house} = details;
  return {
    street:
      data.street_with_type ||
      data.street ||
      data.settlement_with_type ||
      data.city_district_with_type ||
      data.city_with_type,
    postal_code: data.postal_code,
    house_num: data.house,
    settlement_id: settlementId,
    kladr_id: data.kladr_id,
    fias_id: data.fias_id,
    city_kladr_id: data.city_kladr_id,
    city_district: data.city_district,
    block: data.block,
    block_type: data.block_type,
    unrestricted_value:
      flat_num && !is_private_house ? `${house}, ${formatFlat(flat_num, 'кв')}` : house,
    address_coords: {
      latitude: data.geo_lat ?? undefined,
      longitude: data.geo_lon ?? undefined,
    },
    ...details,
  };
};

export const toSuggestion = (
  address: UserDeliveryAddress,
  info: AddressSuggestion['data'],
): AddressSuggestion => {
  const {street, house_num, flat_num, settlement, address_coords} = address;
  // Use `info` only if it describes this house: the last address search may have found another one.
  const isSameHouse =
    !!info?.geo_lat &&
    info.geo_lat === address_coords?.latitude &&
    info.geo_lon === address_coords?.longitude;
  const parts = [settlement?.name, street, house_num, flat_num && formatFlat(flat_num, 'кв')];
  return {
    unrestricted_value: getAddressText(address) || parts.filter(Boolean).join(', '),
    data: {
      street,
      house: house_num,
      postal_code: address.postal_code,
      kladr_id: address.kladr_id,
      fias_id: address.fias_id,
      city_kladr_id: address.city_kladr_id,
      block: address.block,
      block_type: address.block_type,
      geo_lat: address_coords?.latitude,
      geo_lon: address_coords?.longitude,
      ...(isSameHouse && info),
      flat: flat_num,
    },
  };
};
