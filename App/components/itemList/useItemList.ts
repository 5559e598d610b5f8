import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {FilterSelection, ListSource} from 'App/api/records/itemList';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {filterPageSelector, selectAppliedFilters} from 'App/store/catalog/filters';
import {selectPagedItems} from 'App/store/catalog/itemLists';
import {selectIsSortPending, selectSort, selectSortName} from 'App/store/catalog/sorts';
import {getSelectedCityId} from 'App/store/location';
import {isNewChoice, type PagedList, toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts, selectCurrencyName} from 'App/store/user';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useState} from 'react';
import {usePagedList} from './usePagedList';

type ListSettings = {
  /**
   * One of `Constants.sortType`. Lists with the same value share their sort order. Undefined if the
   * list can't be sorted.
   */
  sortType?: string;
  /** Nothing loads while this is false, for example because a part of the query key is unknown. */
  isReady?: boolean;
  /** A new value reloads the list, because its items have changed on the server. */
  revision?: number;
};

/**
 * Returns the name of the sort order to request. Even the default order needs its name, because
 * without a name, the server uses an order of its own.
 */
const useRequestedSort = (sortType: string, hasServerOrder: boolean) => {
  const sortName = useAppSelector(state => selectSortName(state, sortType));
  const selectedSort = useAppSelector(state => selectSort(state, sortType)?.selected);
  const [isRefreshed, setIsRefreshed] = useState(false);
  const isDefault = !!sortName && !selectedSort;
  // If the sort orders load after the items, don't apply the default one yet, because the items
  // would move under the user's finger. Wait for a refresh or another choice of the user.
  if (isDefault && hasServerOrder && !isRefreshed) {
    return {sort: undefined, applyDefaultSort: () => setIsRefreshed(true)};
  }
  return {sort: sortName, applyDefaultSort: undefined};
};

/**
 * Returns the parameters of the request and its query key. `applyDefaultSort` is undefined unless
 * the loaded items are still in the server's own order.
 */
const useQueryKey = (
  listId: string,
  source: ListSource,
  {sortType = '', revision}: ListSettings,
  {loadedKey}: PagedList<unknown>,
) => {
  const selectedFilters: FilterSelection = useAppSelector(state =>
    selectAppliedFilters(state, listId),
  );
  const preferred = useAppSelector(state => selectPagedItems(state, listId).preferred);
  const filterPageId = useAppSelector(state => filterPageSelector(state)[listId]?.id);
  const cityId = useAppSelector(getSelectedCityId);
  const currency = useAppSelector(selectCurrencyName);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  /** Returns the query key for a sort order. Without `sort`, the server uses its own order. */
  const toKey = (sort = '') =>
    toQueryKey({
      source,
      sort,
      // Omit filters that the server has selected itself, because the loaded items already match
      // them.
      selectedFilters: isEqual(selectedFilters, preferred) ? {} : selectedFilters,
      filterPageId,
      cityId,
      currency,
      ...buyerKey,
      refreshOn: revision,
    });

  // Items with this key were requested without a sort order, so they are in the server's own order.
  const serverOrderKey = toKey();
  const hasServerOrder = !!loadedKey && !isNewChoice(loadedKey, serverOrderKey);
  const {sort, applyDefaultSort} = useRequestedSort(sortType, hasServerOrder);
  return {
    params: {...source, sort, selectedFilters},
    queryKey: toKey(sort),
    applyDefaultSort,
  };
};

/**
 * Paged list of items. Reloads when the source, the filters, the sort order, the city, the currency
 * or the user changes.
 */
export const useItemList = (listId: string, source: ListSource, settings: ListSettings = {}) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const pagedItems = useAppSelector(state => selectPagedItems(state, listId));
  const {sortType = '', isReady = true} = settings;
  const {params, queryKey, applyDefaultSort} = useQueryKey(listId, source, settings, pagedItems);
  const isSortPending = useAppSelector(state => selectIsSortPending(state, sortType));
  const pages = usePagedList(pagedItems, {
    queryKey,
    isReady: isReady && !isSortPending,
    load: page =>
      dispatch(catalogActions.itemListRequest({...params, itemListID: listId, page, queryKey})),
    onNextPage: page => IvuAnalytics.page(page, route),
  });
  return {
    ...pages,
    // Applying the default sort order changes the query key, so the list reloads automatically.
    refresh: applyDefaultSort ?? pages.refresh,
    isLoading: pages.isLoading || isSortPending,
    listId,
    meta: pagedItems.meta,
  };
};

export type ItemListData = ReturnType<typeof useItemList>;
