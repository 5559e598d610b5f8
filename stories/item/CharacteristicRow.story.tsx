/*
 * Shows a characteristic with two linked values, and one with a single plain value.
 */
import {CharacteristicRow} from 'App/screens/item/description/CharacteristicRow';
import {withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'CharacteristicRow', decorators: withItemPage} satisfies StoryFile;

const brands = [
  {value: 'Топтыш', href: '/trademark/toptysh/'},
  {value: 'Очаг', href: '/trademark/ochag/'},
];

export const Regular = () => (
  <CharacteristicRow characteristic={{label: 'Торговая марка', values: brands}} sid={9096451} />
);
export const RegularDark = Regular;
/**
 * The value is the same number as `sid`, but as a string, so a strict comparison of the two would
 * fail.
 */
export const RegularWithSid = () => (
  <CharacteristicRow
    characteristic={{label: 'Артикул', values: [{value: '9096451'}]}}
    sid={9096451}
  />
);
