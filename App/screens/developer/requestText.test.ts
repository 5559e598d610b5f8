import {getFields, getRequestText} from './requestText';

test.each([
  ['without parameters', undefined, 'api/items'],
  ['with an empty object', {}, 'api/items?'],
  [
    'with strings and other values',
    {q: 'soap', page: 2, filters: {color: 'red'}, sort: 'price'},
    'api/items?q=soap&sort=price&',
  ],
])(
  'developers can copy the URL and the string parameters of a logged request %s',
  (_parameters, requestParams, text) => {
    expect(getRequestText({id: 1, url: 'api/items', requestParams, response: {}})).toBe(text);
  },
);

test('the request log for developers lists the values of nested objects and arrays', () => {
  const fields = getFields({a: 1, filters: {color: 'red', sizes: ['S', null]}});
  expect(fields.map(({name, value}) => `${name}: ${value}`)).toEqual([
    'a: 1',
    'color: red',
    '0: S',
    '1: null',
  ]);
  expect(new Set(fields.map(({path}) => path)).size).toBe(4);
});
