import {getClosestDeliveryDate, getDeliveryDescription} from './deliveryDescription';

const manager = {id: 5, code: 'manager', delivery_text: 'Сообщит менеджер'};

test.each([
  [
    'the approximate date, if the server sends one',
    {approximate_date_text: '5 - 7 марта'},
    '5 - 7 марта',
  ],
  [
    'the approximate date with the label "Ближайшая дата", if there is also an exact date',
    {approximate_date_text: '5 марта', date: '05.03.2025'},
    'Ближайшая дата: 5 марта',
  ],
  [
    'the date of the first service, even if the category has its own date',
    {items: [{id: 1, min_delivery_date: '2025-03-05'}], date: '06.03.2025'},
    'Ближайшая дата: 5 марта',
  ],
  [
    'the date of the category',
    {date: '05.03.2025', items: {_5: manager}},
    'Ближайшая дата: 5 марта',
  ],
  [
    'the date of the first shipment, if the order can be split',
    {shipment_types: [[{dates: [{date: '05.03.2025'}]}], [{dates: [{date: '04.03.2025'}]}]]},
    'Ближайшая дата: 4 марта',
  ],
  ['nothing for shipments without dates', {shipment_types: [[{dates: []}]]}, ''],
  ['the text of the service, if there is no date', {items: {_5: manager}}, 'Сообщит менеджер'],
  ['nothing without a category', null, ''],
])('a delivery category shows %s', (_, category, expected) => {
  expect(getClosestDeliveryDate(category)).toBe(expected);
});

test('describes a delivery by its address, or by its earliest date if there is no address', () => {
  const category = {isJP: true, date: '05.03.2025'};
  const address = {street: 'Ленина', house_num: '1', block_type: 'корп', block: '2', flat_num: '3'};

  const describeDelivery = (to: Parameters<typeof getDeliveryDescription>[1]) =>
    getDeliveryDescription(category, to);

  expect(describeDelivery({address, pointAddress: 'Мира, 5'})).toBe('Адрес: Мира, 5');
  expect(describeDelivery({address, jpPickupAddress: 'Пункт'})).toBe(
    'Адрес: Ленина, д. 1, корп. 2, кв. 3',
  );
  expect(describeDelivery({address: {...address, address: 'Дом'}})).toBe('Адрес: Дом');
  expect(describeDelivery({jpPickupAddress: 'Пункт'})).toBe('Адрес: Пункт');
  expect(describeDelivery({})).toBe('Ближайшая дата: 5 марта');
});
