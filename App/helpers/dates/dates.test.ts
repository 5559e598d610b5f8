/*
 * Checks how date texts are parsed and rewritten, and which days can be selected. `parseDate`
 * validates the day, whereas `reverseDate` and `getFormatDate` only reorder the parts of the text.
 */
import {convertDateToString, getDatesArray, getFormatDate, parseDate, reverseDate} from './dates';

// For "05.03" the year falls back to 0, which `Date` reads as 1900, so the comparison of years
// rejects it. The hour is set after that check, which lets 24:00 move on to 6 March.
test.each([
  ['a Russian date with a time', '17.12.2021 10:30', '2021-12-17 10:30'],
  ['a date with slashes, which starts with the month', '12/17/2021', '2021-12-17 00:00'],
  ['an ISO date as midnight', '2020-08-06', '2020-08-06 00:00'],
  ['a time with a time zone, without converting it', '2020-05-14 22:00:00+05', '2020-05-14 22:00'],
  ['24:00 as the start of the next day', '05.03.2025 24:00', '2025-03-06 00:00'],
  ["a day that doesn't exist as undefined", '31.02.2025', undefined],
  ['a date without a year as undefined', '05.03', undefined],
  ['a text without a date as undefined', 'скоро', undefined],
  ['null as undefined', null, undefined],
])('parseDate reads %s', (_, text, expected) => {
  expect(parseDate(text)?.format('YYYY-MM-DD HH:mm')).toBe(expected);
});

// `convertDateToString` needs a two-digit month from 01 to 12; other texts are returned as they
// came.
test.each([
  ['a date becomes a day and the name of its month', '05.03.2025', '5 марта', convertDateToString],
  ['a date without leading zeros stays unchanged', '5.3.2025', '5.3.2025', convertDateToString],
  [
    "a date whose month doesn't exist stays unchanged",
    '05.13.2025',
    '05.13.2025',
    convertDateToString,
  ],
  ['an ISO date becomes a Russian date', '2025-03-05', '05.03.2025', reverseDate],
  ['a missing date becomes an empty string', undefined, '', reverseDate],
  ['a Russian date becomes an ISO date', '05.01.2024', '2024-01-05', getFormatDate],
])('%s', (_, text, expected, convert) => {
  expect(convert(text)).toBe(expected);
});

test('the list of selectable days contains the next hundred days, starting with today', () => {
  // The clock is set in local time, so the expected day doesn't depend on the device's time zone.
  jest.useFakeTimers({now: new Date(2025, 2, 5, 12)});
  const days = getDatesArray();
  expect(days).toHaveLength(100);
  expect(days[0]).toEqual({
    label: 'Среда 5 марта',
    option: 0,
    date: new Date(2025, 2, 5, 12).toISOString(),
  });
  expect(days[99]?.label).toBe('Четверг 12 июня');
});
