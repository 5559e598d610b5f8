import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {Constants} from 'App/config/Constants';

/** Filters, sort order and layout. Stays visible while the search results scroll. */
export const SearchStickyHeader = ({itemListID}: {itemListID: string}) => (
  <FilterAndSortBar sortType={Constants.sortType.search} listId={itemListID} withPopularFilters />
);
