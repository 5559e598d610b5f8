import type {ComparisonItem, ItemAttribute} from 'App/api/records/item';
import {getComparisonData} from './comparison';

const toItem = (id: number, sections: Record<string, ItemAttribute[]>): ComparisonItem => ({
  id,
  groupedAttrs: Object.entries(sections).map(([sectionName, attrs]) => ({sectionName, attrs})),
});
const first = toItem(1, {
  Размер: [
    {name: 'Вес', value: 2},
    {name: 'Длина', value: 5},
    {name: 'Запас', value: 0},
  ],
});
const second = toItem(2, {
  Размер: [
    {name: 'Вес', value: 2},
    {name: 'Длина', value: 6},
  ],
  Вид: [
    {name: 'Цвет', value: 'синий'},
    {name: 'Цвет', value: 'белый'},
  ],
});

/** Returns the values of all items for each attribute. */
const read = (...args: Parameters<typeof getComparisonData>) =>
  getComparisonData(...args).map(({sectionName, rows}) => [
    sectionName,
    rows.map(({name, cells}) => [name, ...cells.map(cell => cell.map(({value}) => value).join())]),
  ]);

const DIFFERENT = [
  ['Длина', '5', '6'],
  ['Запас', '0', ''],
];
const COLOURS = ['Вид', [['Цвет', '', 'синий,белый']]];

test.each([
  [
    'all attributes',
    [first, second],
    false,
    [['Размер', [['Вес', '2', '2'], ...DIFFERENT]], COLOURS],
  ],
  ['only the differences', [first, second], true, [['Размер', DIFFERENT], COLOURS]],
  ['nothing if an item is compared with itself', [first, first], true, []],
  ['nothing for items without attributes', [{id: 3}, {id: 4, groupedAttrs: null}], false, []],
  [
    'only the differences between three items',
    [second, second, toItem(5, {})],
    true,
    [
      [
        'Размер',
        [
          ['Вес', '2', '2', ''],
          ['Длина', '6', '6', ''],
        ],
      ],
      ['Вид', [['Цвет', 'синий,белый', 'синий,белый', '']]],
    ],
  ],
])('a comparison of items shows %s', (_what, items, onlyDifferences, sections) => {
  expect(read(items, onlyDifferences)).toEqual(sections);
});
