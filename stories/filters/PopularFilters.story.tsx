/*
 * Shows the bar of popular filters inside a `FilteredList` that already has a trademark and the
 * stock filter applied.
 */
import {PopularFilters} from 'App/components/filters/bar/PopularFilters';
import {FilteredList, LIST_ID} from '../helpers/filterSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'PopularFilters'} satisfies StoryFile;

export const Regular = () => (
  <FilteredList applied={{trademark: [825], has_stock: true}}>
    <PopularFilters listId={LIST_ID} />
  </FilteredList>
);
export const RegularDark = Regular;
