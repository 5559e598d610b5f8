/*
 * Draws the filter and sort bar for one list, with search sorting and popular filters.
 */
import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {Constants} from 'App/config/Constants';

export const SearchStickyHeader = ({itemListID}: {itemListID: string}) => (
  <FilterAndSortBar sortType={Constants.sortType.search} listId={itemListID} withPopularFilters />
);
