import type {DeliveryService} from 'App/api/records/delivery';
import type {OrderRecord} from 'App/api/records/order';
import {describeDates, describeDelivery} from './orderDelivery';

const points = [{id: 4, name: 'Тавимарт', address: 'ул. Складская, 12'}];
const house = {street: 'Садовая', house_num: '12', flat_num: '5'};

test.each<
  [text: string, service: (Partial<DeliveryService> & {isJP?: boolean}) | null, OrderRecord]
>([
  ['', null, {}],
  ['Тавимарт, ул. Складская, 12', {pickup_point: points}, {pickup_point_id: 4}],
  ['Адресная доставка, Садовая д. 12, кв. 5', {type: 'address'}, {userDeliveryAddress: house}],
  [
    'Адресная доставка, Садовая, 12',
    {},
    {userDeliveryAddress: {...house, kladr_full_address: 'Садовая, 12'}},
  ],
  [
    'Почта, ул. Складская, 12',
    {name: 'Почта', code: 'russian_post', type: 'pickup', pickup_point: points},
    {pickup_point_id: 4},
  ],
  [
    'Самовывоз из отделения, Минск, Lenina 1',
    {code: 'international_russian_post', type: 'pickup'},
    {international_form: {address: 'Lenina 1'}},
  ],
  [
    'Машина, ул. Складская, 12',
    {name: 'Машина', type: 'car', pickup_point: points},
    {pickup_point_id: 4},
  ],
  ['Машина', {name: 'Машина', type: 'car'}, {}],
  ['Другой компанией', {name: 'Другой компанией', pickup_point: []}, {}],
  ['Согласовать с менеджером', {code: 'manager'}, {}],
  [
    'Пункт выдачи организатора, Минск, у метро',
    {isJP: true},
    {jp_delivery_pickup_id: 3, jp_delivery_pickup_address: 'у метро'},
  ],
  ['Доставка организатором, Минск, Садовая, 12, 5', {isJP: true}, {userDeliveryAddress: house}],
])('describes a delivery as %p', (text, service, order) => {
  expect(describeDelivery(order, service, 'Минск')).toBe(text);
});

const day = {initial_date: '2026-03-05', final_date: '2026-03-05'};

test.each<[lines: string[], OrderRecord]>([
  [['Сообщит менеджер'], {}],
  [['Сообщит организатор'], {type: 'jp-request'}],
  [['3–5 дней'], {approximate_date_text: '3–5 дней'}],
  [['5 марта 2026 (чт)'], {delivery_dates: [day]}],
  [
    ['1 отправление — 5 марта 2026 (чт)', '2 отправление — Сообщит менеджер'],
    {delivery_dates: [day, {}]},
  ],
])('describes the delivery dates as %p', (lines, order) => {
  expect(describeDates(order).map(line => line.replace(/\u00a0/g, ' '))).toEqual(lines);
});
