import {validatePlace} from './validatePlace';

const courier = {_3: {id: 3}};
const manager = {_5: {id: 5}};
const house = {suggestion: {data: {street: 'Мира', house: '1'}}};
const lake = {point: {lat: 1, lon: 1}};

test.each([
  [
    'a place on the map without a house only shows an error',
    lake,
    undefined,
    undefined,
    'Здесь нет дома',
  ],
  [
    'an address without a house number leads back to the address search',
    {suggestion: {data: {street: 'Мира'}}},
    undefined,
    'search',
    'Ещё нужно ввести номер',
  ],
  [
    'an address without a street leads back to the address search',
    {suggestion: {data: {}}},
    undefined,
    'search',
    'Необходимо ввести улицу',
  ],
  [
    "the user can't continue with a house until its delivery services have loaded",
    house,
    undefined,
    undefined,
    undefined,
  ],
  [
    'if couriers deliver to a house, the user continues with the address details',
    house,
    {services: {...manager, ...courier}},
    'details',
    undefined,
  ],
  [
    'a hint from the server about a house does not stop the user',
    house,
    {services: courier, message: {type: 'info', message: 'Домофон не работает'}},
    'details',
    'Домофон',
  ],
  [
    'a house that the server rejects only shows an error',
    house,
    {services: courier, message: {templates: {message: 'Дом на ремонте{a}'}}},
    undefined,
    'Дом на ремонте',
  ],
  [
    'if the server reports an error for a house, the user can continue with a manager',
    house,
    {services: {...manager, ...courier}, message: {type: 'error', message: 'Далеко'}},
    'manager',
    'Далеко',
  ],
  [
    'with an address that the search does not know, the user can continue with a manager',
    {unknown: 'Хутор'},
    {services: manager},
    'manager',
    'менеджер',
  ],
  [
    'a house without any delivery service only shows an error',
    house,
    {services: {}},
    undefined,
    'не доставляем',
  ],
])('%s', (_title, place, delivery, nextStep, text) => {
  const verdict = validatePlace(place, delivery, !!delivery && '_5' in delivery.services);
  expect(verdict.nextStep).toBe(nextStep);
  expect(verdict.error ?? verdict.hint).toEqual(
    text === undefined ? undefined : expect.stringContaining(text),
  );
});
