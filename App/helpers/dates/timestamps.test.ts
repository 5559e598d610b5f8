/*
 * Checks the countdown between two moments and the text that reaches `Date.parse`.
 */
import {getDateDiff, toTimestamp} from './timestamps';

test('the remaining time until a date is split into days, hours, minutes and seconds', () => {
  expect(getDateDiff('2025-03-01 10:00:00', '2025-03-03 12:30:05')).toEqual({
    days: '02',
    hours: '02',
    minutes: '30',
    seconds: '05',
    isExpired: false,
  });
  const moment = new Date(Date.UTC(2025, 0, 1));
  // With the offset removed, the end is 01:00 UTC on 1 May: 31 + 28 + 31 + 30 = 120 days and one
  // hour after the start.
  expect(getDateDiff(moment, '2025-05-01 06:00:00+05')).toMatchObject({days: '120', hours: '01'});
  expect(getDateDiff('2025-03-03', '2025-03-01')).toMatchObject({days: '00', isExpired: true});
});

test('an invalid or missing date has no remaining time', () => {
  expect(getDateDiff('2025-03-03', 'скоро')).toEqual({});
  expect(getDateDiff('2025-03-03', null)).toEqual({});
});

test('microseconds are removed from a date, because not every JavaScript engine can parse them', () => {
  const parse = jest.spyOn(Date, 'parse');
  expect(toTimestamp('2024-09-04 10:50:34.123456 +0500 UTC')).toBe(
    Date.UTC(2024, 8, 4, 5, 50, 34, 123),
  );
  // The pattern keeps three digits of the fraction, adds the colon to the offset and drops the
  // trailing "UTC".
  expect(parse).toHaveBeenCalledWith('2024-09-04T10:50:34.123+05:00');
});
