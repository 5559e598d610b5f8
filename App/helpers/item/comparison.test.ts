import type {ComparisonItem} from 'App/api/records/item';
import {getComparisonData} from './comparison';

const first: ComparisonItem = {
  id: 1,
  groupedAttrs: [
    {
      sectionName: 'Размер',
      attrs: [
        {name: 'Вес', value: 2},
        {name: 'Длина', value: 5},
      ],
    },
  ],
};
const second: ComparisonItem = {
  id: 2,
  groupedAttrs: [
    {
      sectionName: 'Размер',
      attrs: [
        {name: 'Вес', value: 2},
        {name: 'Длина', value: 6},
      ],
    },
    {sectionName: 'Цвет', attrs: [{name: 'Цвет', value: 'синий'}]},
  ],
};

/** What the two columns show for each attribute. */
const columns = (...args: Parameters<typeof getComparisonData>) =>
  getComparisonData(...args).map(({sectionName, attrs}) => [
    sectionName,
    Object.entries(attrs).map(([name, entries]) => [
      name,
      entries.find(({leftValue}) => leftValue)?.leftValue,
      entries.find(({rightValue}) => rightValue)?.rightValue,
    ]),
  ]);

it('sets two items side by side', () => {
  expect(columns(false, first, second)).toEqual([
    [
      'Размер',
      [
        ['Вес', 2, 2],
        ['Длина', 5, 6],
      ],
    ],
    ['Цвет', [['Цвет', undefined, 'синий']]],
  ]);
});

it('leaves out what is the same, when only differences are wanted', () => {
  expect(columns(true, first, second)[0]).toEqual(['Размер', [['Длина', 5, 6]]]);
});

it('shows one item alone, and nothing without attributes', () => {
  expect(columns(true, first)).toEqual([
    [
      'Размер',
      [
        ['Вес', 2, undefined],
        ['Длина', 5, undefined],
      ],
    ],
  ]);
  expect(getComparisonData(false, {id: 1}, second)).toEqual([]);
});
