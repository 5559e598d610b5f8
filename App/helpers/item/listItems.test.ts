import type {ItemStatus, ItemVariant} from 'App/api/records/item';
import {getStockShare} from './stockBar';
import {countFitting} from './variants';

test.each<[ItemStatus, number | undefined]>([
  [{balance: 10, retailPrice: 6000}, 70],
  [{balance: 200, retailPrice: 100}, 28],
  [{balance: 11, retailPrice: 5000}, undefined],
  [{balance: 5}, 35],
  [{balance: 99999, is_enough: true, retailPrice: 0.1}, undefined],
  [{}, undefined],
])('the stock bar of an item with %j is filled to %s per cent', (status, share) => {
  expect(getStockShare(status)).toBe(share);
});

const repeat = (count: number, variant: ItemVariant) => Array<ItemVariant>(count).fill(variant);

test.each<[string, ItemVariant[], number, number]>([
  ['all pictures', repeat(4, {type: 'image'}), 184, 4],
  ['pictures with a counter behind them', repeat(4, {type: 'image'}), 183, 2],
  ['never more than a handful', repeat(10, {type: 'color'}), 340, 5],
  ['short texts', repeat(3, {name: 'XL'}), 200, 3],
  ['words in capitals', repeat(3, {name: 'СИНИЙ'}), 215, 2],
  ['a long text alone', repeat(3, {name: 'Набор из двенадцати предметов'}), 200, 1],
])('a line has room for %s', (_case, variants, width, count) => {
  expect(countFitting(variants, undefined, {width, cell: 40, gap: 8})).toBe(count);
});
