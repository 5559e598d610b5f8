import {FakeSearchBar} from './FakeSearchBar';
import {ItemListSearchBar} from './ItemListSearchBar';
import {SearchContentBar} from './SearchContentBar';
import {SearchHOC} from './SearchHOC';

/** The bars that search the catalogue, unless their owner takes what is typed. */
export const SearchBar = SearchHOC(FakeSearchBar);
export const SearchBarItemList = SearchHOC(ItemListSearchBar);
export const SearchBarContent = SearchHOC(SearchContentBar);
