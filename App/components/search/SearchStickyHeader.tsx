import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {Constants} from 'App/config/Constants';

/** Stays above what a search found: its filters, its order, and how it is laid out. */
export const SearchStickyHeader = ({itemListID}: {itemListID: string}) => (
  <FilterAndSortBar sortType={Constants.sortType.search} listId={itemListID} withPopularFilters />
);
