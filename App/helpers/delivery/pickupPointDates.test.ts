/*
 * Checks the text for a pickup point's delivery date, which comes from the point's own dates or,
 * if it has none, from the server's approximate text. The clock is fixed, because "сегодня",
 * "завтра" and the year missing from the approximate text depend on the current day.
 */
import type {DateModifier} from 'App/api/records/delivery';
import {getPickupPointDate} from './pickupPointDates';

/** Replaces no-break spaces with "_". */
const read = (...args: Parameters<typeof getPickupPointDate>) =>
  getPickupPointDate(...args).replaceAll('\u00a0', '_');
/**
 * Wraps each date in its own modifier, so a second argument becomes the date for a split order.
 */
const point = (...dates: DateModifier[]) => ({date_modifiers: dates.map(date => [date])});

beforeEach(() => {
  // Months count from 0, so 11 is December. "5 января" is then read as a day in 2027: 2026 +
  // round(11 / 12).
  jest.useFakeTimers({now: new Date(2026, 11, 30, 12)}); // Wednesday
});
afterEach(() => {
  jest.useRealTimers();
});

it.each<[string, DateModifier[], string]>([
  ['a later day with its weekday', [{min_date: '2027-01-05'}], '5_января_(вт)'],
  ['"сегодня" for today', [{min_date: '2026-12-30'}], '30_декабря_(сегодня)'],
  ['"завтра" for tomorrow', [{min_date: '2026-12-31'}], '31_декабря_(завтра)'],
  [
    'a range of days with both weekdays',
    [{min_date: '2027-01-05', max_date: '2027-01-07'}],
    '5_января_(вт) - 7_января_(чт)',
  ],
  [
    'the separate date for a split order, if there is one',
    [{min_date: '2026-12-31'}, {min_date: '2027-01-05'}],
    '5_января_(вт)',
  ],
  ['nothing for an invalid date', [{min_date: 'скоро'}], ''],
])('the delivery date of a pickup point shows %s', (_, dates, expected) => {
  expect(read(point(...dates))).toBe(expected);
});

// "31 февраля" would roll over into March, so it is rejected. In "5-7 января", the first day
// borrows the month of the last.
it.each([
  ['has “завтра” if it is tomorrow', '31 декабря', '31_декабря_(завтра)'],
  ['has its weekday if it is a later day', '5 января', '5_января_(вт)'],
  ['has both weekdays if it is a range of days', '5-7 января', '5_января_(вт) - 7_января_(чт)'],
  [
    'has both weekdays if it is a range over two months',
    '31 декабря - 2 января',
    '31_декабря_(чт) - 2_января_(сб)',
  ],
  ["stays unchanged if the day doesn't exist", '31 февраля', '31 февраля'],
  ['stays unchanged if it is a number of days', '2-3 дня', '2-3 дня'],
  ['stays unchanged if it contains no day', 'через неделю', 'через неделю'],
  ['stays empty', '', ''],
])('an approximate delivery date %s', (_, text, expected) => {
  expect(read({}, text)).toBe(expected);
});
