/*
 * Writes the delivery part of an order summary. `describeDelivery` goes through the kinds of
 * delivery from the most specific to the most general and returns at the first match, so the order
 * of its checks is part of the result. `describeDates` is independent of it and reads only the
 * order. Missing parts of an address are left out together with their commas.
 */
import type {
  DeliveryCategory,
  DeliveryService,
  UserDeliveryAddress,
} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {formatFlat} from 'App/helpers/delivery/addresses';
import {getPickUpPoint} from 'App/helpers/delivery/deliveries';
import {getDeliveryInterval} from 'App/helpers/delivery/deliveryDates';
import type {Maybe} from 'App/helpers/server/coerce';

const {deliveryCodes, deliveryType, orderTypes} = Constants;
const {internationalRussianPost, russianPost, otherDelivery, manager} = deliveryCodes;

/**
 * Drops empty and missing parts, so callers can pass optional fields without checking them.
 */
const join = (...parts: Maybe<string>[]) => parts.filter(Boolean).join(', ');

/**
 * A ready full address takes precedence over separate fields. Without a street the result is
 * empty, even if there is a house or flat number. With street “Садовая”, house 12 and flat 5, it
 * is “Садовая д. 12, кв. 5”.
 */
const writeAddress = (address: UserDeliveryAddress) => {
  const {unrestricted_value, kladr_full_address, street, house_num, flat_num} = address;
  const house = street && `${street}${house_num ? ` д. ${house_num}` : ''}`;
  return (
    unrestricted_value ||
    kladr_full_address ||
    (house && join(house, flat_num && formatFlat(flat_num)))
  );
};

/**
 * Describes the delivery method and the address of an order in one line. Returns an empty string if
 * no delivery service is selected.
 */
export const describeDelivery = (
  order: OrderRecord,
  service: Maybe<Partial<DeliveryService> & Pick<DeliveryCategory, 'isJP'>>,
  city = '',
): string => {
  if (!service) {
    return '';
  }
  const {userDeliveryAddress: address, international_form} = order;
  const {code, type, name = ''} = service;
  // An organiser's delivery is described by the order's own fields, so it is handled before the
  // codes and types of ordinary services. The id of the pickup point chooses between pickup and
  // delivery.
  if (service.isJP) {
    const {street, house_num, flat_num} = address ?? {};
    return order.jp_delivery_pickup_id
      ? join('Пункт выдачи организатора', city, order.jp_delivery_pickup_address)
      : join('Доставка организатором', city, street, house_num, flat_num);
  }
  // An address with a full text decides the description whatever the code and type of the service
  // are.
  if (address?.unrestricted_value || address?.kladr_full_address) {
    return join('Адресная доставка', writeAddress(address));
  }
  // Without an address in the international form, such an order goes on to the general cases
  // below.
  if (code === internationalRussianPost && international_form?.address) {
    const method = type === deliveryType.pickup ? 'Самовывоз из отделения' : 'Адресная доставка';
    return join(method, city, international_form.address);
  }
  if (code === otherDelivery) {
    return name;
  }
  // The point is looked up once, for the post office and car deliveries and for the fallback at
  // the end.
  const point = getPickUpPoint(service, order.pickup_point_id);
  const isPostOffice = code === russianPost && type === deliveryType.pickup;
  // The name of the service comes first here, because the point contributes only its address.
  // Without a point, only the name remains.
  if (isPostOffice || type === deliveryType.car) {
    return join(name, point?.address);
  }
  if (code === manager) {
    return 'Согласовать с менеджером';
  }
  // An address typed as separate fields wins over a pickup point. If there is no address, and the
  // point gives no text either, the name of the service is used.
  return address
    ? join('Адресная доставка', writeAddress(address))
    : join(point?.name, point?.address) || name;
};

/**
 * Returns a line for each shipment with its date. Without dates, returns a single line, for example
 * that a manager will announce the date.
 */
export const describeDates = ({
  delivery_dates = [],
  approximate_date_text,
  type,
}: OrderRecord): string[] => {
  const unknown = `Сообщит ${type === orderTypes.jpOrganizer ? 'организатор' : 'менеджер'}`;
  // An approximate date is used only if there are no shipments at all.
  if (!delivery_dates.length) {
    return [approximate_date_text || unknown];
  }
  return delivery_dates.map((shipment, index) => {
    const text = getDeliveryInterval(shipment, {
      withYear: true,
      isMonthFull: true,
      isAlwaysWeekday: true,
    });
    // Shipments are numbered from 1, and only if there are several: a single one shows just its
    // date.
    const prefix = delivery_dates.length > 1 ? `${index + 1} отправление — ` : '';
    return prefix + (text || 'Сообщит менеджер');
  });
};
