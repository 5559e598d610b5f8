/*
 * Checks which notice getQuantityNotice chooses for a change of quantity, using a table of old
 * quantity, new quantity, item status and expected result. The function gets everything as
 * arguments, so the tests need no store or saga.
 */
import type {ItemStatus} from 'App/api/records/item';
import {getQuantityNotice} from './quantityNotices';

/**
 * Rows that spread this in expect the unit after the number, as in "6 шт". Without it the text has
 * the bare number.
 */
const unit = {plural_name_format: 'шт'};
const FULL = 'Товар не добавлен в корзину. Вы набрали максимальное количество товара на складе';

// The order of checks in the function matters here. For 0 to 3 with a fee count of 5, 3 < 5 gives
// "fee" before the minimum or step is looked at. For 6 to 5, 5 < 5 is false, so no notice remains.
test.each<[name: string, from: number, to: number, status: ItemStatus, notice: string | undefined]>(
  [
    [
      'says that an increase was limited to the stock',
      2,
      10,
      {balance: 6, ...unit},
      'Добавлено 6 шт в корзину. Максимальное количество товара на складе',
    ],
    [
      'says that the last item in stock was added',
      5,
      6,
      {balance: '6'},
      'Добавлено 6 в корзину. Максимальное количество товара на складе',
    ],
    ['says that nothing was added if the cart contains the whole stock', 6, 7, {balance: 6}, FULL],
    ['says that nothing was added if the stock has become smaller', 2, 5, {balance: 1}, FULL],
    ['says that nothing was added if the item is out of stock', 0, 1, {balance: 0}, FULL],
    ['does not appear if the stock is unknown', 0, 1, {}, undefined],
    ['does not appear after a decrease to the number in stock', 7, 6, {balance: 6}, undefined],
    [
      'does not appear after a decrease if the stock is smaller than the quantity step',
      3,
      2,
      {balance: 4, qty_multiplier: 5},
      undefined,
    ],
    [
      'is about the fee if the quantity is small',
      0,
      3,
      {is_enough: true, retail_fee_markup: {count: 5}},
      'fee',
    ],
    [
      'does not appear if the quantity is large enough to avoid the fee',
      6,
      5,
      {is_enough: true, retail_fee_markup: {count: 5}},
      undefined,
    ],
    [
      'warns about a quantity below the minimum',
      6,
      2,
      {is_enough: true, min_qty: 3, ...unit},
      'Изменено в корзине. Должно быть не менее\u00A03 шт',
    ],
    [
      'warns about a weight below the minimum',
      6,
      2,
      {is_enough: true, min_qty: 3, is_weighted_goods: true, plural_name_format: 'кг'},
      'Изменено в корзине. Должно быть не менее\u00A00,3 кг',
    ],
    [
      'warns after an increase to a number that is not a multiple of the quantity step',
      2,
      3,
      {is_enough: true, qty_multiplier: 2},
      'Добавлено в корзину. Должно быть кратно\u00A02',
    ],
    [
      'does not appear after a decrease to a number that is not a multiple of the quantity step',
      4,
      3,
      {is_enough: true, qty_multiplier: 2},
      undefined,
    ],
  ],
)('the notice about a new quantity %s', (_name, from, to, status, expected) => {
  // The new quantity comes first here, although the rows list the old one first. Swapped arguments
  // would turn increases into decreases.
  const notice = getQuantityNotice(to, from, status);
  // Text notices are objects, while "fee" and undefined are plain values. Unwrapping the text lets
  // one column hold all three.
  expect(typeof notice === 'object' ? notice.text : notice).toBe(expected);
});
