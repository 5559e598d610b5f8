import {getClosestDeliveryDate, getDeliveryDescription} from './deliveryDescription';

const manager = {id: 5, code: 'manager', delivery_text: 'Сообщит менеджер'};

test.each([
  ['an approximate text', {approximate_date_text: '5 - 7 марта'}, '5 - 7 марта'],
  [
    'an approximate text with a date',
    {approximate_date_text: '5 марта', date: '05.03.2025'},
    'Ближайшая дата: 5 марта',
  ],
  [
    'the first service of a list',
    {items: [{id: 1, min_delivery_date: '2025-03-05'}], date: '06.03.2025'},
    'Ближайшая дата: 5 марта',
  ],
  ['the category itself', {date: '05.03.2025', items: {_5: manager}}, 'Ближайшая дата: 5 марта'],
  [
    'a split order',
    {shipment_types: [[{dates: [{date: '05.03.2025'}]}], [{dates: [{date: '04.03.2025'}]}]]},
    'Ближайшая дата: 4 марта',
  ],
  ['shipments without dates', {shipment_types: [[{dates: []}]]}, ''],
  ['the text of a service', {items: {_5: manager}}, 'Сообщит менеджер'],
  ['a missing category', null, ''],
])('finds the earliest date in %s', (_, category, expected) => {
  expect(getClosestDeliveryDate(category)).toBe(expected);
});

test('describes a delivery by its address, or by its earliest date if there is no address', () => {
  const category = {isJP: true, date: '05.03.2025'};
  const address = {street: 'Ленина', house_num: '1', block_type: 'корп', block: '2', flat_num: '3'};

  const whereTo = (to: Parameters<typeof getDeliveryDescription>[1]) =>
    getDeliveryDescription(category, to);

  expect(whereTo({address, pointAddress: 'Мира, 5'})).toBe('Адрес: Мира, 5');
  expect(whereTo({address, jpPickupAddress: 'Пункт'})).toBe('Адрес: Ленина, д. 1, корп. 2, кв. 3');
  expect(whereTo({address: {...address, address: 'Дом'}})).toBe('Адрес: Дом');
  expect(whereTo({jpPickupAddress: 'Пункт'})).toBe('Адрес: Пункт');
  expect(whereTo({})).toBe('Ближайшая дата: 5 марта');
});
