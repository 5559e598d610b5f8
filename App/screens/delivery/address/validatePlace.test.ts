import {validatePlace} from './validatePlace';

const courier = {_3: {id: 3}};
const manager = {_5: {id: 5}};
const house = {suggestion: {data: {street: 'Мира', house: '1'}}};
const lake = {point: {lat: 1, lon: 1}};

test.each([
  ['a place without a house', lake, undefined, undefined, 'Здесь нет дома'],
  [
    'an address without a house number',
    {suggestion: {data: {street: 'Мира'}}},
    undefined,
    'search',
    'Ещё нужно ввести номер',
  ],
  [
    'an address without a street',
    {suggestion: {data: {}}},
    undefined,
    'search',
    'Необходимо ввести улицу',
  ],
  ['a house whose delivery services are loading', house, undefined, undefined, undefined],
  [
    'a house that couriers deliver to',
    house,
    {services: {...manager, ...courier}},
    'details',
    undefined,
  ],
  [
    'a house with a hint from the server',
    house,
    {services: courier, message: {type: 'info', message: 'Домофон не работает'}},
    'details',
    'Домофон',
  ],
  [
    'a house that the server rejects',
    house,
    {services: courier, message: {templates: {message: 'Дом на ремонте{a}'}}},
    undefined,
    'Дом на ремонте',
  ],
  [
    'a house that only a manager can help with',
    house,
    {services: {...manager, ...courier}, message: {type: 'error', message: 'Далеко'}},
    'manager',
    'Далеко',
  ],
  [
    'an address that the search does not know',
    {unknown: 'Хутор'},
    {services: manager},
    'manager',
    'менеджер',
  ],
  ['a place without any delivery', house, {services: {}}, undefined, 'не доставляем'],
])('the next step and the message are right for %s', (_, place, delivery, nextStep, text) => {
  const verdict = validatePlace(place, delivery, !!delivery && '_5' in delivery.services);
  expect(verdict.nextStep).toBe(nextStep);
  expect(verdict.error ?? verdict.hint).toEqual(
    text === undefined ? undefined : expect.stringContaining(text),
  );
});
