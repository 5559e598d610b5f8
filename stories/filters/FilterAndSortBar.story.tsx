import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {Constants} from 'App/config/Constants';
import {FilteredList, inFilteredList, LIST} from '../helpers/filterSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'FilterAndSortBar', decorators: inFilteredList} satisfies StoryFile;

const {catalog} = Constants.sortType;

export const Regular = () => <FilterAndSortBar sortType={catalog} listId={LIST} />;
export const RegularDark = Regular;
export const RegularWithFilters = () => (
  <FilteredList applied={{has_stock: true}}>
    <FilterAndSortBar sortType={catalog} listId={LIST} withPopularFilters hasTopLine />
  </FilteredList>
);
export const RegularWithFiltersDark = RegularWithFilters;
export const SortOnly = () => <FilterAndSortBar sortType={catalog} isHideListType />;
