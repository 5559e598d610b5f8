/*
 * Checks the two texts of an order summary: the line about the delivery method and address, and
 * the lines about dates. Each row gives the expected text and only those fields of the service and
 * the order that lead to it, so a row also shows which fields a branch depends on.
 */
import type {DeliveryService} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {describeDates, describeDelivery} from './orderDelivery';

const points = [{id: 4, name: 'Тавимарт', address: 'ул. Складская, 12'}];
/**
 * The same house is written in three ways below: with “д.” and “кв.” for an ordinary address, as
 * the register's full text if there is one, and as bare parts for an organiser's delivery.
 */
const house = {street: 'Садовая', house_num: '12', flat_num: '5'};

// The rows follow the branches of `describeDelivery`. A pickup point appears with its own name and
// address, but a post office or a car with the name of the service and only the address of the
// point. The service “Другой компанией” has no code, no point and no address, so it reaches the
// last fallback, its name.
test.each<
  [
    name: string,
    text: string,
    service: (Partial<DeliveryService> & {isJP?: boolean}) | null,
    OrderRecord,
  ]
>([
  ['a missing delivery service as an empty string', '', null, {}],
  ['a pickup point', 'Тавимарт, ул. Складская, 12', {pickup_point: points}, {pickup_point_id: 4}],
  [
    'an address',
    'Адресная доставка, Садовая д. 12, кв. 5',
    {type: 'address'},
    {userDeliveryAddress: house},
  ],
  [
    'an address from the address register',
    'Адресная доставка, Садовая, 12',
    {},
    {userDeliveryAddress: {...house, kladr_full_address: 'Садовая, 12'}},
  ],
  [
    'a post office',
    'Почта, ул. Складская, 12',
    {name: 'Почта', code: 'russian_post', type: 'pickup', pickup_point: points},
    {pickup_point_id: 4},
  ],
  [
    'a post office abroad',
    'Самовывоз из отделения, Минск, Lenina 1',
    {code: 'international_russian_post', type: 'pickup'},
    {international_form: {address: 'Lenina 1'}},
  ],
  [
    'delivery by car to a meeting point',
    'Машина, ул. Складская, 12',
    {name: 'Машина', type: 'car', pickup_point: points},
    {pickup_point_id: 4},
  ],
  ['delivery by car', 'Машина', {name: 'Машина', type: 'car'}, {}],
  [
    'delivery by another company',
    'Другой компанией',
    {name: 'Другой компанией', pickup_point: []},
    {},
  ],
  ['a delivery that a manager arranges', 'Согласовать с менеджером', {code: 'manager'}, {}],
  [
    'the pickup point of an organiser',
    'Пункт выдачи организатора, Минск, у метро',
    {isJP: true},
    {jp_delivery_pickup_id: 3, jp_delivery_pickup_address: 'у метро'},
  ],
  [
    'delivery by an organiser',
    'Доставка организатором, Минск, Садовая, 12, 5',
    {isJP: true},
    {userDeliveryAddress: house},
  ],
])('an order summary describes %s', (_, text, service, order) => {
  // Every row passes the city, but only the deliveries of organisers and the post office abroad
  // mention it.
  expect(describeDelivery(order, service, 'Минск')).toBe(text);
});

/**
 * Equal first and last dates must give a single date, not an interval.
 */
const day = {initial_date: '2026-03-05', final_date: '2026-03-05'};

test.each<[name: string, lines: string[], OrderRecord]>([
  ['that a manager will set the delivery date if there is none', ['Сообщит менеджер'], {}],
  [
    'that the organiser of a joint purchase will set the delivery date if there is none',
    ['Сообщит организатор'],
    {type: 'jp-request'},
  ],
  [
    'the approximate delivery date if the server sends one',
    ['3–5 дней'],
    {approximate_date_text: '3–5 дней'},
  ],
  ['the delivery date of a single shipment', ['5 марта 2026 (чт)'], {delivery_dates: [day]}],
  [
    'a line for each of two shipments, even if one has no delivery date',
    ['1 отправление — 5 марта 2026 (чт)', '2 отправление — Сообщит менеджер'],
    {delivery_dates: [day, {}]},
  ],
])('an order summary shows %s', (_, lines, order) => {
  // The dates may contain non-breaking spaces, which are replaced so that the expected texts can
  // be typed with ordinary ones.
  expect(describeDates(order).map(line => line.replace(/\u00a0/g, ' '))).toEqual(lines);
});
