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

it.each<[string, number, ItemStatus | undefined, string]>([
  ["unchanged while the status isn't loaded", 15, undefined, '15'],
  ['in kilograms for items sold by weight', 15, {is_weighted_goods: true}, '1.5'],
  [
    'in metres for items sold by length',
    3,
    {linear_meters: 1, custom_qty_rules_data: rules, qty_multiplier: 0.1},
    '0.3',
  ],
  [
    'in pieces for items sold by length without a quantity rule',
    3,
    {linear_meters: 1, qty_multiplier: 0.1},
    '3',
  ],
  [
    'in pieces if the price is per piece',
    3,
    {is_weighted_goods: true, is_price_unit: true, in_set: 6},
    '18',
  ],
])('the quantity of an item is shown %s', (_, qty, status, text) => {
  expect(getCalculatorInputQty(qty, status)).toBe(text);
});

const set = {in_set: 6, custom_qty_rules_data: rules, qty_multiplier: 1, min_qty: 2};

it.each<[string, number, ItemStatus | undefined, number]>([
  ['by one set', 12, set, 18],
  ['to the minimum number of sets', 0, set, 12],
  ['by one piece if the price is per piece', 6, {...set, is_price_unit: true}, 7],
  ['by one step for items sold by length, ignoring the minimum', 1, {...set, linear_meters: 2}, 2],
  ["by one while the status isn't loaded", 1, undefined, 2],
  ['by one if the server sends no step', 1, {qty_multiplier: 0}, 2],
])('the plus button increases the quantity %s', (_, qty, status, expected) => {
  expect(increaseCalculatorQty(true, qty, status)).toBe(expected);
});

it.each<[string, number, ItemStatus | undefined, number]>([
  ['by one step', 10, {min_qty: 5, qty_multiplier: 5}, 5],
  ['to 0 if it would be below the minimum', 5, {min_qty: 5, qty_multiplier: 5}, 0],
  ['by one set', 18, {...set, min_qty: 1}, 12],
  ['by one piece if the price is per piece', 6, {...set, is_price_unit: true}, 5],
  ['by one step for items sold by length, ignoring the minimum', 2, {...set, linear_meters: 2}, 1],
  ['but not below 0', 0, undefined, 0],
])('the minus button decreases the quantity %s', (_, qty, status, expected) => {
  expect(decreaseCalculatorQty(qty, status)).toBe(expected);
});

const weighted = {is_weighted_goods: true};

it.each<[string, string, ItemStatus | undefined, number, string]>([
  ['ignores letters', '1a2', undefined, 12, '12'],
  ['reads an empty field as 0', '', undefined, 0, '0'],
  ['accepts a decimal comma in kilograms', '1,5', weighted, 15, '1.5'],
  ['keeps the previous text after a second decimal place', '1.55', weighted, 7, '0.7'],
  ['removes a leading zero', '03', weighted, 30, '3'],
  ['shows a comma without digits as a decimal point', ',', weighted, 0, '.'],
  ['rounds pieces up to whole sets', '7', {is_price_unit: true, in_set: 5}, 2, '7'],
  [
    'shows the rounded quantity if it exceeds the stock',
    '7',
    {is_price_unit: true, in_set: 5, balance: 1},
    2,
    '10',
  ],
  [
    'rounds metres up to whole pieces',
    '7',
    {linear_meters: 2, custom_qty_rules_data: rules},
    4,
    '7',
  ],
])('the quantity field %s', (_, typed, status, qty, text) => {
  expect(getTypedCalculatorQty(typed, '0.7', status)).toEqual({qty, text});
});

it('after the user deletes the first digit of a quantity, a leading zero stays, so that they can type another digit', () => {
  expect(getTypedCalculatorQty('05', '105')).toEqual({qty: 5, text: '05'});
});

it.each<[string, isMax: boolean, qty: number, ItemStatus]>([
  ["the user can't add more pieces than are in stock", true, 7, {balance: '7', max_qty: 20}],
  ['the user can add pieces until the stock is reached', false, 6, {balance: 7}],
  ["the user can't add more pieces than the maximum of the item", true, 12, {max_qty: 10}],
  [
    'the user can add pieces to a large quantity if the item has no maximum',
    false,
    99998,
    {max_qty: 0},
  ],
  ["the user can't add more pieces than the maximum of the app", true, 99999, {}],
])('%s', (_, isMax, qty, status) => {
  expect(isMaxCalculatorQty(qty, status)).toBe(isMax);
});

it.each<[string, ItemStatus, firstQty: number, sentQty?: number]>([
  ['one piece', {}, 1],
  ['the minimum quantity', {min_qty: 5}, 5],
  [
    'one piece more than the minimum, if the status already contains a cart quantity',
    {min_qty: 5, cart_item: {qty: 5}},
    6,
  ],
  ['the smallest quantity without a surcharge', {min_qty: 5, retail_fee_markup: {count: 10}}, 10],
  [
    'the minimum quantity, if the smallest quantity without a surcharge is unknown',
    {min_qty: 5, retail_fee_markup: {cost: 3}},
    0,
    5,
  ],
])('an item is added to the cart with %s', (_, status, firstQty, sentQty = firstQty) => {
  const isInCart = false;
  expect(increaseCalculatorQty(isInCart, 0, status)).toBe(firstQty);
  expect(increaseCartQty(isInCart, 0, status)).toBe(sentQty);
});

it.each([
  ['all requested gifts if there are enough', {requested: 5, leftInPromotion: 5}, 5],
  ['fewer gifts after the user has lowered the quantity', {requested: 2, leftInPromotion: 2}, 2],
  [
    'only as many additional gifts as the promotion has left',
    {requested: 8, leftInPromotion: 2},
    5,
  ],
  ['only as many gifts as are in stock', {requested: 12, leftInPromotion: 20}, 10],
  ['no additional gifts if the promotion has none left', {requested: 4, leftInPromotion: 0}, 3],
  [
    'all requested gifts if the promotion has no limit',
    {requested: 5, leftInPromotion: undefined},
    5,
  ],
])('the app reserves %s', (_, {requested, leftInPromotion}, qty) => {
  const gift = {cartItem: {qty: 3}, stock_qty: 10};
  expect(getGiftQty(gift, requested, leftInPromotion)).toBe(qty);
});

it('if an item has no surcharge from a certain quantity, that quantity is shown instead of the general quantity rule', () => {
  expect(
    getCalcRules({retail_fee_markup: {count_label: 'от 3'}, qty_rules_data: {on: 'по 2'}}),
  ).toBe('от 3');
  expect(getCalcRules({})).toBe('');
});

it('an item shows how many are in stock, unless it is sold out or the stock is large', () => {
  expect(getBalanceText({balance: '5', plural_name_format: 'шт.'}, true)).toBe('Осталось 5 шт.');
  expect(getBalanceText({balance: 5})).toBe('На складе 5');
  const cheese = {balance: 3, is_weighted_goods: true, plural_name_format: 'кг'};
  expect(getBalanceText(cheese)).toBe('На складе 0,3 кг');
  expect(getBalanceText({balance: '0'})).toBe('');
  expect(getBalanceText({balance: 5, is_enough: true})).toBe('');
});
