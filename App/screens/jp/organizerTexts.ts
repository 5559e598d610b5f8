import type {JPDelivery} from 'App/api/records/jp';
import {formatDate, parseDate} from 'App/helpers/dates/dates';
import {formatRoubles} from 'App/helpers/text/numbers';

/** "пн, 5 марта" */
export const getArrival = (date?: string) => {
  const day = parseDate(date);
  return day && formatDate(day, 'dd,\u00a0D\u00a0MMMM');
};

/** "от 99.50 ₽"; empty where managers set all prices. */
export const getLowestPrice = (deliveries: JPDelivery[]) => {
  const sums = deliveries.flatMap(({sum}) => sum ?? []);
  const lowest = Math.min(...sums);
  return sums.length ? `от ${formatRoubles(lowest)}` : '';
};
