import {getClosestDeliveryDate, getDeliveryDescription} from './deliveryDescription';

const manager = {id: 5, code: 'manager', delivery_text: 'Сообщит менеджер'};
const partner = {id: 9, code: 'other_delivery', approximate_date_text: '25 июля'};

test.each([
  ['the approximate text', {approximate_date_text: '5 - 7 марта'}, '5 - 7 марта'],
  [
    'it with a date',
    {approximate_date_text: '5 марта', date: '05.03.2025'},
    'Ближайшая дата: 5 марта',
  ],
  [
    'the first service',
    {items: [{id: 1, min_delivery_date: '2025-03-05'}], date: '06.03.2025'},
    'Ближайшая дата: 5 марта',
  ],
  ['the category', {date: '05.03.2025', items: {_5: manager}}, 'Ближайшая дата: 5 марта'],
  [
    'the split order',
    {shipment_types: [[{dates: [{date: '05.03.2025'}]}], [{dates: [{date: '04.03.2025'}]}]]},
    'Ближайшая дата: 4 марта',
  ],
  ['no shipment date', {shipment_types: [[{dates: []}]]}, ''],
  ["the service's own text", {items: {_5: manager}}, 'Сообщит менеджер'],
  ['nothing', null, ''],
])('takes the closest date from %s', (_, category, expected) => {
  expect(getClosestDeliveryDate(category)).toBe(expected);
});

test('takes the text of the given service', () => {
  const category = {approximate_date_text: '5 марта', items: {_5: manager}};
  expect(getClosestDeliveryDate(category, 5)).toBe('Сообщит менеджер');
});

test('describes where a delivery goes, or else when it comes', () => {
  const category = {isJP: true, date: '05.03.2025', items: {_9: partner}};
  const address = {street: 'Ленина', house_num: '1', block_type: 'корп', block: '2', flat_num: '3'};

  expect(getDeliveryDescription(false, true, category, address, 'Мира, 5')).toBe('Адрес: Мира, 5');
  expect(getDeliveryDescription(false, true, category, address, '', 'Пункт')).toBe(
    'Адрес: Ленина, д. 1, корп. 2, кв. 3',
  );
  expect(getDeliveryDescription(false, true, category, {...address, address: 'Дом'})).toBe(
    'Адрес: Дом',
  );
  expect(getDeliveryDescription(false, true, category, null, '', 'Пункт')).toBe('Адрес: Пункт');
  expect(getDeliveryDescription(false, false, category, null, '', 'Пункт')).toBe(
    'Ближайшая дата: 5 марта',
  );
  expect(getDeliveryDescription(true, true, category, null, 'Мира, 5')).toBe('Мира, 5');
  expect(getDeliveryDescription(true, false, category, null, 'Мира, 5')).toBe('25 июля');
});
