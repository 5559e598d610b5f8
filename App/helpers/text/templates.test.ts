import {multipleReplaceInTemplate, replaceInTemplate, splitTemplate} from './templates';

test.each([
  ['contains the value instead of the placeholder', 'от {cost}', {cost: '150 ₽'}, 'от 150 ₽'],
  ['uses a single value for all placeholders', '{a} и {b}', {a: 1}, '1 и 1'],
  [
    'uses each value for the placeholder with its name',
    'от {count} шт. без {cost}',
    {cost: '5 ₽', count: 3},
    'от 3 шт. без 5 ₽',
  ],
  ['loses a placeholder without a value', 'от {cost}', {}, 'от '],
  ['without placeholders stays unchanged', 'без цены', {cost: 1}, 'без цены'],
  ['that is missing becomes an empty string', undefined, {cost: 1}, ''],
])('a text template %s', (_, template, values, expected) =>
  expect(replaceInTemplate(template, values)).toBe(expected),
);

test('a value that contains "$&" is inserted into a text template unchanged', () =>
  expect(replaceInTemplate('от {cost}', {cost: {value: '$& 1'}})).toBe('от $& 1'));

test('a text template is split into its text and the value of its placeholder', () => {
  const key = 'cost';
  expect(splitTemplate('{cost} за штуку', {cost: {value: 5}})).toEqual([
    {item: '5', isValue: true, key},
    {item: ' за штуку', isValue: false, key},
  ]);
});

test('a text template with several placeholders is split into its texts and values', () => {
  const values = {a: {value: 'правилами', link: '/rules/'}, b: {value: 'офертой', link: '/offer/'}};
  expect(multipleReplaceInTemplate('С {a} и {b}', values)).toEqual([
    {value: 'С ', isValue: false},
    {...values.a, isValue: true},
    {value: ' и ', isValue: false},
    {...values.b, isValue: true},
  ]);
  expect(multipleReplaceInTemplate(undefined, values)).toEqual([]);
});
