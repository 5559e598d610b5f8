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
  /** Changes when the list has changed on the server, although the request is the same. */
  revision?: number;
};

/**
 * Returns the sort order to request. The default one is requested by its name too: without a name,
 * a server uses its own order. `hasServerOrder` tells whether the loaded items are in that order
 * and match the user's current choices.
 */
const useRequestedSort = (sortType: string, hasServerOrder: boolean) => {
  const sortName = useAppSelector(state => selectSortName(state, sortType));
  const selectedSort = useAppSelector(state => selectSort(state, sortType)?.selected);
  const [isRefreshed, setIsRefreshed] = useState(false);
  const isDefault = !!sortName && !selectedSort;
  // If the names load after the items, keep the server's order until the user refreshes the list or
  // makes another choice. Otherwise the items would move under a finger.
  if (isDefault && hasServerOrder && !isRefreshed) {
    return {sort: undefined, renewSort: () => setIsRefreshed(true)};
  }
  return {sort: sortName, renewSort: undefined};
};

/**
 * Returns the parameters of the request, and a query key with everything that the response depends
 * on. `renewSort` switches from the server's own order to the default one. It is only set while the
 * list keeps the server's order.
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

  // The sort order to request depends on the loaded items. If they were requested without a sort
  // order, their key matches this one, and they are in the server's own order.
  const serverOrderKey = toKey();
  const hasServerOrder = !!loadedKey && !isNewChoice(loadedKey, serverOrderKey);
  const {sort, renewSort} = useRequestedSort(sortType, hasServerOrder);
  return {
    params: {...source, sort, selectedFilters},
    queryKey: toKey(sort),
    renewSort,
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
  const {params, queryKey, renewSort} = useQueryKey(listId, source, settings, pagedItems);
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
    // `renewSort` is only set while the items are in the server's own order. It changes the query
    // key, so the list reloads automatically.
    refresh: renewSort ?? pages.refresh,
    isLoading: pages.isLoading || isSortPending,
    listId,
    meta: pagedItems.meta,
  };
};

export type ItemListData = ReturnType<typeof useItemList>;
