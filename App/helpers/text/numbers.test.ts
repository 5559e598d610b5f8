import {formatNumber, roundToPrecision, setDecimalPoint} from './numbers';
import {setDecimalPointDetox} from './texts';

test.each([
  [1.005, 2, 1.01],
  [2.25, 1, 2.3],
  [1234.5, 0, 1235],
  [Number.NaN, 2, 0],
])('rounds %p to %p decimals', (value, precision, expected) => {
  expect(roundToPrecision(value, precision)).toBe(expected);
});

test.each([
  [9876543, '9\u2009876\u2009543'],
  ['98765.432', '98\u2009765.432'],
  [-2500, '-2\u2009500'],
  ['9876 шт 5432', '9\u2009876 шт 5432'],
  ['', '0'],
  [undefined, '0'],
])('digits are separated into groups of three in %p', (value, expected) => {
  expect(formatNumber(value)).toBe(expected);
});

test('groups digits with no-break spaces if the number must stay on one line', () => {
  const isUnbreakable = true;
  expect(formatNumber(9876543, isUnbreakable)).toBe('9\u00a0876\u00a0543');
});

test.each([
  [null, ''],
  [Number.NaN, ''],
  ['', '0'],
  [0, '0'],
  [2500, '2 500'],
  ['8137.00', '8 137'],
  [5432.5, '5 432.50'],
  [0.125, '0.1250'],
  [12.0001, '12.0001'],
  [12.005, '12.0050'],
  [3.3333333, '3.3333'],
  [1.99999, '2.0000'],
  ['от 1000', 'от 1 000'],
])('a price is shown with 0, 2 or 4 decimals: %p', (value, expected) => {
  const text = expected.replace(/(\d) (\d)/g, '$1\u2009$2');
  expect(setDecimalPoint(value, true)).toBe(text);
  expect(setDecimalPoint(value)).toBe(text && `${text}\u2009`);
  expect(setDecimalPointDetox(value)).toBe(expected);
});
