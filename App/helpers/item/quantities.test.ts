import {getPriceLinearMeters, getPriceWeightedItem, getQtyValueCalculator} from './quantities';

test('converts quantities to kilograms and metres without rounding errors', () => {
  expect(getPriceWeightedItem(3)).toBe(0.3);
  expect(getPriceLinearMeters(3, 0.1)).toBe(0.3);
});

test.each([
  ['removes letters from a number of pieces', '12шт', false, 1, 12],
  ['reads letters without a number as 0 pieces', 'шт', false, 1, 0],
  ['accepts a decimal comma in kilograms', '1,2', true, '1.', '1.2'],
  ['accepts kilograms that end with a decimal point', '2.', true, '2', '2.'],
  ['accepts kilograms that begin with a decimal point', '.5', true, '.', '.5'],
  ['ignores a second decimal place in kilograms', '1,25', true, '1.2', '1.2'],
  ['ignores pasted kilograms with three decimal places', '1.234', true, '7', '7'],
  ['ignores kilograms with two decimal points', '1.2.3', true, '1', '1'],
])('the quantity field %s', (_, typed, isWeighted, previous, expected) => {
  expect(getQtyValueCalculator(typed, isWeighted, previous)).toBe(expected);
});
