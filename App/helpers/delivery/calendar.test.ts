/*
 * Checks getCalendarData by printing each month as one string, so that a whole grid of weeks fits
 * in one expected line. formatMonths turns bare date strings into numbered options and the result
 * back into text. The last test reads the returned days directly, for the fields that this text
 * leaves out.
 */
import {getCalendarData} from './calendar';

/**
 * A selectable day prints as its number, a disabled one gets a trailing "-", and a null cell
 * becomes ".".
 */
const formatMonths = (dates: string[]) =>
  getCalendarData(dates.map((date, option) => ({date, option}))).map(month =>
    month
      .map(day => (day ? `${Number(day.date?.slice(8))}${day.disabled ? '-' : ''}` : '.'))
      .join(' '),
  );

test.each([
  [
    'disables the days between the delivery dates',
    ['2024-05-15', '2024-05-16', '2024-05-20'],
    ['13- 14- 15 16 17- 18- 19- 20 21- 22- 23- 24- 25- 26-'],
  ],
  [
    'shows two months separately',
    ['2024-02-29', '2024-03-01', '2024-03-04', '2024-03-05'],
    ['26- 27- 28- 29 . . .', '. . . . 1 2- 3- 4 5 6- 7- 8- 9- 10-'],
  ],
  ['hides the days of a month without delivery dates', ['2024-03-03'], ['. . . . 1- 2- 3']],
  [
    'disables all days between two delivery dates that are a month apart',
    ['2023-02-27', '2023-03-28'],
    [
      '27 28- . . . . .',
      `. . 1- 2- 3- 4- 5- ${Array.from({length: 22}, (_, day) => `${day + 6}-`).join(' ')} 28 29- 30- 31- . .`,
    ],
  ],
  ['is empty without delivery dates', [], []],
])('the delivery calendar %s', (_, dates, months) => {
  expect(formatMonths(dates)).toEqual(months);
});

test('the delivery calendar shows three months separately, even across a new year', () => {
  const months = getCalendarData([
    {date: '2021-11-29'},
    {date: '2021-12-15'},
    {date: '2022-01-03'},
  ]);
  // 29 November is a Monday: 2 days + 5 empty cells = 7. December starts on a Wednesday and ends
  // on a Friday: 2 + 31 + 2 = 35. January has 5 empty cells and runs to Sunday the 9th: 14.
  expect(months.map(month => month.length)).toEqual([7, 35, 14]);
  expect(months[0]?.[0]).toEqual({date: '2021-11-29'});
  expect(months[0]?.[1]).toEqual({date: '2021-11-30', dayOfWeek: 'вт', disabled: true});
});
