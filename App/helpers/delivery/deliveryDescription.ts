import type {
  DeliveryCategory,
  DeliveryService,
  UserDeliveryAddress,
} from 'App/api/records/delivery';
import {convertDateToString, reverseDate} from 'App/helpers/dates/dates';
import type {Maybe} from 'App/helpers/server/answers';
import {writeFlat} from './addresses';
import {isAnotherCompanyDelivery} from './deliveries';

const getServices = (category: Maybe<DeliveryCategory>): DeliveryService[] =>
  Object.values(category?.items ?? {});

const writeClosestDate = (date: Maybe<string>) =>
  date ? `Ближайшая дата: ${convertDateToString(reverseDate(date))}` : '';

/** When a way of delivery can bring the order at the earliest. */
export const getClosestDeliveryDate = (
  category: Maybe<DeliveryCategory>,
  serviceId?: Maybe<number>,
): string => {
  if (!category) {
    return '';
  }
  const {approximate_date_text, date, items, shipment_types} = category;
  const services = getServices(category);
  if (approximate_date_text) {
    if (serviceId) {
      return services.find(({id}) => id === serviceId)?.delivery_text ?? '';
    }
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
    flat_num && writeFlat(flat_num),
  ];
  return parts.filter(Boolean).join(', ');
};

/** The second line of a delivery category in the checkout: where to, or else when. */
export const getDeliveryDescription = (
  isAnotherCompany: boolean,
  isChosen: boolean,
  category: Maybe<DeliveryCategory>,
  address?: Maybe<UserDeliveryAddress>,
  addressText?: Maybe<string>,
  jpPickupAddress?: Maybe<string>,
  serviceId?: Maybe<number>,
): string | undefined => {
  if (isAnotherCompany) {
    if (isChosen) {
      return addressText ?? '';
    }
    return getServices(category).find(({code}) => isAnotherCompanyDelivery(code))
      ?.approximate_date_text;
  }
  const jpAddress = category?.isJP && isChosen ? jpPickupAddress : undefined;
  const place = addressText || writeAddress(address) || jpAddress;
  return place ? `Адрес: ${place}` : getClosestDeliveryDate(category, serviceId);
};
