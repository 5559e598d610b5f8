import type {DateModifier, PickupPoint} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import {formatDate, getDaysFromToday, parseDate} from 'App/helpers/dates/dates';
import type {Maybe} from 'App/helpers/server/coerce';
import dayjs, {type Dayjs} from 'dayjs';

const SPACE = Constants.unicodeCharacter.noBreakSpace;
const PLAIN_DAY = `D${SPACE}MMMM`;
const DAY = `${PLAIN_DAY}${SPACE}(dd)`;

/** Month names in the genitive, as in "5 января". */
const MONTHS = Array.from({length: 12}, (_, month) =>
  formatDate(dayjs(new Date(2000, month, 1)), 'D MMMM').slice(2),
);

/**
 * Returns the delivery dates of a pickup point. If there are separate dates for a split order,
 * those apply.
 */
export const getPointDates = (point: Maybe<PickupPoint>): DateModifier | undefined => {
  const modifiers = point?.date_modifiers;
  return (modifiers?.length === 1 ? modifiers[0] : modifiers?.[1])?.[0];
};

/** Parses a date such as "5 января". The year is missing, so returns the nearest such day. */
const readDayAndMonth = (text: string) => {
  const [, day, word] = /^\s*(\d{1,2})\s*([а-я]{3,})\.?\s*$/i.exec(text) ?? [];
  const month = word ? MONTHS.findIndex(name => name.startsWith(word.toLowerCase())) : -1;
  if (month < 0) {
    return undefined;
  }
  const today = dayjs();
  // Use the next or previous year if its month is closer than the one in this year.
  const year = today.year() + Math.round((today.month() - month) / 12);
  const date = dayjs(new Date(year, month, Number(day)));
  return date.month() === month ? date : undefined;
};

/**
 * Formats today and tomorrow, for example "5 января (завтра)". Returns undefined for other days.
 */
const formatNearDay = (date: Dayjs) => {
  const word = ['сегодня', 'завтра'][getDaysFromToday(date)];
  return word && `${formatDate(date, PLAIN_DAY)}${SPACE}(${word})`;
};

/** Formats the days on which an order can arrive, for example "5 января (пн) - 7 января (ср)". */
const formatPointDates = ({min_date, max_date}: DateModifier) => {
  const start = parseDate(min_date);
  const end = parseDate(max_date);
  if (!start) {
    return '';
  }
  return end
    ? `${formatDate(start, DAY)} - ${formatDate(end, DAY)}`
    : (formatNearDay(start) ?? formatDate(start, DAY));
};

/**
 * Adds weekdays to a date from the server, such as "5 января" or "5-7 января". If the date is only
 * today or tomorrow, adds this word instead. Returns any other text unchanged.
 */
const formatApproximateDate = (text: string) => {
  const singleDay = readDayAndMonth(text);
  if (singleDay) {
    return formatNearDay(singleDay) ?? formatDate(singleDay, DAY);
  }
  const [first = '', last = ''] = text.split('-');
  const end = readDayAndMonth(last);
  if (!end) {
    return text;
  }
  // In "5-7 января", only the last day has a month.
  const start = readDayAndMonth(first) ?? readDayAndMonth(first + MONTHS[end.month()]);
  return start ? `${formatDate(start, DAY)} - ${formatDate(end, DAY)}` : text;
};

/** Returns the date on which an order arrives at the point, or an empty string if it is unknown. */
export const getPickupPointDate = (point: Maybe<PickupPoint>, approximateText?: Maybe<string>) => {
  const dates = getPointDates(point);
  return dates ? formatPointDates(dates) : formatApproximateDate(approximateText ?? '');
};
