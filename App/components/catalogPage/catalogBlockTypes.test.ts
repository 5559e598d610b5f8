import type {Item} from 'App/api/records/item';
import {findBlockType} from 'App/components/blocks/blockTypes';
import {withItems} from './catalogBlocks';
import {catalogBlockTypes} from './catalogBlockTypes';

const items = (count: number, fields: object = {isAdult: false}) =>
  Array.from({length: count}, (_, id) => ({id, ...fields})) as Item[];

test.each([
  ['a carousel of items is visible even with a single item', 'SliderProducts', items(1, {}), 1],
  ['a carousel without items is hidden', 'SliderProducts', [], 0],
  ['a grid shows only the first six items', 'ProductGrid', items(8), 6],
  ['a grid with fewer than six items is hidden', 'ProductGrid', items(5), 0],
  [
    "items for adults don't count towards the six items that a grid needs",
    'SideBannerProducts',
    [...items(5), ...items(2, {isAdult: true})],
    0,
  ],
  [
    "items with an unknown age limit don't count towards the six items that a grid needs",
    'SideBannerProducts',
    items(8, {}),
    0,
  ],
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
