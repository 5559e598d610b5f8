import type {DeliveryService} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {formatDate, getDataWithoutDots, getDaysFromToday, parseDate} from 'App/helpers/dates/dates';
import type {Maybe} from 'App/helpers/server/coerce';
import type {Dayjs} from 'dayjs';

const SPACE = Constants.unicodeCharacter.noBreakSpace;

type DeliveryIntervalRecord = {
  initial_date?: string | null;
  final_date?: string | null;
  /** Empty if the order can arrive at any time of the day. */
  times?: object | null;
};

const isMidnight = (date: Dayjs) => date.isSame(date.startOf('day'));

/**
 * Whether both dates are on one day. An evening slot that ends at midnight belongs to the day on
 * which it starts.
 */
const isOneDay = (start: Dayjs, end: Dayjs) =>
  start.isSame(end, 'day') ||
  (!isMidnight(start) && isMidnight(end) && start.isSame(end.subtract(1, 'minute'), 'day'));

type IntervalStyle = {
  withYear?: boolean;
  /** Hide the hours of an interval within one day. */
  isOneDayWithoutTime?: boolean;
  isWithoutWeekday?: boolean;
  /** Show "марта" instead of "мар". */
  isMonthFull?: boolean;
  /** Show the month of both days, even if it is the same. */
  isStartFull?: boolean;
  /** Show "(пт)" instead of "(завтра)". */
  isAlwaysWeekday?: boolean;
  /** Show the end of a day as 24:00 instead of 00:00. */
  isMidnight24?: boolean;
};

/**
 * Formats a day, for example "5 мар (ср)". `relativeDay` replaces the weekday: "5 мар (завтра)".
 */
const formatDay = (
  date: Dayjs,
  {isMonthFull, withYear, isWithoutWeekday}: IntervalStyle,
  relativeDay?: string,
) => {
  const month = isMonthFull ? 'MMMM' : 'MMM';
  const day = formatDate(date, `D${SPACE}${month}${withYear ? ' YYYY' : ''}`);
  const weekday = isWithoutWeekday ? '' : ` (${relativeDay ?? formatDate(date, 'dd')})`;
  return getDataWithoutDots(day + weekday);
};

/** Formats delivery hours, for example " с 10:00 до 18:00". */
const formatHours = (start: Dayjs, end: Dayjs, {isMidnight24}: IntervalStyle) => {
  const endFormat = isMidnight24 && end.hour() === 0 ? '24:mm' : 'HH:mm';
  return ` с ${start.format('HH:mm')} до ${end.format(endFormat)}`;
};

/** Formats delivery dates, for example "5 мар (ср) с 10:00 до 18:00" or "5 — 7 мар (пт)". */
export const getDeliveryInterval = (
  interval: Maybe<DeliveryIntervalRecord>,
  style: IntervalStyle = {},
): string => {
  const {initial_date, final_date, times} = interval ?? {};
  const start = parseDate(initial_date);
  const end = parseDate(final_date);
  if (!start) {
    return '';
  }

  const relativeDay = style.isAlwaysWeekday
    ? undefined
    : ['сегодня', 'завтра'][getDaysFromToday(start)];
  const startText = formatDay(start, style, relativeDay);
  if (!end) {
    return startText;
  }

  const hasTimes = Object.keys(times ?? {}).length > 0;
  const timeText = hasTimes ? formatHours(start, end, style) : '';
  // Ignore `isOneDayWithoutTime`: it hides only the hours of an interval, and this is one moment.
  if (initial_date === final_date) {
    return startText + timeText;
  }
  if (isOneDay(start, end)) {
    return startText + (style.isOneDayWithoutTime ? '' : timeText);
  }
  const isStartShort = start.isSame(end, 'month') && !style.isStartFull;
  return `${isStartShort ? start.date() : startText} — ${formatDay(end, style)}${timeText}`;
};

/**
 * Returns the short delivery date for a point on the map. If there are several possible days,
 * returns the first one, as in "с 5 янв" or "Завтра".
 */
export const formatDateRange = (
  service: Maybe<Pick<DeliveryService, 'min_delivery_date' | 'max_delivery_date'>>,
): string => {
  const date = parseDate(service?.min_delivery_date);
  if (!date) {
    return '';
  }
  const relativeDay = ['Сегодня', 'Завтра'][getDaysFromToday(date)];
  const day = relativeDay ?? getDataWithoutDots(formatDate(date, 'D MMM'));
  return service?.max_delivery_date && !relativeDay ? `с ${day}` : day;
};

type CityDates = {start?: Maybe<string>; end?: Maybe<string>; date?: Maybe<string>};

/**
 * Returns the start of a sentence that ends with the name of a city, for example "Доставим завтра в
 * город ".
 */
export const getDeliveryIntervalToCity = ({start, end, date}: CityDates): string => {
  const [first, last, singleDay] = [start, end, date].map(parseDate);
  const write = (day: Dayjs) => formatDate(day, 'D MMMM');
  const getDays = () => {
    if (first && last && !first.isSame(last, 'day')) {
      return `${write(first)} - ${write(last)} `;
    }
    if (!singleDay) {
      return '';
    }
    const relativeDay = ['сегодня', 'завтра', 'послезавтра'][getDaysFromToday(singleDay)];
    return `${relativeDay ?? write(singleDay)} `;
  };
  return `Доставим ${getDays()}в город `;
};
