/*
 * Renders one section of the product comparison table with columns 180 wide. Each row holds one
 * cell per compared product, and a cell is itself a list of values.
 */
import {CompareCharacteristics} from 'App/screens/comparison/CompareCharacteristics';
import type {StoryFile} from '../helpers/story';

export default {title: 'CompareCharacteristics'} satisfies StoryFile;

const reviews = {
  sectionName: 'Отзывы',
  rows: [
    {
      name: 'Отзывы',
      cells: [
        [{name: 'Отзывы', value: '4.5', comments_count: 25}],
        [{name: 'Отзывы', value: '4.6', comments_count: 28}],
      ],
    },
  ],
};
/**
 * `toCell('Материал', 'Стекло', 'Бамбук')` gives two entries with the same name; without values it
 * gives an empty cell.
 */
const toCell = (name: string, ...values: string[]) => values.map(value => ({name, value}));
/**
 * The empty array holds the second column's place.
 */
const size = {
  sectionName: 'Габариты и вес',
  rows: [
    {name: 'Вес', cells: [toCell('Вес', '350 г'), toCell('Вес', '1,2 кг')]},
    {name: 'Материал', cells: [toCell('Материал', 'Стекло', 'Бамбук'), []]},
  ],
};

export const Regular = () => <CompareCharacteristics section={reviews} columnWidth={180} />;
export const RegularDark = Regular;
export const Values = () => <CompareCharacteristics section={size} columnWidth={180} />;
