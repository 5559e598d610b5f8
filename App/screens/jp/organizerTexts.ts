import type {JPDelivery} from 'App/api/records/jp';
import {formatDate, parseDate} from 'App/helpers/dates/dates';
import {formatRoubles} from 'App/helpers/text/numbers';

/** Formats the delivery date, for example "пн, 5 марта". */
export const getArrival = (date?: string) => {
  const day = parseDate(date);
  return day && formatDate(day, 'dd,\u00a0D\u00a0MMMM');
};

/** Returns the lowest price, for example "от 99.50 ₽". Empty until a manager has set a price. */
export const getLowestPrice = (deliveries: JPDelivery[]) => {
  const sums = deliveries.flatMap(({sum}) => sum ?? []);
  const lowest = Math.min(...sums);
  return sums.length ? `от ${formatRoubles(lowest)}` : '';
};
