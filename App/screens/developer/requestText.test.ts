import {getFields, getRequestText} from './requestText';

test.each([
  ['no parameters', undefined, 'api/items'],
  ['an empty object', {}, 'api/items?'],
  [
    'strings and other values',
    {q: 'soap', page: 2, filters: {color: 'red'}, sort: 'price'},
    'api/items?q=soap&sort=price&',
  ],
])(
  'the copied text of a logged request contains its URL and only those parameters that are strings: %s',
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
