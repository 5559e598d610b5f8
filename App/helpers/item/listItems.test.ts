import type {ItemStatus, ItemVariant} from 'App/api/records/item';
import {getStockBarFill} from './stockBar';
import {countFitting} from './variants';

test.each<[string, ItemStatus, percentage: number | undefined]>([
  ['70% for a few expensive pieces', {balance: 10, retailPrice: 6000}, 70],
  ['28% for many cheap pieces', {balance: 200, retailPrice: 100}, 28],
  ['nothing for a sufficient stock', {balance: 11, retailPrice: 5000}, undefined],
  ['35% for a few pieces without a price', {balance: 5}, 35],
  [
    'nothing for a stock that the server calls sufficient',
    {balance: 99999, is_enough: true, retailPrice: 0.1},
    undefined,
  ],
  ['nothing for an unknown stock', {}, undefined],
])('the stock bar shows %s', (_, status, percentage) => {
  expect(getStockBarFill(status)).toBe(percentage);
});

const repeat = (count: number, variant: ItemVariant) => Array<ItemVariant>(count).fill(variant);

test.each<[string, ItemVariant[], number, number]>([
  ['all images', repeat(4, {type: 'image'}), 184, 4],
  ['fewer images if a counter must follow', repeat(4, {type: 'image'}), 183, 2],
  ['at most five variants and a counter', repeat(10, {type: 'color'}), 340, 5],
  ['all short names', repeat(3, {name: 'XL'}), 200, 3],
  ['fewer names in capital letters', repeat(3, {name: 'СИНИЙ'}), 215, 2],
  ['a single long name', repeat(3, {name: 'Набор из двенадцати предметов'}), 200, 1],
])('a line of item variants has room for %s', (_case, variants, width, count) => {
  expect(countFitting(variants, undefined, {width, cell: 40, gap: 8})).toBe(count);
});
