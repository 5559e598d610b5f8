import type {CatalogFilter} from 'App/api/records/filters';
import {getSelectedCategories, hasOnlyOneFilter, transformFilters} from './catalogFilters';
import {parseFilterRangeValues} from './filterRanges';

const filter = (class_name: string, ...counts: number[]): CatalogFilter => ({
  key: 'color',
  class_name,
  values: counts.map(count => ({count})),
});

it.each([
  ['Color', [0, 0, 5], [5]],
  ['Color', [0, 3, 5], [0, 3, 5]],
  ['Range', [0, 0, 5], [0, 0, 5]],
])(
  'a %s filter with the item counts %j keeps the values with the counts %j',
  (kind, counts, left) => {
    const filters = [filter(kind, ...counts)];
    transformFilters(filters);
    expect(filters[0]?.values?.map(({count}) => count)).toEqual(left);
  },
);

it('recognises a filter that offers no choice', () => {
  expect(hasOnlyOneFilter(filter('Color', 5))).toBe(true);
  expect(hasOnlyOneFilter(filter('Color', 5, 6))).toBe(false);
  expect(hasOnlyOneFilter(filter('Tree', 5))).toBe(false);
  expect(hasOnlyOneFilter({...filter('Color'), values: [{selected: true}]})).toBe(false);
});

it.each([
  ['with only an upper bound', 1, ['50', '100']],
  ['with two bounds', 2, ['100', '5000']],
  ['with only a lower bound', 3, ['500', '900']],
  ["that doesn't exist", 4, null],
])('reads the bounds of a price range %s', (_, id, ends) => {
  const values = [
    {min: {value: 50}, max: {value: 900}},
    {id: 1, name: 'до 100 ₽'},
    {id: 2, name: 'от 100 до 5 000 ₽'},
    {id: 3, name: 'от 500 ₽'},
  ];
  expect(parseFilterRangeValues(values, id)).toEqual(ends);
});

it('finds the categories that the server has selected', () => {
  const values = [{id: 1}, {id: 2, selected: true}];
  const tree = {key: 'category_tree', values, parents: [{id: 3, selected: true}]};
  expect(getSelectedCategories([{key: 'category', values}, tree])).toEqual({category_tree: [2, 3]});
  expect(getSelectedCategories([tree, {key: 'category'}])).toBeUndefined();
});
