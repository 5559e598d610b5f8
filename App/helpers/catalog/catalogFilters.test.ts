import type {CatalogFilter} from 'App/api/records/filters';
import {hasOnlyOneFilter, transformFilters} from './catalogFilters';

const filter = (class_name: string, ...counts: number[]): CatalogFilter => ({
  key: 'color',
  class_name,
  values: counts.map(count => ({count})),
});

it.each([
  ['Color', [0, 0, 5], [5]],
  ['Color', [0, 3, 5], [0, 3, 5]],
  ['Range', [0, 0, 5], [0, 0, 5]],
])('of a %s filter with counts %j leaves %j', (kind, counts, left) => {
  const filters = [filter(kind, ...counts)];
  transformFilters(filters);
  expect(filters[0]?.values?.map(({count}) => count)).toEqual(left);
});

it('tells a filter without a choice', () => {
  expect(hasOnlyOneFilter(filter('Color', 5))).toBe(true);
  expect(hasOnlyOneFilter(filter('Color', 5, 6))).toBe(false);
  expect(hasOnlyOneFilter(filter('Tree', 5))).toBe(false);
  expect(hasOnlyOneFilter({...filter('Color'), values: [{selected: true}]})).toBe(false);
});
