/*
 * Renders filter chips in two roles: as a summary of chosen filters and as the control of a single
 * filter.
 */
import {ChosenFilters, FilterChips} from 'App/components/filters/controls/FilterChips';
import {createListFilters} from 'App/fixtures/shop/filters';
import {listedItems} from 'App/fixtures/shop/items';
import {action} from '../helpers/action';
import {findFilter, StatefulFilter} from '../helpers/filterSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'FilterChips'} satisfies StoryFile;

/**
 * Passed both to `createListFilters` and to `ChosenFilters`, so the filters and the selection
 * agree.
 */
const selection = {trademark: [824, 825], price: [100, 500], min_qty: ['4'], has_stock: true};

/**
 * `onChange` is only an `action`, so removing a chip leaves the selection unchanged.
 */
export const Selected = () => (
  <ChosenFilters
    filters={createListFilters(listedItems, selection)}
    selection={selection}
    onChange={action('removed')}
  />
);
export const SelectedDark = Selected;
export const Filter = () => (
  <StatefulFilter Control={FilterChips} filter={findFilter('trademark')} start={[826, 830]} />
);
export const FilterDark = Filter;
export const WithTooltip = () => (
  <StatefulFilter Control={FilterChips} filter={findFilter('min_qty')} />
);
