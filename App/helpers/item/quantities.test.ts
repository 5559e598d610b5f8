import {getPriceLinearMeters, getPriceWeightedItem, getQtyValueCalculator} from './quantities';

test('converts quantities to kilograms and metres without rounding errors', () => {
  expect(getPriceWeightedItem(3)).toBe(0.3);
  expect(getPriceLinearMeters(3, 0.1)).toBe(0.3);
});

test.each([
  ['12шт', false, 1, 12],
  ['шт', false, 1, 0],
  ['1,2', true, '1.', '1.2'],
  ['2.', true, '2', '2.'],
  ['.5', true, '.', '.5'],
  ['1,25', true, '1.2', '1.2'],
  ['1.234', true, '7', '7'],
  ['1.2.3', true, '1', '1'],
])('reads the typed quantity %p', (typed, isWeighted, previous, expected) => {
  expect(getQtyValueCalculator(typed, isWeighted, previous)).toBe(expected);
});
