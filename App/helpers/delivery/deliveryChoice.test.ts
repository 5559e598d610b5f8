/*
 * Checks which delivery day and hours are preselected when an order already contains a choice, and
 * what is used when that choice is missing or outdated. The same list of days serves both the
 * search for a single shipment and the initial state of several shipments. Results are compared by
 * option number.
 */
import {
  findChosenDate,
  getIndexOfMinValueByParam,
  getInitialDeliveryInterval,
} from './deliveryChoice';

const slot = (option: number, from: string, markup?: number, cost?: number) => ({
  option,
  markup,
  params: {cost, times: {from, to: '18:00'}},
});

/**
 * Options 2 and 3 begin on the same day and differ only in their end, and two slots of 6 March
 * have the same hours at different costs. The search must tell these pairs apart.
 */
const days = [
  {option: 0, date: '2025-03-05', deliveryInterval: [slot(0, '10:00', 50), slot(1, '12:00', 0)]},
  {
    option: 1,
    date: '2025-03-06',
    deliverySingleDate: '06.03.2025 00:00',
    deliveryInterval: [slot(0, '10:00', 0), slot(1, '14:00', 50, 50), slot(2, '14:00', 90, 90)],
  },
  {option: 2, date: '2025-03-07', dateInterval: {from: '2025-03-07', to: '2025-03-09'}},
  {option: 3, date: '2025-03-07', dateInterval: {from: '2025-03-07', to: '2025-03-14'}},
];
const evening = {from: '14:00', to: '18:00'};

// The last two columns are the expected options of the day and the hours. If the saved day is
// gone, its hours are ignored too: 10:00 is still offered on 5 March, but the slot at 12:00 wins
// with its markup of 0.
test.each([
  ['the saved day and hours', {dates: {from: '06.03.2025', to: ''}, times: evening}, 1, 1],
  [
    'the hours with the saved cost if two options have the same hours',
    {dates: {from: '06.03.2025'}, times: evening, cost: 90},
    1,
    2,
  ],
  ['the saved day with its cheapest hours', {dates: {from: '06.03.2025'}, times: {}}, 1, 0],
  ['the saved range of days', {dates: {from: '2025-03-07', to: '2025-03-09'}}, 2, undefined],
  [
    'the longer of two ranges of days if it was saved',
    {dates: {from: '2025-03-07', to: '2025-03-14'}},
    3,
    undefined,
  ],
  [
    'the first day if the saved one is no longer available',
    {dates: {from: '01.03.2025'}, times: {from: '10:00', to: '18:00'}},
    0,
    1,
  ],
  ['the first day if none was saved', undefined, 0, 1],
])('of the available delivery dates, the app selects %s', (_, saved, day, hours) => {
  const chosen = findChosenDate(days, saved);
  expect([chosen.day?.option, chosen.hours?.option]).toEqual([day, hours]);
});

test('each shipment starts with its saved delivery date, or else with the first available date', () => {
  // Saved dates are matched to shipments by index. The second shipment has no saved entry, and the
  // third has no days at all, so both of its options fall back to 0.
  const shipments = [{dateSelector: days}, {dateSelector: days}, {}];
  const saved = [{dates: {from: '06.03.2025'}, times: evening}];
  expect(getInitialDeliveryInterval({together: shipments}, saved)).toEqual({
    together: [
      {date: 1, deliverySingleDate: '06.03.2025 00:00', interval: 1},
      {date: 0, interval: 1},
      {date: 0, interval: 0},
    ],
  });
});

test('getIndexOfMinValueByParam finds the first entry with the smallest value of a field', () => {
  // A missing field counts as infinity, so the empty entry can't win, and the first of the two
  // equal minimums is returned.
  expect(getIndexOfMinValueByParam([{a: 3}, {}, {a: 1}, {a: 1}], 'a')).toBe(2);
  expect(getIndexOfMinValueByParam<{a: number}>([], 'a')).toBe(0);
});
