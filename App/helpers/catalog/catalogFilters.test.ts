/*
 * Tests the steps that tidy the server's filters and read choices from them: dropping empty
 * values, spotting filters without a choice, parsing price ranges and collecting selected
 * categories.
 */
import type {CatalogFilter} from 'App/api/records/filters';
import {getSelectedCategories, hasOnlyOneFilter, transformFilters} from './catalogFilters';
import {parseFilterRangeValues} from './filterRanges';

/**
 * Builds a filter with one value per count, so `filter('Color', 0, 5)` has two values.
 */
const filter = (class_name: string, ...counts: number[]): CatalogFilter => ({
  key: 'color',
  class_name,
  values: counts.map(count => ({count})),
});

it.each([
  ['keeps only the value that has items, if all other values have none', 'Color', [0, 0, 5], [5]],
  ['keeps all values if several have items', 'Color', [0, 3, 5], [0, 3, 5]],
  ['keeps all values if it is a range', 'Range', [0, 0, 5], [0, 0, 5]],
])('a catalogue filter %s', (_, className, itemCounts, remainingCounts) => {
  const filters = [filter(className, ...itemCounts)];
  // The function returns nothing and changes the filters in place, so the test reads the same
  // array afterwards.
  transformFilters(filters);
  expect(filters[0]?.values?.map(({count}) => count)).toEqual(remainingCounts);
});

it('a colour filter with a single value is unnecessary, unless that value is selected', () => {
  expect(hasOnlyOneFilter(filter('Color', 5))).toBe(true);
  expect(hasOnlyOneFilter(filter('Color', 5, 6))).toBe(false);
  expect(hasOnlyOneFilter(filter('Tree', 5))).toBe(false);
  expect(hasOnlyOneFilter({...filter('Color'), values: [{selected: true}]})).toBe(false);
});

it.each([
  ["with only “до” starts at the filter's minimum", 1, ['50', '100']],
  ['with “от” and “до” has both bounds', 2, ['100', '5000']],
  ["with only “от” ends at the filter's maximum", 3, ['500', '900']],
  ['that is unknown has no bounds', 4, null],
])('a price range %s', (_, id, bounds) => {
  // The first entry has no id and carries only the limits 50 and 900, which fill in a missing
  // bound. In the second range, "5 000" must be read as 5000, not as two numbers.
  const values = [
    {min: {value: 50}, max: {value: 900}},
    {id: 1, name: 'до 100 ₽'},
    {id: 2, name: 'от 100 до 5 000 ₽'},
    {id: 3, name: 'от 500 ₽'},
  ];
  expect(parseFilterRangeValues(values, id)).toEqual(bounds);
});

it('the categories that the server has selected are read from the last category filter', () => {
  const values = [{id: 1}, {id: 2, selected: true}];
  const tree = {key: 'category_tree', values, parents: [{id: 3, selected: true}]};
  // The ids come from the values first and then from the parents, hence 2 before 3.
  expect(getSelectedCategories([{key: 'category', values}, tree])).toEqual({category_tree: [2, 3]});
  // Only the last category filter counts: it has no values here, so the earlier tree's selection
  // is ignored.
  expect(getSelectedCategories([tree, {key: 'category'}])).toBeUndefined();
});
