/*
 * Checks how selected categories and price ranges are read from filter data in the server's
 * format.
 */
import {getSelectedCategories, parseFilterRangeValues} from './selectedFilters';

// `values` and `parents` both contribute ids, here 1 and 3. The brand's selected value is left
// out, and without a selected category the result is undefined.
test('collects the categories that the server marks, from the last category filter', () => {
  const values = [{id: 1, selected: true}, {id: 2}];
  const parents = [{id: 3, selected: true}];
  expect(
    getSelectedCategories(
      [
        {key: 'category', values},
        {key: 'category_tree', values, parents},
        {key: 'brand', values},
      ],
      'list',
    ),
  ).toEqual({list: {category_tree: [1, 3]}});
  expect(getSelectedCategories([{key: 'category', values: [{id: 2}]}], 'list')).toBeUndefined();
  expect(getSelectedCategories(undefined, 'list')).toBeUndefined();
});

// Limits found in a name stay strings. A side that the name lacks comes from `min` or `max`, which
// only the first range carries here.
test.each([
  ['pr1', [10, '500']],
  [2, ['500', '900']],
  ['pr3', ['900', 2000]],
  ['other', null],
  ['any', null],
])('reads the limits of the range %p', (id, expected) => {
  const ranges = [
    {id: 'pr1', name: 'до 500 ₽', min: {value: 10}, max: {value: 2000}},
    {id: 2, name: '500–900 ₽'},
    {id: 'pr3', name: 'от 900 ₽'},
    {id: 'any', name: 'любая'},
  ];
  expect(parseFilterRangeValues(ranges, id)).toEqual(expected);
});
