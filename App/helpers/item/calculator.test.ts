import type {ItemStatus} from 'App/api/records/item';
import {
  decreaseCalculatorQty,
  getBalanceText,
  getCalcRules,
  getCalculatorInputQty,
  getGiftQty,
  getTypedCalculatorQty,
  increaseCalculatorQty,
  increaseCartQty,
  isMaxCalculatorQty,
} from './calculator';

const rules = {on: 'по упаковкам'};

it.each<[number, ItemStatus | undefined, string]>([
  [15, undefined, '15'],
  [15, {is_weighted_goods: true}, '1.5'],
  [3, {linear_meters: 1, custom_qty_rules_data: rules, qty_multiplier: 0.1}, '0.3'],
  [3, {linear_meters: 1, qty_multiplier: 0.1}, '3'],
  [3, {is_weighted_goods: true, is_price_unit: true, in_set: 6}, '18'],
])('shows the quantity %d of an item with %j as "%s"', (qty, status, text) => {
  expect(getCalculatorInputQty(qty, status)).toBe(text);
});

const set = {in_set: 6, custom_qty_rules_data: rules, qty_multiplier: 1, min_qty: 2};

it.each<[string, number, ItemStatus | undefined, number]>([
  ['by a set', 12, set, 18],
  ['to the smallest number of sets', 0, set, 12],
  ['by pieces, when the price is for one', 6, {...set, is_price_unit: true}, 7],
  ['by length, without a minimum', 1, {...set, linear_meters: 2}, 2],
  ['by one, while nothing is known', 1, undefined, 2],
  ['by one, where the server names no step', 1, {qty_multiplier: 0}, 2],
])('the plus button increases the quantity %s', (_, qty, status, expected) => {
  expect(increaseCalculatorQty(true, qty, status)).toBe(expected);
});

it.each<[string, number, ItemStatus | undefined, number]>([
  ['by its steps', 10, {min_qty: 5, qty_multiplier: 5}, 5],
  ['to none below the smallest quantity', 5, {min_qty: 5, qty_multiplier: 5}, 0],
  ['by a set', 18, {...set, min_qty: 1}, 12],
  ['by pieces, when the price is for one', 6, {...set, is_price_unit: true}, 5],
  ['by length, without a minimum', 2, {...set, linear_meters: 2}, 1],
  ['never below none', 0, undefined, 0],
])('the minus button decreases the quantity %s', (_, qty, status, expected) => {
  expect(decreaseCalculatorQty(qty, status)).toBe(expected);
});

const weighted = {is_weighted_goods: true};

it.each<[string, ItemStatus | undefined, number, string]>([
  ['1a2', undefined, 12, '12'],
  ['', undefined, 0, '0'],
  ['1,5', weighted, 15, '1.5'],
  ['1.55', weighted, 7, '0.7'],
  ['03', weighted, 30, '3'],
  [',', weighted, 0, '.'],
  ['7', {is_price_unit: true, in_set: 5}, 2, '7'],
  ['7', {is_price_unit: true, in_set: 5, balance: 1}, 2, '10'],
  ['7', {linear_meters: 2, custom_qty_rules_data: rules}, 4, '7'],
])(
  'reads the typed text "%s" for an item with %j as the quantity %d',
  (typed, status, qty, text) => {
    expect(getTypedCalculatorQty(typed, '0.7', status)).toEqual({qty, text});
  },
);

it('keeps leading zeros after the first digit is deleted, so that the user can type another one', () => {
  expect(getTypedCalculatorQty('05', '105')).toEqual({qty: 5, text: '05'});
});

it.each<[number, ItemStatus, boolean]>([
  [7, {balance: '7', max_qty: 20}, true],
  [6, {balance: 7}, false],
  [12, {max_qty: 10}, true],
  [99998, {max_qty: 0}, false],
  [99999, {}, true],
])('the quantity %d of an item with %j is the maximum: %p', (qty, status, isMax) => {
  expect(isMaxCalculatorQty(qty, status)).toBe(isMax);
});

it.each<[ItemStatus, number, number?]>([
  [{}, 1],
  [{min_qty: 5}, 5],
  [{min_qty: 5, cart_item: {qty: 5}}, 6],
  [{min_qty: 5, retail_fee_markup: {count: 10}}, 10],
  [{min_qty: 5, retail_fee_markup: {cost: 3}}, 0, 5],
])('an item with %j is added to the cart with the quantity %d', (status, qty, pressed = qty) => {
  expect(increaseCalculatorQty(false, 0, status)).toBe(qty);
  expect(increaseCartQty(false, 0, status)).toBe(pressed);
});

it.each([
  [2, 2, 2],
  [8, 2, 5],
  [12, 2, 5],
  [12, 20, 10],
  [4, 0, 3],
  [5, undefined, 5],
])(
  'with 3 gifts reserved and 10 in stock, a request for %d while %p are left reserves %d',
  (wanted, left, qty) => {
    expect(getGiftQty({cartItem: {qty: 3}, stock_qty: 10}, wanted, left)).toBe(qty);
  },
);

it('shows the quantity rule and the stock', () => {
  expect(
    getCalcRules({retail_fee_markup: {count_label: 'от 3'}, qty_rules_data: {on: 'по 2'}}),
  ).toBe('от 3');
  expect(getCalcRules({})).toBe('');
  expect(getBalanceText({balance: '5', plural_name_format: 'шт.'}, true)).toBe('Осталось 5 шт.');
  expect(getBalanceText({balance: 5})).toBe('На складе 5');
  const cheese = {balance: 3, is_weighted_goods: true, plural_name_format: 'кг'};
  expect(getBalanceText(cheese)).toBe('На складе 0,3 кг');
  expect(getBalanceText({balance: '0'})).toBe('');
  expect(getBalanceText({balance: 5, is_enough: true})).toBe('');
});
