/*
 * Shows the nutrition table with four rows whose values are ready-made strings, both whole and
 * fractional, with units in the labels.
 */
import {NutritionFacts} from 'App/screens/item/description/NutritionFacts';
import type {StoryFile} from '../helpers/story';

export default {title: 'NutritionFacts'} satisfies StoryFile;

export const Regular = () => (
  <NutritionFacts
    nutritionFacts={[
      {label: 'Жиры, г', text: '3'},
      {label: 'Белки, г', text: '3.5'},
      {label: 'Углеводы, г', text: '75.5'},
      {label: 'Энергетическая ценность, ккал', text: '340'},
    ]}
  />
);
export const RegularDark = Regular;
