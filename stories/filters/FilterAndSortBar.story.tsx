/*
 * Renders the filter and sort bar over a sample filtered list supplied by the decorator. Variants
 * add popular filters or hide the list type switch.
 */
import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {Constants} from 'App/config/Constants';
import {FilteredList, LIST_ID, withFilteredList} from '../helpers/filterSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'FilterAndSortBar', decorators: withFilteredList} satisfies StoryFile;

const {catalog} = Constants.sortType;

export const Regular = () => <FilterAndSortBar sortType={catalog} listId={LIST_ID} />;
export const RegularDark = Regular;
/**
 * `FilteredList` wraps the bar to apply `has_stock` first, so this bar is shown with a filter
 * already active.
 */
export const RegularWithFilters = () => (
  <FilteredList applied={{has_stock: true}}>
    <FilterAndSortBar sortType={catalog} listId={LIST_ID} withPopularFilters hasTopLine />
  </FilteredList>
);
export const RegularWithFiltersDark = RegularWithFilters;
export const SortOnly = () => <FilterAndSortBar sortType={catalog} isHideListType />;
