import type {DateModifier} from 'App/api/records/delivery';
import {getPickupPointDate} from './pickupPointDates';

/** No-break spaces read as "_". */
const read = (...args: Parameters<typeof getPickupPointDate>) =>
  getPickupPointDate(...args).replaceAll('\u00a0', '_');
const point = (...dates: DateModifier[]) => ({date_modifiers: dates.map(date => [date])});

beforeEach(() => {
  jest.useFakeTimers({now: new Date(2026, 11, 30, 12)}); // a Wednesday
});
afterEach(() => {
  jest.useRealTimers();
});

it.each<[DateModifier[], string, string]>([
  [[{min_date: '2027-01-05'}], '5_января_(вт)', '5 января'],
  [[{min_date: '2026-12-30'}], '30_декабря_(сегодня)', '30 декабря'],
  [[{min_date: '2026-12-31'}], '31_декабря_(завтра)', '31 декабря'],
  [
    [{min_date: '2027-01-05', max_date: '2027-01-07'}],
    '5_января_(вт) - 7_января_(чт)',
    '5 - 7 января',
  ],
  [
    [{min_date: '2026-12-31', max_date: '2027-01-02'}],
    '31_декабря_(чт) - 2_января_(сб)',
    '31 декабря - 2 января',
  ],
  [[{min_date: '2026-12-31'}, {min_date: '2027-01-05'}], '5_января_(вт)', '5 января'],
  [[{min_date: 'скоро'}], '', ''],
])('writes the dates of a point: %j', (dates, withDayName, without) => {
  expect(read(point(...dates), true)).toBe(withDayName);
  expect(read(point(...dates))).toBe(without);
});

it.each([
  ['31 декабря', '31_декабря_(завтра)'],
  ['5 января', '5_января_(вт)'],
  ['5-7 января', '5_января_(вт) - 7_января_(чт)'],
  ['31 декабря - 2 января', '31_декабря_(чт) - 2_января_(сб)'],
  ['31 февраля', '31 февраля'],
  ['2-3 дня', '2-3 дня'],
  ['через неделю', 'через неделю'],
])('adds weekdays to "%s"', (text, expected) => {
  expect(read({}, true, text)).toBe(expected);
});

it('leaves the weekday out when asked for a plain date', () => {
  expect(read(point({min_date: '2027-01-05'}), true, '', true)).toBe('5_января');
  expect(read({}, true, '5 января', true)).toBe('5 января');
  expect(read({}, false, '5 января', true)).toBe('5 января');
  expect(read({}, false, '5 января')).toBe('');
  expect(read(undefined)).toBe('');
});
