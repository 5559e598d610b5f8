import type {DeliveryService} from 'App/api/records/delivery';
import {
  createMarkerTexts,
  getArrivalText,
  getOldPriceText,
  getPriceText,
  getRestriction,
} from './deliveryTexts';

beforeEach(() => {
  jest.useFakeTimers({now: new Date(2026, 11, 30, 12)}); // Wednesday
});
afterEach(() => {
  jest.useRealTimers();
});

/** Replaces thin and no-break spaces with normal ones. */
const read = (text?: string) => text?.replace(/\s/g, ' ');

test.each<[what: string, service: Partial<DeliveryService>, price: string, old?: string]>([
  ['shown as free if it is 0', {cost: 0}, 'Бесплатно'],
  ['unknown until a manager calculates it', {cost: null}, 'Стоимость уточнит менеджер'],
  [
    'shown with the old price if there is a discount',
    {cost: 1500, undiscounted_cost: 1800},
    '1 500 ₽',
    '1 800 ₽',
  ],
  [
    'the undiscounted price with the prefix "от", if it is only a minimum',
    {cost: 150, undiscounted_cost: 180, has_price_prefix: true},
    'от 180 ₽',
  ],
  [
    'hidden if the pickup point requires it',
    {cost: 99, pickup_point: {id: 5, is_cost_hidden: true}},
    'Стоимость неизвестна',
  ],
  [
    'free if the pickup point is free',
    {cost: 99, pickup_point: {id: 5, is_free_delivery: true}},
    'Бесплатно',
  ],
  [
    'a text if the server sends one instead of a sum',
    {cost: 99, base_cost: 'по тарифу'},
    'по тарифу',
  ],
  [
    'empty if the pickup point is unavailable',
    {cost: 99, pickup_point: {id: 5, is_disabled: true}},
    '',
  ],
])('the delivery price is %s', (_what, fields, price, old = '') => {
  const service = {id: 1, ...fields};
  expect([getPriceText(service), getOldPriceText(service)].map(read)).toEqual([price, old]);
});

test('a delivery service shows the same delivery day in the list and on its map marker', () => {
  const pointWithOwnDate = {date_modifiers: [[{min_date: '2026-12-31'}]]};
  const service = {
    id: 1,
    cost: 99,
    min_delivery_date: '2027-01-05',
    approximate_date_text: '5 января',
  };
  const writeMarker = createMarkerTexts();
  const getTexts = (entry: DeliveryService) =>
    [getArrivalText(entry), writeMarker(entry)].map(read);
  expect(getTexts(service)).toEqual(['Доставим 5 января (вт)', '99 ₽ 5 янв']);
  expect(getTexts({...service, pickup_point: pointWithOwnDate})).toEqual([
    'Доставим 31 декабря (завтра)',
    '99 ₽ Завтра',
  ]);
});

test('if the server sends a sentence instead of a delivery date, the sentence is shown unchanged', () => {
  const text = 'Дату сообщит менеджер';
  expect(getArrivalText({id: 1, approximate_date_text: text, delivery_text: text})).toBe(text);
  expect(getArrivalText({id: 1, delivery_text: text})).toBe(text);
});

test.each<[what: string, service: Partial<DeliveryService>, message: string, sids?: number[]]>([
  [
    "items that the pickup point doesn't accept",
    {pickup_point: {delivery_restrictions: {message: 'Не помещается', sids: [5]}}},
    'Не помещается',
    [5],
  ],
  [
    'the sum of the order is too low',
    {
      pickup_point: {
        messages: [
          {
            templates: {disabling_reason_text: 'От {order_sum}'},
            data: {order_sum: {value: 500}},
          },
        ],
      },
    },
    'От 500 ₽',
  ],
  ["the service doesn't deliver", {messages: [{disabling_reason_text: 'Не возит'}]}, 'Не возит'],
])('shows why delivery is unavailable: %s', (_what, fields, message, sids = []) => {
  const restriction = getRestriction({id: 1, ...fields});
  expect({...restriction, message: read(restriction.message)}).toEqual({message, sids});
});
