import {multipleReplaceInTemplate, replaceInTemplate, splitTemplate} from './templates';

test.each([
  ['от {cost}', {cost: '150 ₽'}, 'от 150 ₽'],
  ['{a} и {b}', {a: 1}, '1 и 1'],
  ['от {count} шт. без {cost}', {cost: '5 ₽', count: 3}, 'от 3 шт. без 5 ₽'],
  ['от {cost}', {}, 'от '],
  ['без цены', {cost: 1}, 'без цены'],
  [undefined, {cost: 1}, ''],
])('the template %p, filled with %j, becomes %p', (template, values, expected) =>
  expect(replaceInTemplate(template, values)).toBe(expected),
);

test('a value that contains "$&" is inserted unchanged', () =>
  expect(replaceInTemplate('от {cost}', {cost: {value: '$& 1'}})).toBe('от $& 1'));

test('splits a text at its placeholder', () => {
  const key = 'cost';
  expect(splitTemplate('{cost} за штуку', {cost: {value: 5}})).toEqual([
    {item: '5', isValue: true, key},
    {item: ' за штуку', isValue: false, key},
  ]);
});

test('splits a text at all its placeholders', () => {
  const values = {a: {value: 'правилами', link: '/rules/'}, b: {value: 'офертой', link: '/offer/'}};
  expect(multipleReplaceInTemplate('С {a} и {b}', values)).toEqual([
    {value: 'С ', isValue: false},
    {...values.a, isValue: true},
    {value: ' и ', isValue: false},
    {...values.b, isValue: true},
  ]);
  expect(multipleReplaceInTemplate(undefined, values)).toEqual([]);
});
