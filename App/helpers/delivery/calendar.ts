import {formatDate, parseDate} from 'App/helpers/dates/dates';
import {toList} from 'App/helpers/server/coerce';
import type {Dayjs} from 'dayjs';
import {groupBy} from 'es-toolkit/array/groupBy';
import type {DateOption} from './deliveryChoice';

/** Delivery date that can be selected, or a disabled day that fills the calendar. */
export type CalendarDay = DateOption & {disabled?: boolean};

/** Complete weeks from Monday to Sunday. Null for days of another month. */
type CalendarMonth = (CalendarDay | null)[];

const getFillers = (first: Dayjs, count: number): CalendarDay[] =>
  Array.from({length: Math.max(0, count)}, (_, offset) => {
    const date = first.add(offset, 'day');
    return {date: date.format('YYYY-MM-DD'), dayOfWeek: formatDate(date, 'dd'), disabled: true};
  });

/** Returns 0 for Monday and 6 for Sunday. */
const getWeekday = (date: Dayjs) => (date.day() + 6) % 7;

/** Adds disabled days between the delivery dates. */
export const getDisabledDates = (days: CalendarDay[]): CalendarDay[] =>
  days.flatMap((day, index) => {
    const date = parseDate(day.date);
    const next = parseDate(days[index + 1]?.date);
    if (!date || !next) {
      return [day];
    }
    return [day, ...getFillers(date.add(1, 'day'), next.diff(date, 'day') - 1)];
  });

/** Adds disabled days at the start, so that the first week is complete. */
export const getStartDatesCalendar = (days: CalendarDay[]): CalendarDay[] => {
  const first = parseDate(days[0]?.date);
  if (!first) {
    return [...days];
  }
  const missing = getWeekday(first);
  return [...getFillers(first.subtract(missing, 'day'), missing), ...days];
};

/** Adds disabled days at the end, so that the last week is complete. */
export const getFinalDatesCalendar = (days: CalendarDay[]): CalendarDay[] => {
  const last = parseDate(days.at(-1)?.date);
  return last ? [...days, ...getFillers(last.add(1, 'day'), 6 - getWeekday(last))] : [...days];
};

/** Completes the first and the last week of a month with empty cells. */
const addEmptyDays = (days: CalendarDay[]): CalendarMonth => {
  const first = parseDate(days[0]?.date);
  const last = parseDate(days.at(-1)?.date);
  return [
    ...Array<null>(first ? getWeekday(first) : 0).fill(null),
    ...days,
    ...Array<null>(last ? 6 - getWeekday(last) : 0).fill(null),
  ];
};

/** Returns the calendar months for a list of dates. Skips months without a selectable date. */
export const getCalendarData = (days: CalendarDay[] | null | undefined): CalendarMonth[] => {
  const validDays = toList(days).filter(({date}) => parseDate(date));
  const completeWeeks = getFinalDatesCalendar(getStartDatesCalendar(getDisabledDates(validDays)));
  return Object.values(groupBy(completeWeeks, ({date}) => String(date).slice(0, 7)))
    .filter(month => month.some(({disabled}) => !disabled))
    .map(addEmptyDays);
};
