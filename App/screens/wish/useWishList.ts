import type {Item} from 'App/api/records/item';
import {useClearListOnUnmount} from 'App/components/itemList/useClearListOnUnmount';
import {type ItemListData, useItemList} from 'App/components/itemList/useItemList';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectAppliedFilters} from 'App/store/catalog/filters';
import {toWishListKey} from 'App/store/catalog/state';
import type {RootState} from 'App/store/rootReducer';
import {selectIsWished, selectWishEntry, selectWishRevision} from 'App/store/wish';
import {isEmptyObject} from 'es-toolkit/predicate/isEmptyObject';
import {useEffect, useEffectEvent} from 'react';

const {wish: sortType} = Constants.sortType;

/** Searches the favourites or a collection. Loads nothing while the query is empty. */
const useSearchResults = (collectionId: number | undefined, query: string, revision: number) => {
  const dispatch = useAppDispatch();
  const listId = toWishListKey(collectionId, true);
  const source = {isWish: true, collectionId, q: query};
  const results = useItemList(listId, source, {sortType, revision, isReady: query !== ''});
  useClearListOnUnmount(listId);
  useEffect(() => {
    // Reset the filters, because they belong to the previous query.
    dispatch(
      query ? catalogActions.applyFilters({}, listId) : catalogActions.clearItemList(listId),
    );
  }, [dispatch, listId, query]);
  return results;
};

/** Reloads a list after the user has removed all its loaded items, if the server has more. */
const useReloadWhenEmptied = ({items, meta, failure, refresh}: ItemListData) => {
  const isEmptied = items?.length === 0 && !!meta?.totalCount && !failure;
  const reload = useEffectEvent(refresh);
  useEffect(() => {
    if (isEmptied) {
      reload();
    }
  }, [isEmptied]);
};

const selectIsComplete = (state: RootState, {listId, meta}: ItemListData) => {
  const {currentPage = 0, pageCount = 1} = meta ?? {};
  return currentPage >= pageCount && isEmptyObject(selectAppliedFilters(state, listId));
};

/**
 * Loads the favourites or one of the user's collections. Search results are a separate list. The
 * full list stays visible until the results load, and reappears at once when the search ends.
 */
export const useWishList = (collectionId: number | undefined, query: string) => {
  const revision = useAppSelector(state => selectWishRevision(state, collectionId));
  const source = {isWish: true, collectionId};
  const fullList = useItemList(toWishListKey(collectionId), source, {sortType, revision});
  useClearListOnUnmount(fullList.listId);
  const searchResults = useSearchResults(collectionId, query, revision);
  useReloadWhenEmptied(fullList);

  const hasSearched = query !== '' && (searchResults.isLoaded || !!searchResults.failure);
  const list = hasSearched ? searchResults : fullList;
  const {items = [], meta} = list;
  // Items that the user has just removed stay visible, but they no longer count.
  const removedCount = useAppSelector(
    state => items.filter(({id}) => !selectIsWished(state, id, true)).length,
  );

  /** Whether the full list still contains an item, perhaps on a page that isn't loaded yet. */
  const selectHasItem = (state: RootState, {id}: Item) => {
    const isLoaded = [fullList, list].some(({items}) => items?.some(item => item.id === id));
    if (isLoaded) {
      return true;
    }
    // If the item may be on a page that isn't loaded, its status decides. 0 means that the server
    // has no entry for the item in the favourites.
    return !selectIsComplete(state, fullList) && selectWishEntry(state, id) !== 0;
  };
  return {
    list,
    isSearchResult: hasSearched,
    count: Math.max(0, (meta?.totalCount ?? 0) - removedCount),
    selectHasItem,
  };
};
