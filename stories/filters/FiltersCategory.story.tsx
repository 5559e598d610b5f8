/*
 * Stories for the two category controls. The full one gets a fixed filter and only logs its
 * callbacks, so a press doesn't change the filter passed to it, while the short one runs inside
 * `StatefulFilter`.
 */
import {FiltersCategory} from 'App/components/filters/controls/FiltersCategory';
import {ShortFiltersCategory} from 'App/components/filters/controls/ShortFiltersCategory';
import {action} from '../helpers/action';
import {findFilter, StatefulFilter, withFilteredList} from '../helpers/filterSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'FiltersCategory', decorators: withFilteredList} satisfies StoryFile;

/**
 * Looked up once when the module loads, so every render gets the same object.
 */
const mugs = findFilter('category_tree', {category_tree: [51172]});

export const Regular = () => (
  <FiltersCategory
    filter={mugs}
    onChange={action('category')}
    onDone={action('done')}
    onClose={action('close')}
  />
);
export const RegularDark = Regular;
export const Short = () => (
  <StatefulFilter Control={ShortFiltersCategory} filter={findFilter('category_tree')} />
);
export const ShortDark = Short;
