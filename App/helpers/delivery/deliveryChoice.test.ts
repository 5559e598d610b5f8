import {getIndexOfMinValueByParam, getInitialDeliveryInterval} from './deliveryChoice';

const slot = (option: number, from: string, markup?: number) => ({
  option,
  markup,
  params: {times: {from, to: '18:00'}},
});

const shipment = {
  dateSelector: [
    {option: 0, date: '2025-03-05', deliveryInterval: [slot(0, '10:00', 50), slot(1, '12:00', 0)]},
    {
      option: 1,
      date: '2025-03-06',
      deliverySingleDate: '06.03.2025 00:00',
      deliveryInterval: [slot(0, '10:00', 0), slot(1, '12:00', 50), slot(2, '14:00', 50)],
    },
    {option: 2, date: '2025-03-07', dateInterval: {from: '2025-03-07', to: '2025-03-09'}},
  ],
};

test.each([
  [
    'day and time',
    {dates: {from: '06.03.2025', to: ''}, times: {from: '14:00', to: '18:00'}},
    {date: 1, deliverySingleDate: '06.03.2025 00:00', interval: 2},
  ],
  [
    'day, with its own cheapest time',
    {dates: {from: '06.03.2025'}, times: {}},
    {date: 1, deliverySingleDate: '06.03.2025 00:00', interval: 0},
  ],
  ['span of days', {dates: {from: '2025-03-07', to: '2025-03-09'}}, {date: 2, interval: 0}],
  ['day that is gone', {dates: {from: '01.03.2025'}}, {date: 0, interval: 1}],
])('restores the chosen %s', (_, saved, expected) => {
  expect(getInitialDeliveryInterval({unified: [shipment]}, [saved])).toEqual({unified: [expected]});
});

test('preselects for every shipment of every way to split the order', () => {
  const first = {date: 0, interval: 1};
  expect(getInitialDeliveryInterval([[shipment], [shipment, {}]], null)).toEqual({
    0: [first],
    1: [first, {date: 0, interval: 0}],
  });
});

test('finds the smallest value', () => {
  expect(getIndexOfMinValueByParam([{a: 3}, {}, {a: 1}, {a: 1}], 'a')).toBe(2);
  expect(getIndexOfMinValueByParam<{a: number}>([], 'a')).toBe(0);
});
