import {multipleReplaceInTemplate, replaceInTemplate, splitTemplate} from './templates';

test.each([
  [replaceInTemplate('от {cost}', {cost: '150 ₽'}), 'от 150 ₽'],
  [replaceInTemplate('от {cost}', {cost: {value: '$& 1'}}), 'от $& 1'],
  [replaceInTemplate('{a} и {b}', {a: 1}), '1 и 1'],
  [replaceInTemplate('от {count} шт. без {cost}', {cost: '5 ₽', count: 3}), 'от 3 шт. без 5 ₽'],
  [replaceInTemplate('от {cost}', {}), 'от '],
  [replaceInTemplate('без цены', {cost: 1}), 'без цены'],
  [replaceInTemplate(undefined, {cost: 1}), ''],
])('fills the placeholders of a text: %j', (text, expected) => expect(text).toBe(expected));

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
