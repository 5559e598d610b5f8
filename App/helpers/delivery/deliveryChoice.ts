import type {OrderDeliveryDate} from 'App/api/records/order';
import {reverseDate} from 'App/helpers/dates/dates';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import {mapValues} from 'es-toolkit/object/mapValues';
import {isEqual} from 'es-toolkit/predicate/isEqual';

type Span = {from?: string; to?: string | null};

/** Delivery hours that the user can select. */
export type IntervalOption = {
  option: number;
  /** For example "с 09:00 до 14:00". The subtitle shows the surcharge. */
  title?: string;
  subtitle?: string;
  markup?: number;
  time_group_id?: number;
  is_express?: boolean;
  /** Delivery data for the order if the user selects these hours. */
  params?: OrderDeliveryDate;
};

/** Delivery day, or range of days, that the user can select. */
export type DateOption = {
  option?: number;
  /** Format: "YYYY-MM-DD". */
  date?: string;
  dayOfWeek?: string;
  dateInterval?: Span | null;
  deliverySingleDate?: string;
  deliveryInterval?: IntervalOption[];
  params?: OrderDeliveryDate;
};

/** A field is undefined if there is nothing to select. */
type ChosenDate = {day?: DateOption; hours?: IntervalOption};

export const getIndexOfMinValueByParam = <Entry extends object>(
  entries: Maybe<Entry[]>,
  param: keyof Entry,
): number => {
  const values = toList(entries).map(entry => Number(entry[param] ?? Number.POSITIVE_INFINITY));
  return Math.max(0, values.indexOf(Math.min(...values)));
};

/** Converts a day, or a range of days, to the format of an order. */
export const toDates = ({date, dateInterval}: DateOption): OrderDeliveryDate['dates'] =>
  dateInterval
    ? {from: dateInterval.from, to: dateInterval.to ?? undefined}
    : {from: reverseDate(date), to: ''};

/**
 * Returns the day or range of days that the order contains. Looks for exactly the same range first,
 * because several ranges can begin on one day.
 */
const findSavedDay = (days: Maybe<DateOption[]>, dates: OrderDeliveryDate['dates']) =>
  dates &&
  (toList(days).find(({dateInterval}) => isEqual(dateInterval, dates)) ??
    toList(days).find(day => toDates(day)?.from === dates.from));

const findSavedHours = (slots: IntervalOption[], {times, cost}: OrderDeliveryDate) => {
  const savedHours = slots.filter(({params}) => isEqual(params?.times, times));
  // Prefer the hours with the saved price, because the same hours can be available at two prices.
  return savedHours.find(({params}) => params?.cost === cost) ?? savedHours[0];
};

/**
 * Returns the day and the hours that the order contains. Defaults to the first day and its cheapest
 * hours.
 */
export const findChosenDate = (
  days: Maybe<DateOption[]>,
  saved: OrderDeliveryDate = {},
): ChosenDate => {
  const savedDay = findSavedDay(days, saved.dates);
  const day = savedDay ?? days?.[0];
  const slots = toList(day?.deliveryInterval);
  const savedHours = savedDay && findSavedHours(slots, saved);
  const cheapestHours = slots[getIndexOfMinValueByParam(slots, 'markup')];
  return {day, hours: savedHours ?? cheapestHours};
};

/**
 * Returns the initial selection for each shipment. `groups` contains the shipments for each way to
 * split the order. `deliverySingleDate` is set only for a saved day.
 */
export const getInitialDeliveryInterval = <Groups extends object>(
  groups: {[Group in keyof Groups]: readonly {dateSelector?: DateOption[]}[]},
  saved: Maybe<OrderDeliveryDate[]>,
) =>
  mapValues(groups, shipments =>
    shipments.map(({dateSelector}, index) => {
      const {day, hours} = findChosenDate(dateSelector, saved?.[index]);
      return {
        date: day?.option ?? 0,
        deliverySingleDate: findSavedDay(dateSelector, saved?.[index]?.dates)?.deliverySingleDate,
        interval: hours?.option ?? 0,
      };
    }),
  );
