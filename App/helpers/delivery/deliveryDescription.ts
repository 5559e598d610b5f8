import type {
  DeliveryCategory,
  DeliveryService,
  UserDeliveryAddress,
} from 'App/api/records/delivery';
import {convertDateToString, reverseDate} from 'App/helpers/dates/dates';
import type {Maybe} from 'App/helpers/server/coerce';
import {formatFlat} from './addresses';

const getServices = (category: Maybe<DeliveryCategory>): DeliveryService[] =>
  Object.values(category?.items ?? {});

const writeClosestDate = (date: Maybe<string>) =>
  date ? `Ближайшая дата: ${convertDateToString(reverseDate(date))}` : '';

export const getClosestDeliveryDate = (category: Maybe<DeliveryCategory>): string => {
  if (!category) {
    return '';
  }
  const {approximate_date_text, date, items, shipment_types} = category;
  if (approximate_date_text) {
    return date ? `Ближайшая дата: ${approximate_date_text}` : approximate_date_text;
  }
  const firstServiceDate = Array.isArray(items) ? items[0]?.min_delivery_date : undefined;
  const closestDate = firstServiceDate || date;
  if (closestDate) {
    return writeClosestDate(closestDate);
  }
  if (shipment_types?.length) {
    // If the order can be split, use the first of the separate shipments.
    const [together, split] = shipment_types;
    const firstShipment = (split ?? together)?.[0];
    return writeClosestDate(firstShipment?.dates?.[0]?.date);
  }
  return getServices(category)[0]?.delivery_text ?? '';
};

/** Returns an address in one line. Composes it from its parts if the complete text is missing. */
const writeAddress = (address: Maybe<UserDeliveryAddress>) => {
  const {address: fullAddress, street, house_num, block_type, block, flat_num} = address ?? {};
  if (fullAddress || !street || !house_num) {
    return fullAddress;
  }
  const parts = [
    `${street}, д. ${house_num}`,
    block && [block_type, block].filter(Boolean).join('. '),
    flat_num && formatFlat(flat_num),
  ];
  return parts.filter(Boolean).join(', ');
};

type Destination = {
  pointAddress?: string;
  address?: Maybe<UserDeliveryAddress>;
  /** Place where the organiser of a joint purchase hands out the items. */
  jpPickupAddress?: Maybe<string>;
};

/**
 * Second line of the selected delivery category in the checkout: the address, or the earliest date
 * if there is no address.
 */
export const getDeliveryDescription = (
  category: DeliveryCategory,
  {pointAddress, address, jpPickupAddress}: Destination,
): string => {
  const destination = pointAddress || writeAddress(address) || (category.isJP && jpPickupAddress);
  return destination ? `Адрес: ${destination}` : getClosestDeliveryDate(category);
};
