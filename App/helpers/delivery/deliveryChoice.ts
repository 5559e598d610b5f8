import type {OrderDeliveryDate} from 'App/api/records/order';
import {reverseDate} from 'App/helpers/dates/dates';
import {type Maybe, toList} from 'App/helpers/server/answers';
import {isEqual} from 'es-toolkit/predicate/isEqual';

type Span = {from?: string; to?: string | null};

/** A time of the day that the buyer can choose. */
export type IntervalOption = {
  option: number;
  /** "с 09:00 до 14:00", and what it adds to the price. */
  title?: string;
  subtitle?: string;
  markup?: number;
  time_group_id?: number;
  is_express?: boolean;
  /** What the order says when it is chosen. */
  params?: OrderDeliveryDate;
};

/** A day, or a span of days, that the buyer can choose. */
export type DateOption = {
  option?: number;
  /** "YYYY-MM-DD". */
  date?: string;
  dayOfWeek?: string;
  dateInterval?: Span | null;
  deliverySingleDate?: string;
  deliveryInterval?: IntervalOption[];
  params?: OrderDeliveryDate;
};

type ShipmentWithDates = {dateSelector?: DateOption[]};

/** The numbers of the options chosen for one shipment. */
export type ChosenDate = {date: number; deliverySingleDate?: string; interval: number};

export const getIndexOfMinValueByParam = <Entry extends object>(
  entries: Maybe<Entry[]>,
  param: keyof Entry,
): number => {
  const values = toList(entries).map(entry => Number(entry[param] ?? Number.POSITIVE_INFINITY));
  return Math.max(0, values.indexOf(Math.min(...values)));
};

const restoreChoice = (
  {dateSelector = []}: ShipmentWithDates,
  saved: Maybe<OrderDeliveryDate>,
): ChosenDate => {
  const {dates, times} = saved ?? {};
  const day =
    dates &&
    dateSelector.find(
      ({date, dateInterval}) =>
        (date && reverseDate(date) === dates.from) ||
        (dateInterval && isEqual(dateInterval, dates)),
    );
  const slots = (day ?? dateSelector[0])?.deliveryInterval;
  const slot = day && times && slots?.find(({params}) => isEqual(params?.times, times));
  return {
    date: day?.option ?? 0,
    deliverySingleDate: day?.deliverySingleDate,
    interval: slot?.option ?? getIndexOfMinValueByParam(slots, 'markup'),
  };
};

/** The dates and times that an order draft holds already, or else the first day and its cheapest time. */
export const getInitialDeliveryInterval = (
  groups: Maybe<Record<string, ShipmentWithDates[]> | ShipmentWithDates[][]>,
  savedDates: Maybe<OrderDeliveryDate[]>,
): Record<string, ChosenDate[]> =>
  Object.fromEntries(
    Object.entries(groups ?? {}).map(([key, shipments]) => [
      key,
      shipments.map((shipment, position) => restoreChoice(shipment, savedDates?.[position])),
    ]),
  );
