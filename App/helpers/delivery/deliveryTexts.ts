// Price and delivery date of a service or pickup point, or the reason why it is unavailable.
// Lists, cards and maps share these texts.
import type {DeliveryRestriction, DeliveryService} from 'App/api/records/delivery';
import type {Maybe} from 'App/helpers/server/coerce';
import {formatRoubles} from 'App/helpers/text/numbers';
import {getDeliveryCost} from './deliveries';
import {formatDateRange} from './deliveryDates';
import {getPickupPointDate, getPointDates} from './pickupPointDates';
import {checkPrefixInPrice, getSinglePoint, pickupPointStatus} from './pickupPoints';

export const isUnavailable = (service: DeliveryService) =>
  !!service.is_disabled || !!getSinglePoint(service)?.is_disabled;

/** Returns the cost, or null if it is hidden or isn't known yet. */
const getCost = (service: DeliveryService) => {
  const point = getSinglePoint(service);
  if (point?.is_cost_hidden) {
    return null;
  }
  return point?.is_free_delivery ? 0 : getDeliveryCost(checkPrefixInPrice(service), service);
};

/** Returns the price, or an empty string if the service or the pickup point is unavailable. */
export const getPriceText = (service: DeliveryService): string => {
  const cost = getCost(service);
  if (isUnavailable(service)) {
    return '';
  }
  if (service.base_cost) {
    return service.base_cost;
  }
  if (cost === null) {
    const isHidden = getSinglePoint(service)?.is_cost_hidden;
    return isHidden ? 'Стоимость неизвестна' : 'Стоимость уточнит менеджер';
  }
  return cost ? `${checkPrefixInPrice(service) ? 'от ' : ''}${formatRoubles(cost)}` : 'Бесплатно';
};

/** Returns the price before the discount, or an empty string without a discount. */
export const getOldPriceText = (service: DeliveryService): string => {
  const {cost, undiscounted_cost: before} = service;
  const isReduced = !!cost && !!before && before > cost && !checkPrefixInPrice(service);
  // If a text is shown instead of the cost, there is no old price.
  const isServicePriceShown = getPriceText(service) === formatRoubles(cost);
  return isReduced && isServicePriceShown ? formatRoubles(before) : '';
};

/** Returns the delivery day, for example "5 января (пт)". */
export const getDayText = (service: DeliveryService): string =>
  getPickupPointDate(getSinglePoint(service), service.approximate_date_text) ||
  service.approximate_date_text ||
  '';

/**
 * Adds a prefix to a day. The server can send a sentence instead, for example "Дату сообщит
 * менеджер". It begins with a capital letter and is shown unchanged.
 */
const addPrefix = (prefix: string, day: string) => (/^[А-ЯЁ]/.test(day) ? day : `${prefix} ${day}`);

/** Returns the server's text about the pickup date. Use this if no exact day is known. */
export const getPickupText = ({delivery_text}: DeliveryService): string =>
  delivery_text ? addPrefix('Можно забрать', delivery_text) : '';

export const getArrivalText = (service: DeliveryService): string => {
  const day = getDayText(service);
  return day ? addPrefix('Доставим', day) : getPickupText(service);
};

/**
 * Creates a function that returns the short text for a map marker. It caches the formatted dates,
 * because thousands of points share a few days.
 */
export const createMarkerTexts = () => {
  const days = new Map<string, string>();
  const writeDay = (min_delivery_date: Maybe<string>, max_delivery_date: Maybe<string>) => {
    const key = `${min_delivery_date}${max_delivery_date}`;
    const day = days.get(key) ?? formatDateRange({min_delivery_date, max_delivery_date});
    days.set(key, day);
    return day;
  };
  return (service: DeliveryService): string => {
    const {min_date, max_date} = getPointDates(getSinglePoint(service)) ?? {
      min_date: service.min_delivery_date,
      max_date: service.max_delivery_date,
    };
    // Omit the price if the cost is unknown: the price text is then a sentence, which is too long
    // for a marker.
    const price = getCost(service) === null ? '' : getPriceText(service);
    return [price, writeDay(min_date, max_date)].filter(Boolean).join('\n');
  };
};

/** Returns why the service or pickup point is unavailable, and the items that cause this. */
export const getRestriction = (service: DeliveryService): DeliveryRestriction => {
  const {delivery_restrictions = service.delivery_restrictions} = getSinglePoint(service) ?? {};
  const {reasonText, deliveryDisabledReason} = pickupPointStatus(service);
  return {
    message: delivery_restrictions?.message || reasonText || deliveryDisabledReason,
    sids: delivery_restrictions?.sids ?? [],
  };
};
