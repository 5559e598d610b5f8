// What a service or a pickup point costs, when the order is there and why it can't be: the same words in every list,
// on every card and on the map.
import type {DeliveryRestriction, DeliveryService} from 'App/api/records/delivery';
import type {Maybe} from 'App/helpers/server/coerce';
import {formatRoubles} from 'App/helpers/text/numbers';
import {getDeliveryCost} from './deliveries';
import {formatDateRange} from './deliveryDates';
import {getPickupPointDate, getPointDates} from './pickupPointDates';
import {checkPrefixInPrice, getOwnPoint, pickupPointStatus} from './pickupPoints';

export const isUnavailable = (service: DeliveryService) =>
  !!service.is_disabled || !!getOwnPoint(service)?.is_disabled;

/** Null: nobody can tell it yet. */
const getCost = (service: DeliveryService) => {
  const point = getOwnPoint(service);
  if (point?.is_cost_hidden) {
    return null;
  }
  return point?.is_free_delivery ? 0 : getDeliveryCost(checkPrefixInPrice(service), service);
};

/** What can't be had has no price. */
export const getPriceText = (service: DeliveryService): string => {
  const cost = getCost(service);
  if (isUnavailable(service)) {
    return '';
  }
  if (service.base_cost) {
    return service.base_cost;
  }
  if (cost === null) {
    const isHidden = getOwnPoint(service)?.is_cost_hidden;
    return isHidden ? 'Стоимость неизвестна' : 'Стоимость уточнит менеджер';
  }
  return cost ? `${checkPrefixInPrice(service) ? 'от ' : ''}${formatRoubles(cost)}` : 'Бесплатно';
};

/** What it cost before a discount. */
export const getOldPriceText = (service: DeliveryService): string => {
  const {cost, undiscounted_cost: before} = service;
  const isReduced = !!cost && !!before && before > cost && !checkPrefixInPrice(service);
  return isReduced && getPriceText(service) === formatRoubles(cost) ? formatRoubles(before) : '';
};

/** "5 января (пт)" */
export const getDayText = (service: DeliveryService): string =>
  getPickupPointDate(getOwnPoint(service), service.approximate_date_text) ||
  service.approximate_date_text ||
  '';

/** In place of a day there may be a whole sentence: "Дату сообщит менеджер". */
const writeWhen = (words: string, when: string) =>
  /^[А-ЯЁ]/.test(when) ? when : `${words} ${when}`;

/** What is known where no day is. */
export const getPickupText = ({delivery_text}: DeliveryService): string =>
  delivery_text ? writeWhen('Можно забрать', delivery_text) : '';

/** When the order is at the pickup point. */
export const getArrivalText = (service: DeliveryService): string => {
  const day = getDayText(service);
  return day ? writeWhen('Доставим', day) : getPickupText(service);
};

/** What stands at markers, where there is little room. Thousands of points have the same few days. */
export const createMarkerTexts = () => {
  const days = new Map<string, string>();
  const writeDay = (min_delivery_date: Maybe<string>, max_delivery_date: Maybe<string>) => {
    const key = `${min_delivery_date}${max_delivery_date}`;
    const day = days.get(key) ?? formatDateRange({min_delivery_date, max_delivery_date});
    days.set(key, day);
    return day;
  };
  return (service: DeliveryService): string => {
    const {min_date, max_date} = getPointDates(getOwnPoint(service)) ?? {
      min_date: service.min_delivery_date,
      max_date: service.max_delivery_date,
    };
    const price = getCost(service) === null ? '' : getPriceText(service);
    return [price, writeDay(min_date, max_date)].filter(Boolean).join('\n');
  };
};

/** Why it can't be had, and the goods that are to blame. */
export const getRestriction = (service: DeliveryService): DeliveryRestriction => {
  const {delivery_restrictions = service.delivery_restrictions} = getOwnPoint(service) ?? {};
  const {reasonText, deliveryDisabledReason} = pickupPointStatus(service);
  return {
    message: delivery_restrictions?.message || reasonText || deliveryDisabledReason,
    sids: delivery_restrictions?.sids ?? [],
  };
};
