/*
 * Checks the Russian texts for delivery dates: the interval of an order, the short label of a map
 * marker and the sentence for a city. The clock is set to the evening of 31 January 2025 before
 * each test, because words such as "сегодня" and "завтра" depend on the current day. Tomorrow is
 * therefore in another month.
 */
import {formatDateRange, getDeliveryInterval, getDeliveryIntervalToCity} from './deliveryDates';

// Friday, the last day of January.
beforeEach(() => jest.useFakeTimers({now: new Date(2025, 0, 31, 20)}));

const times = [{from: '10:00', to: '18:00'}];

// The columns after the title are the first date, the last date, the hours and the expected text.
// Dates come both as "DD.MM.YYYY HH:mm" and as "YYYY-MM-DD". An end at midnight belongs to the
// previous evening if the interval started on that evening, but 5 March 20:00 to 8 March 00:00
// still names the 8th. 25 January 2025 is a Saturday, just like tomorrow, so comparing weekdays
// alone would wrongly give "завтра".
test.each([
  [
    'a day with its hours',
    '05.03.2025 10:00',
    '05.03.2025 18:00',
    times,
    '5 мар (ср) с 10:00 до 18:00',
  ],
  [
    'a day with its hours if they are an object instead of a list',
    '05.03.2025 10:00',
    '05.03.2025 18:00',
    times[0],
    '5 мар (ср) с 10:00 до 18:00',
  ],
  ['only the day if there are no hours', '05.03.2025 10:00', '05.03.2025 18:00', {}, '5 мар (ср)'],
  [
    'the month once for days of one month',
    '05.03.2025 00:00',
    '07.03.2025 00:00',
    [],
    '5 — 7 мар (пт)',
  ],
  [
    'both months for days of two months',
    '2025-03-31',
    '2025-04-01',
    [],
    '31 мар (пн) — 1 апр (вт)',
  ],
  [
    'both months for the same month of two years',
    '2025-03-05',
    '2026-03-06',
    [],
    '5 мар (ср) — 6 мар (пт)',
  ],
  [
    'one day for an evening until midnight',
    '05.03.2025 20:00',
    '06.03.2025 00:00',
    [],
    '5 мар (ср)',
  ],
  [
    'both dates if an interval of several days ends at midnight',
    '05.03.2025 20:00',
    '08.03.2025 00:00',
    [],
    '5 — 8 мар (сб)',
  ],
  ['one day with its weekday', '2025-03-05', '', [], '5 мар (ср)'],
  ['"сегодня" for today', '2025-01-31', '', [], '31 янв (сегодня)'],
  ['"завтра" for tomorrow, even in another month', '2025-02-01', '', [], '1 февр (завтра)'],
  [
    'the weekday instead of "завтра" for a past day with the same weekday',
    '2025-01-25',
    '',
    [],
    '25 янв (сб)',
  ],
  [
    'the weekday instead of "сегодня" for the same date next year',
    '2026-01-31',
    '',
    [],
    '31 янв (сб)',
  ],
  ['nothing without a first date', '', '2025-03-05', [], ''],
  ['nothing for an invalid date', 'позже', '', [], ''],
])('the text of a delivery interval shows %s', (_, initial_date, final_date, slots, expected) => {
  const text = getDeliveryInterval({initial_date, final_date, times: slots});
  // The text contains non-breaking spaces, which are replaced here so that the table can use
  // ordinary ones. The next test compares them exactly.
  expect(text.replaceAll('\u00a0', ' ')).toBe(expected);
});

test('a delivery interval can be shown in more detail, such as with the year, or in less, such as without hours', () => {
  // The expected hours, 20:00 to 24:00, are those of the two dates and not the 10:00 to 18:00 in
  // `times`.
  const evening = {initial_date: '31.01.2025 20:00', final_date: '01.02.2025 00:00', times};
  const range = {initial_date: '2025-02-01', final_date: '2025-02-03'};
  // The first text has "(пт)" although the day is today, because the weekday is requested
  // explicitly. In the last one, the first day keeps its month and "завтра", although both days
  // are in February.
  expect([
    getDeliveryInterval(evening, {
      withYear: true,
      isMonthFull: true,
      isAlwaysWeekday: true,
      isMidnight24: true,
    }),
    getDeliveryInterval(evening, {isOneDayWithoutTime: true, isWithoutWeekday: true}),
    getDeliveryInterval(range, {isStartFull: true}),
  ]).toEqual([
    '31\u00a0января 2025 (пт) с 20:00 до 24:00',
    '31\u00a0янв',
    '1\u00a0февр (завтра) — 3\u00a0февр (пн)',
  ]);
});

// A last date doesn't change the label: "Завтра" stays the same with or without it, and a later
// period names only its first day. If the first day is unknown, the label is empty even though the
// last one is known.
test.each([
  ['today', 'Сегодня', '2025-01-31', null],
  ['tomorrow', 'Завтра', '2025-02-01', null],
  ['tomorrow or later', 'Завтра', '2025-02-01', '2025-02-03'],
  ['on one of several later days', 'с 5 янв', '2026-01-05', '2026-01-07'],
  ['in a period with an unknown first day', '', null, '2026-01-07'],
])(
  'a map marker with delivery %s shows "%s"',
  (_, expected, min_delivery_date, max_delivery_date) => {
    expect(formatDateRange({min_delivery_date, max_delivery_date})).toBe(expected);
  },
);

// Each text ends with a space, so that a city name can follow directly. A range whose start and
// end are equal is written as one day. 2 February is two days after the fixed date, hence
// "послезавтра".
test.each([
  [
    'a range of days',
    'Доставим 5 марта - 7 марта в город ',
    {start: '2025-03-05', end: '2025-03-07', date: '2025-03-05'},
  ],
  [
    'a range within one day',
    'Доставим 5 марта в город ',
    {start: '2025-03-05', end: '2025-03-05', date: '2025-03-05'},
  ],
  ['the day after tomorrow', 'Доставим послезавтра в город ', {date: '2025-02-02'}],
  ['no date', 'Доставим в город ', {}],
])('with %s, the delivery text of a city starts with "%s"', (_, expected, dates) => {
  expect(getDeliveryIntervalToCity(dates)).toBe(expected);
});
