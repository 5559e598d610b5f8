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
  /** Whose choice of sort the list follows, if it can be sorted: one of the constants' `sortType`. */
  sortType?: string;
  /** False while something that belongs to the question is still unknown. */
  isReady?: boolean;
  /** Changes when the server has other items in the list, though it is asked for the same. */
  revision?: number;
};

/** All that a list's answer depends on. */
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
  const toKey = (sort = '') =>
    toQueryKey({
      source,
      sort,
      // The items came with what the server prefers.
      selectedFilters: isEqual(selectedFilters, preferred) ? {} : selectedFilters,
      filterPageId,
      cityId,
      currency,
      ...buyerKey,
      unchosen: revision,
    });

  // The default too is asked for by its name, as soon as that is known: without one a server has an order of its own. Goods
  // that came before keep theirs until the buyer pulls them or chooses others: else they would change under his finger.
  const wanted = useAppSelector(state => selectSortName(state, sortType));
  const chosen = useAppSelector(state => selectSort(state, sortType)?.selected);
  const [isPulled, setIsPulled] = useState(false);
  const isSameChoice = !!loadedKey && !isNewChoice(loadedKey, toKey());
  const isKept = !!wanted && !chosen && !isPulled && isSameChoice;
  const sort = isKept ? undefined : wanted;
  return {
    params: {...source, sort, selectedFilters},
    queryKey: toKey(sort),
    renewSort: isKept ? () => setIsPulled(true) : undefined,
  };
};

/** A paged list of items that keeps in step with the source, the chosen filters and sort, the city, the currency and the user. */
export const useItemList = (listId: string, source: ListSource, settings: ListSettings = {}) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const goods = useAppSelector(state => selectPagedItems(state, listId));
  const {sortType = '', isReady = true} = settings;
  const {params, queryKey, renewSort} = useQueryKey(listId, source, settings, goods);
  const isSortPending = useAppSelector(state => selectIsSortPending(state, sortType));
  const pages = usePagedList(goods, {
    queryKey,
    isReady: isReady && !isSortPending,
    load: page =>
      dispatch(catalogActions.itemListRequest({...params, itemListID: listId, page, queryKey})),
    onNextPage: page => IvuAnalytics.page(page, route),
  });
  return {
    ...pages,
    // Another order is another question, which is asked by itself.
    refresh: renewSort ?? pages.refresh,
    isLoading: pages.isLoading || isSortPending,
    listId,
    meta: goods.meta,
  };
};

export type ItemListData = ReturnType<typeof useItemList>;
