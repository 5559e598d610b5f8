import type {OrderDeliveryDate} from 'App/api/records/order';
import {reverseDate} from 'App/helpers/dates/dates';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import {mapValues} from 'es-toolkit/object/mapValues';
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

/** Absent where there is nothing to choose from. */
type ChosenDate = {day?: DateOption; hours?: IntervalOption};

export const getIndexOfMinValueByParam = <Entry extends object>(
  entries: Maybe<Entry[]>,
  param: keyof Entry,
): number => {
  const values = toList(entries).map(entry => Number(entry[param] ?? Number.POSITIVE_INFINITY));
  return Math.max(0, values.indexOf(Math.min(...values)));
};

/** How an order names a day. */
export const toDates = ({date, dateInterval}: DateOption): OrderDeliveryDate['dates'] =>
  dateInterval
    ? {from: dateInterval.from, to: dateInterval.to ?? undefined}
    : {from: reverseDate(date), to: ''};

/** Spans of days may begin together. */
const findNamedDay = (days: Maybe<DateOption[]>, dates: OrderDeliveryDate['dates']) =>
  dates &&
  (toList(days).find(({dateInterval}) => isEqual(dateInterval, dates)) ??
    toList(days).find(day => toDates(day)?.from === dates.from));

/** The day and the hours that an order names, or else the first day and the cheapest hours. */
export const findChosenDate = (
  days: Maybe<DateOption[]>,
  {dates, times, cost}: OrderDeliveryDate = {},
): ChosenDate => {
  const named = findNamedDay(days, dates);
  const day = named ?? days?.[0];
  const slots = toList(day?.deliveryInterval);
  const atThatTime = named ? slots.filter(({params}) => isEqual(params?.times, times)) : [];
  return {
    day,
    hours:
      // The same hours may be there at two prices.
      atThatTime.find(({params}) => params?.cost === cost) ??
      atThatTime[0] ??
      slots[getIndexOfMinValueByParam(slots, 'markup')],
  };
};

/** The options to begin with, for the shipments of each way to split an order. */
export const getInitialDeliveryInterval = <Groups extends object>(
  groups: {[Group in keyof Groups]: readonly {dateSelector?: DateOption[]}[]},
  saved: Maybe<OrderDeliveryDate[]>,
) =>
  mapValues(groups, shipments =>
    shipments.map(({dateSelector}, place) => {
      const {day, hours} = findChosenDate(dateSelector, saved?.[place]);
      return {
        date: day?.option ?? 0,
        deliverySingleDate: findNamedDay(dateSelector, saved?.[place]?.dates)?.deliverySingleDate,
        interval: hours?.option ?? 0,
      };
    }),
  );
