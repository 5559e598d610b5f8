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
  /**
   * A value of `Constants.sortType`. Lists with the same type share the sort order that the user
   * has chosen.
   */
  sortType?: string;
  /** Total number of rows. */
  countItems?: number;
  /** Set if the rows are search results. They are reported to analytics. */
  isSearch?: boolean;
  /** Id of the row template. Each row has its values under this id. */
  templateId?: string;
  /** Number of rows that arrived together with the list. The loaded rows follow them. */
  initialRowCount?: number;
  /** Set by the screen. When it changes, the rows reload. */
  revision?: number;
};

const toParams = (filters: BlockFilters) =>
  Object.fromEntries(
    Object.entries(filters).flatMap(([type, values]) =>
      values.length ? [[type, values.join(',')]] : [],
    ),
  );

/**
 * Returns the applied filters, and the props for the list's header, where the user selects the sort
 * order and the filters.
 */
const useHeader = (key: string, sortType: string) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const selectedFilters: BlockFilters =
    useAppSelector(({block}) => block.selectedFilters[key]) ?? Constants.object;
  // Reload the rows only when the user applies the filters, not each time they select a filter.
  const [appliedFilters, setAppliedFilters] = useState<BlockFilters>(selectedFilters);
  const header = {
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
  };
  return {header, appliedFilters};
};

/**
 * Loads the rows of a server-driven list page by page. Reloads them when the URL, the sort order or
 * the filters change. The old rows stay on screen until the new ones arrive, even if a request
 * fails.
 */
export const useServerList = (source: ServerListSource) => {
  const {id, uri, sortType = '', countItems, templateId, initialRowCount, revision} = source;
  const dispatch = useAppDispatch();
  const {listId: screenKey, route} = usePressOrigin();
  const key = getListKey(id ?? uri, screenKey);
  const list: BlockRows = useAppSelector(({block}) => block.lists[key]) ?? Constants.object;
  const deleted = useAppSelector(({block}) => block.deletedIndexes[key]?.list);
  const {header, appliedFilters} = useHeader(key, sortType);
  const sort = useAppSelector(state => sortSelector(state, sortType));
  const currency = useAppSelector(selectCurrencyName);
  const buyerKey = useAppSelector(selectBuyerKeyParts);

  const queryKey = toQueryKey({
    uri,
    sort: sort || undefined,
    appliedFilters,
    currency,
    ...buyerKey,
    refreshOn: revision,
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
        initialRowCount,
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
    // Without a URL, there is nothing to load.
    isLoaded: pages.isLoaded || !uri,
    loadMore: () => {
      // Stop when the list has all its rows.
      if (!countItems || (initialRowCount ?? 0) + (rows?.length ?? 0) < countItems) {
        pages.loadMore();
      }
    },
    header,
  };
};
