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

/** When a way of delivery can bring the order at the earliest. */
export const getClosestDeliveryDate = (category: Maybe<DeliveryCategory>): string => {
  if (!category) {
    return '';
  }
  const {approximate_date_text, date, items, shipment_types} = category;
  const services = getServices(category);
  if (approximate_date_text) {
    return date ? `Ближайшая дата: ${approximate_date_text}` : approximate_date_text;
  }
  const listedDate = Array.isArray(items) ? items[0]?.min_delivery_date : undefined;
  if (listedDate || date) {
    return writeClosestDate(listedDate || date);
  }
  if (shipment_types?.length) {
    const [together, split] = shipment_types;
    return writeClosestDate((split ?? together)?.[0]?.dates?.[0]?.date);
  }
  return services[0]?.delivery_text ?? '';
};

const writeAddress = (address: Maybe<UserDeliveryAddress>) => {
  const {address: ready, street, house_num, block_type, block, flat_num} = address ?? {};
  if (ready || !street || !house_num) {
    return ready;
  }
  const parts = [
    `${street}, д. ${house_num}`,
    block && [block_type, block].filter(Boolean).join('. '),
    flat_num && formatFlat(flat_num),
  ];
  return parts.filter(Boolean).join(', ');
};

type Destination = {
  /** Where the buyer collects the order. */
  pointAddress?: string;
  address?: Maybe<UserDeliveryAddress>;
  /** Where the organiser of a joint purchase hands it out. */
  jpPickupAddress?: Maybe<string>;
};

/** The second line of the chosen delivery category in the checkout: where to, or else when. */
export const getDeliveryDescription = (
  category: DeliveryCategory,
  {pointAddress, address, jpPickupAddress}: Destination,
): string => {
  const place = pointAddress || writeAddress(address) || (category.isJP && jpPickupAddress);
  return place ? `Адрес: ${place}` : getClosestDeliveryDate(category);
};
