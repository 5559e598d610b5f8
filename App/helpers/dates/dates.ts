import dayjs, {type Dayjs} from 'dayjs';
import 'dayjs/locale/ru';
import {type TextLike, toText} from 'App/helpers/server/coerce';
import {upperFirst} from 'es-toolkit/string/upperFirst';
import {toTimestamp} from './timestamps';

export const formatDate = (date: Dayjs, template: string): string =>
  date.locale('ru').format(template);

/**
 * Parses a date from the server, such as "17.12.2021 10:00" or "2021-12-17". Ignores time zones, so
 * that the result has the same day and hour as the text on every device.
 */
export const parseDate = (text: TextLike): Dayjs | undefined => {
  const [first = 0, second = 0, third = 0, hours = 0, minutes = 0] = (
    toText(text).match(/\d+/g) ?? []
  ).map(Number);
  let [day, month, year] = [first, second, third];
  // A number that is too large for a day or a month shows the format: "2021-12-17", "12/17/2021".
  if (first > 31) {
    [year, month, day] = [first, second, third];
  } else if (second > 12) {
    [month, day] = [first, second];
  }
  const date = new Date(year, month - 1, day);
  // Reject days that don't exist: `Date` converts "31.02.2025" to a day in March.
  const isReal =
    date.getFullYear() === year && date.getMonth() === month - 1 && date.getDate() === day;
  return isReal ? dayjs(date).hour(hours).minute(minutes) : undefined;
};

/** Formats a date and time in the device's time zone: "4 сентября в 10:50". */
export const formatDateTime = (text?: string): string => {
  const moment = dayjs(toTimestamp(text ?? null));
  return moment.isValid() ? formatDate(moment, 'D MMMM [в] HH:mm') : '';
};

/** Returns 0 for today and 1 for tomorrow. */
export const getDaysFromToday = (date: Dayjs): number =>
  date.startOf('day').diff(dayjs().startOf('day'), 'day');

/** "05.03.2025" → "5 марта". */
export const convertDateToString = (text: TextLike): string => {
  const date = /^\d\d?\.(0[1-9]|1[0-2])\.\d{4}$/.test(toText(text)) ? parseDate(text) : undefined;
  return date ? formatDate(date, 'D MMMM') : toText(text);
};

/** "2025-03-05" → "05.03.2025". */
export const reverseDate = (text: TextLike): string => toText(text).split('-').reverse().join('.');

/** "05.03.2025" → "2025-03-05". */
export const getFormatDate = (text: TextLike): string =>
  toText(text).split('.').reverse().join('-');

/** Removes the dot after an abbreviated month. */
export const getDataWithoutDots = (text: TextLike): string => toText(text).replace('.', '');

export type DayOption = {label: string; option: number; date: string};

/** Returns the next hundred days, starting with today, as options to select from. */
export const getDatesArray = (): DayOption[] => {
  const now = dayjs();
  return Array.from({length: 100}, (_, option) => {
    const date = now.add(option, 'day');
    return {
      label: upperFirst(formatDate(date, 'dddd D MMMM')),
      option,
      date: date.toISOString(),
    };
  });
};
