import type {ItemStatus} from 'App/api/records/item';
import {getQuantityNotice} from './quantityNotices';

const unit = {plural_name_format: 'шт'};
const FULL = 'Товар не добавлен в корзину. Вы набрали максимальное количество товара на складе';

test.each<[from: number, to: number, status: ItemStatus, notice: string | undefined]>([
  [
    2,
    10,
    {balance: 6, ...unit},
    'Добавлено 6 шт в корзину. Максимальное количество товара на складе',
  ],
  [5, 6, {balance: '6'}, 'Добавлено 6 в корзину. Максимальное количество товара на складе'],
  [6, 7, {balance: 6}, FULL],
  [2, 5, {balance: 1}, FULL],
  [0, 1, {balance: 0}, FULL],
  [0, 1, {}, undefined],
  [7, 6, {balance: 6}, undefined],
  [3, 2, {balance: 4, qty_multiplier: 5}, undefined],
  [0, 3, {is_enough: true, retail_fee_markup: {count: 5}}, 'fee'],
  [6, 5, {is_enough: true, retail_fee_markup: {count: 5}}, undefined],
  [
    6,
    2,
    {is_enough: true, min_qty: 3, ...unit},
    'Изменено в корзине. Должно быть не менее\u00A03 шт',
  ],
  [
    6,
    2,
    {is_enough: true, min_qty: 3, is_weighted_goods: true, plural_name_format: 'кг'},
    'Изменено в корзине. Должно быть не менее\u00A00,3 кг',
  ],
  [2, 3, {is_enough: true, qty_multiplier: 2}, 'Добавлено в корзину. Должно быть кратно\u00A02'],
  [4, 3, {is_enough: true, qty_multiplier: 2}, undefined],
])('from %i to %i with %j', (from, to, status, expected) => {
  const notice = getQuantityNotice(to, from, status);
  expect(typeof notice === 'object' ? notice.text : notice).toBe(expected);
});
