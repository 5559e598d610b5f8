import {getFields, getRequestText} from './requestText';

test.each([
  [undefined, 'api/items'],
  [{}, 'api/items?'],
  [{q: 'soap', page: 2, filters: {color: 'red'}, sort: 'price'}, 'api/items?q=soap&sort=price&'],
])('copies a request with %j as %s', (requestParams, text) => {
  expect(getRequestText({id: 1, url: 'api/items', requestParams, response: {}})).toBe(text);
});

test('shows what lies in records and lists', () => {
  const fields = getFields({a: 1, filters: {color: 'red', sizes: ['S', null]}});
  expect(fields.map(({name, value}) => `${name}: ${value}`)).toEqual([
    'a: 1',
    'color: red',
    '0: S',
    '1: null',
  ]);
  expect(new Set(fields.map(({path}) => path)).size).toBe(4);
});
