import {validatePlace} from './validatePlace';

const courier = {_3: {id: 3}};
const manager = {_5: {id: 5}};
const house = {suggestion: {data: {street: 'Мира', house: '1'}}};
const lake = {point: {lat: 1, lon: 1}};

test.each([
  ['a lake', lake, undefined, undefined, 'Здесь нет дома'],
  [
    'a street',
    {suggestion: {data: {street: 'Мира'}}},
    undefined,
    'search',
    'Ещё нужно ввести номер',
  ],
  ['a town', {suggestion: {data: {}}}, undefined, 'search', 'Необходимо ввести улицу'],
  ['a house, while nobody knows more', house, undefined, undefined, undefined],
  ['a house', house, {services: {...manager, ...courier}}, 'details', undefined],
  [
    'a hint, which is no obstacle',
    house,
    {services: courier, message: {type: 'info', message: 'Домофон не работает'}},
    'details',
    'Домофон',
  ],
  [
    'a refusal',
    house,
    {services: courier, message: {templates: {message: 'Дом на ремонте{a}'}}},
    undefined,
    'Дом на ремонте',
  ],
  [
    'an error that a manager can help with',
    house,
    {services: {...manager, ...courier}, message: {type: 'error', message: 'Далеко'}},
    'manager',
    'Далеко',
  ],
  ['an address that nobody knows', {unknown: 'Хутор'}, {services: manager}, 'manager', 'менеджер'],
  ['a place without any delivery', house, {services: {}}, undefined, 'не доставляем'],
])('%s', (_, place, delivery, way, text) => {
  const verdict = validatePlace(place, delivery, !!delivery && '_5' in delivery.services);
  expect(verdict.nextStep).toBe(way);
  expect(verdict.error ?? verdict.hint).toEqual(
    text === undefined ? undefined : expect.stringContaining(text),
  );
});
