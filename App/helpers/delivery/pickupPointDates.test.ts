import type {DateModifier} from 'App/api/records/delivery';
import {getPickupPointDate} from './pickupPointDates';

/** Replaces no-break spaces with "_". */
const read = (...args: Parameters<typeof getPickupPointDate>) =>
  getPickupPointDate(...args).replaceAll('\u00a0', '_');
const point = (...dates: DateModifier[]) => ({date_modifiers: dates.map(date => [date])});

beforeEach(() => {
  jest.useFakeTimers({now: new Date(2026, 11, 30, 12)}); // Wednesday
});
afterEach(() => {
  jest.useRealTimers();
});

it.each<[string, DateModifier[], string]>([
  ['a later day', [{min_date: '2027-01-05'}], '5_января_(вт)'],
  ['today', [{min_date: '2026-12-30'}], '30_декабря_(сегодня)'],
  ['tomorrow', [{min_date: '2026-12-31'}], '31_декабря_(завтра)'],
  [
    'a range of days',
    [{min_date: '2027-01-05', max_date: '2027-01-07'}],
    '5_января_(вт) - 7_января_(чт)',
  ],
  [
    'the dates of a split order',
    [{min_date: '2026-12-31'}, {min_date: '2027-01-05'}],
    '5_января_(вт)',
  ],
  ['an invalid date as an empty string', [{min_date: 'скоро'}], ''],
])('formats %s', (_, dates, expected) => {
  expect(read(point(...dates))).toBe(expected);
});

it.each([
  ['31 декабря', '31_декабря_(завтра)'],
  ['5 января', '5_января_(вт)'],
  ['5-7 января', '5_января_(вт) - 7_января_(чт)'],
  ['31 декабря - 2 января', '31_декабря_(чт) - 2_января_(сб)'],
  ['31 февраля', '31 февраля'],
  ['2-3 дня', '2-3 дня'],
  ['через неделю', 'через неделю'],
  ['', ''],
])('converts the approximate date "%s" to "%s"', (text, expected) => {
  expect(read({}, text)).toBe(expected);
});
