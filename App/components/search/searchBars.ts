import {FakeSearchBar} from './FakeSearchBar';
import {ItemListSearchBar} from './ItemListSearchBar';
import {SearchContentBar} from './SearchContentBar';
import {SearchHOC} from './SearchHOC';

/** Search bars that are connected to the catalogue search. */
export const SearchBar = SearchHOC(FakeSearchBar);
export const SearchBarItemList = SearchHOC(ItemListSearchBar);
export const SearchBarContent = SearchHOC(SearchContentBar);
