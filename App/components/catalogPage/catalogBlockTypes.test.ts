import type {Item} from 'App/api/records/item';
import {findBlockType} from 'App/components/blocks/blockTypes';
import {withItems} from './catalogBlocks';
import {catalogBlockTypes} from './catalogBlockTypes';

const items = (count: number, fields: object = {isAdult: false}) =>
  Array.from({length: count}, (_, id) => ({id, ...fields})) as Item[];

test.each([
  ['a strip shows any number of items', 'SliderProducts', items(1, {}), 1],
  ['an empty strip is hidden', 'SliderProducts', [], 0],
  ['a grid shows six items', 'ProductGrid', items(8), 6],
  ['a grid with fewer items is hidden', 'ProductGrid', items(5), 0],
  [
    "items for adults don't count in a grid",
    'SideBannerProducts',
    [...items(5), ...items(2, {isAdult: true})],
    0,
  ],
  ["items whose age limit is unknown don't count in a grid", 'SideBannerProducts', items(8, {}), 0],
])('%s', (_name, type, items, count) => {
  const {data} = withItems(
    {id: 1, type, data: {title: 'Хиты'}},
    {byBlock: {1: items}, isLoading: true},
  );
  expect(data).toMatchObject({title: 'Хиты', items: items.slice(0, count)});
  expect(!!findBlockType(catalogBlockTypes, type, data)).toBe(count > 0);
});

test('a block stays visible while its items load for the first time', () => {
  const {type, data} = withItems({id: 1, type: 'ProductGrid'}, {isLoading: true});
  expect(findBlockType(catalogBlockTypes, type, data)).toBeDefined();
});
