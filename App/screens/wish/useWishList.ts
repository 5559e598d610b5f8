import type {Item} from 'App/api/records/item';
import {useClearListOnUnmount} from 'App/components/itemList/useClearListOnUnmount';
import {useItemList} from 'App/components/itemList/useItemList';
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

/**
 * Loads the favourites or one of the user's collections. Search results are a separate list. The
 * full list stays visible until the results load, and reappears at once when the search ends.
 */
export const useWishList = (collectionId: number | undefined, query: string) => {
  const dispatch = useAppDispatch();
  const revision = useAppSelector(state => selectWishRevision(state, collectionId));
  const source = {isWish: true, collectionId};
  const fullList = useItemList(toWishListKey(collectionId), source, {sortType, revision});
  const searchListId = toWishListKey(collectionId, true);
  const searchResults = useItemList(
    searchListId,
    {...source, q: query},
    {sortType, revision, isReady: query !== ''},
  );
  useClearListOnUnmount(fullList.listId);
  useClearListOnUnmount(searchListId);
  useEffect(() => {
    // Reset the filters, because they belong to the previous query.
    dispatch(
      query
        ? catalogActions.applyFilters({}, searchListId)
        : catalogActions.clearItemList(searchListId),
    );
  }, [dispatch, searchListId, query]);

  // The user has removed all loaded items, but the server has more, so load them.
  const isEmptied =
    fullList.items?.length === 0 && !!fullList.meta?.totalCount && !fullList.failure;
  const reload = useEffectEvent(fullList.refresh);
  useEffect(() => {
    if (isEmptied) {
      reload();
    }
  }, [isEmptied]);

  const list =
    query && (searchResults.isLoaded || searchResults.failure) ? searchResults : fullList;
  const {items = [], meta} = list;
  // Items that the user has just removed stay visible, but they no longer count.
  const removedCount = useAppSelector(
    state => items.filter(({id}) => !selectIsWished(state, id, true)).length,
  );

  /**
   * Whether the list still contains an item. The item may be on a page that isn't loaded. Then its
   * status decides.
   */
  const selectHasItem = (state: RootState, {id}: Item) => {
    const {currentPage = 0, pageCount = 1} = fullList.meta ?? {};
    const isComplete =
      currentPage >= pageCount && isEmptyObject(selectAppliedFilters(state, fullList.listId));
    const isLoaded = [fullList, list].some(({items}) => items?.some(item => item.id === id));
    // 0 means that the server has no entry for the item in the favourites.
    return isLoaded || (!isComplete && selectWishEntry(state, id) !== 0);
  };
  return {
    list,
    isSearchResult: list === searchResults,
    count: Math.max(0, (meta?.totalCount ?? 0) - removedCount),
    selectHasItem,
  };
};
