import {convertDateToString, getDatesArray, getFormatDate, parseDate, reverseDate} from './dates';

test.each([
  ['17.12.2021 10:30', '2021-12-17 10:30'],
  ['12/17/2021', '2021-12-17 00:00'],
  ['2020-08-06', '2020-08-06 00:00'],
  ['2020-05-14 22:00:00+05', '2020-05-14 22:00'],
  ['05.03.2025 24:00', '2025-03-06 00:00'],
  ['31.02.2025', undefined],
  ['05.03', undefined],
  ['скоро', undefined],
  [null, undefined],
])('parses the date %p', (text, expected) => {
  expect(parseDate(text)?.format('YYYY-MM-DD HH:mm')).toBe(expected);
});

test.each([
  ['05.03.2025', '5 марта', convertDateToString],
  ['5.3.2025', '5.3.2025', convertDateToString],
  ['05.13.2025', '05.13.2025', convertDateToString],
  ['2025-03-05', '05.03.2025', reverseDate],
  [undefined, '', reverseDate],
  ['05.01.2024', '2024-01-05', getFormatDate],
])('converts the date %p to %p', (text, expected, convert) => {
  expect(convert(text)).toBe(expected);
});

test('returns the next hundred days, starting with today', () => {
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
