import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {type BlockFilters, type BlockListState, blockActions, getListKey} from 'App/store/block';
import {catalogActions} from 'App/store/catalog';
import {selectSort, sortSelector} from 'App/store/catalog/sorts';
import {isConnectedSelector} from 'App/store/stuff';
import {selectCurrencyName, selectUserID} from 'App/store/user';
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
  const isConnected = useAppSelector(isConnectedSelector);
  const key = getListKey(id ?? uri, screenKey);
  const rows = useAppSelector(({block}) => block.lists[key]);
  const state: BlockListState =
    useAppSelector(({block}) => block.listStates[key]) ?? Constants.object;
  const deleted = useAppSelector(({block}) => block.deletedIndexes[key]?.list);
  const selectedFilters: BlockFilters =
    useAppSelector(({block}) => block.selectedFilters[key]) ?? Constants.object;
  const sort = useAppSelector(store => sortSelector(store, sortType));
  // The default is what the server does anyway: that its name arrives later changes nothing.
  const chosenSort = useAppSelector(store => selectSort(store, sortType)?.selected);
  const currency = useAppSelector(selectCurrencyName);
  const userId = useAppSelector(selectUserID);
  // Filters are chosen one by one, and asked for together.
  const [appliedFilters, setAppliedFilters] = useState<BlockFilters>(selectedFilters);

  const {asked, answered, failure, isComplete, edition = 0} = state;
  const question = JSON.stringify([uri, chosenSort, appliedFilters, currency, userId, revision]);

  const load = (reset: boolean) =>
    dispatch(
      blockActions.blockListRequest({
        key,
        uri,
        params: {...(sort && {sort}), ...toParams(appliedFilters)},
        reset,
        question,
        templateId,
        rowsBefore,
        itemsListId: screenKey,
        searchRoute: source.isSearch ? route : undefined,
      }),
    );

  useInStep({asked: asked?.question, answered}, question, () => load(true), !!uri);

  useEffect(
    () => () => {
      dispatch(blockActions.clearBlockList(key));
    },
    [dispatch, key],
  );

  return {
    key,
    sort,
    rows,
    deleted,
    failure,
    edition,
    isAnswered: answered !== undefined || !uri,
    isLoading: !!asked,
    refresh: () => load(true),
    retry: () => load(failure?.reset ?? true),
    loadMore: () => {
      const hasMore =
        !isComplete && !(countItems && (rowsBefore ?? 0) + (rows?.length ?? 0) >= countItems);
      if (!asked && !failure && isConnected && answered === question && hasMore) {
        load(false);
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
