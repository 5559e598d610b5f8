import type {DeliveryDate, DeliveryInterval, Shipment} from 'App/api/records/delivery';
import type {OrderDeliveryDate} from 'App/api/records/order';
import {formatDate, getFormatDate, parseDate, reverseDate} from 'App/helpers/dates/dates';
import {toList} from 'App/helpers/server/coerce';
import type {DateOption, IntervalOption} from './deliveryChoice';

export type ShipmentWithDates = Omit<Shipment, 'dates'> & {dateSelector: DateOption[]};

type Days = {from: string; to: string};

/** Returns the range of days that the user selects as a whole, or null for a single day. */
const toSpan = ({date_interval}: DeliveryDate): Days | null =>
  date_interval
    ? {from: getFormatDate(date_interval.from), to: getFormatDate(date_interval.to)}
    : null;

/**
 * Returns the first and the last day on which the shipment can arrive. They differ only if the user
 * can't choose between several days.
 */
const getDays = (day: DeliveryDate, {dates, date_min, date_max}: Shipment): Days => {
  const date = day.date ?? '';
  return toList(dates).length > 1 || !date_min
    ? {from: date, to: date}
    : {from: reverseDate(date_min), to: reverseDate(date_max || date_min)};
};

/**
 * Returns dates without delivery hours, in the format of an order. `selectedRange` is set if the
 * user selects several days as a whole.
 */
const toWholeDays = (selectedRange: Days | null, possibleDays: Days): OrderDeliveryDate => {
  const {from, to} = selectedRange ?? possibleDays;
  const isSingleDay = !selectedRange && from === to;
  return {
    dates: {from, to: isSingleDay ? '' : to},
    times: {},
    initial_date: `${from} 00:00`,
    final_date: `${to} 00:00`,
  };
};

/**
 * Converts delivery hours to an option that the user can select. The hours apply to the range of
 * days `span`, or to the single day `date` if there is no range.
 */
const toIntervalOption = (
  {time_from = '', time_to = '', markup = 0, cost, time_group_id = 0, is_express}: DeliveryInterval,
  option: number,
  span: Days | null,
  date = '',
): IntervalOption => ({
  option,
  title: `с ${time_from} до ${time_to}`,
  subtitle: markup > 0 ? ` +${markup}₽` : ' Бесплатно',
  markup,
  time_group_id,
  ...(is_express && {is_express}),
  params: {
    cost,
    dates: span ?? {from: date, to: ''},
    times: {from: time_from, to: time_to},
    initial_date: `${span?.from ?? date} ${time_from}`,
    final_date: `${span?.to ?? date} ${time_to}`,
  },
});

/**
 * Converts a delivery day to an option that the user can select. Its `params` become part of the
 * order. They contain no dates if the user also selects hours, because the hours have their own
 * `params`.
 */
const toDateOption = (day: DeliveryDate, option: number, shipment: Shipment): DateOption => {
  const {stock_id, type} = shipment;
  const date = parseDate(day.date);
  const span = toSpan(day);
  const intervals = toList(day.delivery_interval);
  return {
    option,
    date: getFormatDate(day.date),
    dateInterval: span,
    dayOfWeek: date && formatDate(date, 'dd'),
    deliverySingleDate: `${day.date} 00:00`,
    params: {
      cost: day.cost,
      ...(stock_id !== undefined && {stock_id}),
      ...(type && {type}),
      ...(intervals.length === 0 && toWholeDays(span, getDays(day, shipment))),
    },
    deliveryInterval: intervals.map((interval, index) =>
      toIntervalOption(interval, index, span, day.date),
    ),
  };
};

/**
 * Returns the possible delivery days. A shipment without a list of days gets the first day of its
 * period.
 */
const getDates = ({dates, date_min, cost}: Shipment): DeliveryDate[] => {
  const days = toList(dates);
  return days.length || !date_min ? days : [{date: reverseDate(date_min), cost}];
};

/** Adds the selectable days to all shipments, for each way to split the order. */
export const getShipmentsWithDates = (shipmentTypes: Shipment[][]): ShipmentWithDates[][] =>
  shipmentTypes.map(shipments =>
    shipments.map(shipment => {
      const {dates: _dates, ...rest} = shipment;
      const days = getDates(shipment);
      return {
        ...rest,
        dateSelector: days.map((day, option) => toDateOption(day, option, shipment)),
      };
    }),
  );
