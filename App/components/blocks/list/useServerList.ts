import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {type BlockFilters, type BlockRows, blockActions, getListKey} from 'App/store/block';
import {catalogActions} from 'App/store/catalog';
import {sortSelector} from 'App/store/catalog/sorts';
import {toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts, selectCurrencyName} from 'App/store/user';
import {useEffect, useState} from 'react';

type ServerListSource = {
  id?: string;
  uri: string;
  /** Whose choice of sort the list follows: one of the constants' `sortType`. */
  sortType?: string;
  /** How many rows there are in all. */
  countItems?: number;
  /** Shows what was searched for: the server is told of what came. */
  isSearch?: boolean;
  /** The part of a row that names its item. */
  templateId?: string;
  rowsBefore?: number;
  /** When it changes, the rows are out of date. */
  revision?: number;
};

const toParams = (filters: BlockFilters) =>
  Object.fromEntries(
    Object.entries(filters).flatMap(([type, values]) =>
      values.length ? [[type, values.join(',')]] : [],
    ),
  );

/**
 * The rows of a list that a server composed, page after page, in step with its address, sort and filters.
 * What is on screen stays while something newer loads, and when it fails.
 */
export const useServerList = (source: ServerListSource) => {
  const {id, uri, sortType = '', countItems, templateId, rowsBefore, revision} = source;
  const dispatch = useAppDispatch();
  const {listId: screenKey, route} = usePressOrigin();
  const key = getListKey(id ?? uri, screenKey);
  const list: BlockRows = useAppSelector(({block}) => block.lists[key]) ?? Constants.object;
  const deleted = useAppSelector(({block}) => block.deletedIndexes[key]?.list);
  const selectedFilters: BlockFilters =
    useAppSelector(({block}) => block.selectedFilters[key]) ?? Constants.object;
  const sort = useAppSelector(store => sortSelector(store, sortType));
  const currency = useAppSelector(selectCurrencyName);
  const buyerKey = useAppSelector(selectBuyerKeyParts);
  // Filters are chosen one by one, and asked for together.
  const [appliedFilters, setAppliedFilters] = useState<BlockFilters>(selectedFilters);

  const queryKey = toQueryKey({
    uri,
    sort: sort || undefined,
    appliedFilters,
    currency,
    ...buyerKey,
    unchosen: revision,
  });

  const load = (page: number) =>
    dispatch(
      blockActions.blockListRequest({
        key,
        uri,
        params: {...(sort && {sort}), ...toParams(appliedFilters)},
        page,
        queryKey,
        templateId,
        rowsBefore,
        itemsListId: screenKey,
        searchRoute: source.isSearch ? route : undefined,
      }),
    );

  const {items: rows, ...pages} = usePagedList(list, {queryKey, load, isReady: !!uri});

  useEffect(
    () => () => {
      dispatch(blockActions.clearBlockList(key));
    },
    [dispatch, key],
  );

  return {
    ...pages,
    key,
    sort,
    rows,
    deleted,
    edition: list.edition ?? 0,
    isLoaded: pages.isLoaded || !uri,
    loadMore: () => {
      if (!countItems || (rowsBefore ?? 0) + (rows?.length ?? 0) < countItems) {
        pages.loadMore();
      }
    },
    /** What the list's bar of sorts and filters shows and calls. */
    header: {
      sortType,
      selectedFilters,
      onSortChange: (value: string) => {
        dispatch(catalogActions.setSort(value, sortType));
        IvuAnalytics.sort(value, route);
        logEvent('sort', {external: {by: value}});
      },
      onSetFilter: (data: {type: string; value: string | number | boolean}) =>
        dispatch(blockActions.setBlockFilters({data, key})),
      onResetFilters: (data: BlockFilters) =>
        dispatch(blockActions.setBlockFilters({data, key, reset: true})),
      onFilterApply: () => setAppliedFilters(selectedFilters),
    },
  };
};
