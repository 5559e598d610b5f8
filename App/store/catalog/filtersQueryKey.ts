// Kept out of the slice, so that this module loads only with the screens that need it.

import {getSelectedCityId} from 'App/store/location';
import {hasFailedFor} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {selectBuyerKeyParts, selectCurrencyName} from 'App/store/user';
import {createSelector} from 'reselect';
import {
  filterPageSelector,
  matchesFilterPage,
  selectDraftFilters,
  selectFiltersQuery,
} from './filters';
import {selectPagedItems} from './itemLists';

const selectSource = (state: RootState, listId: string) => selectPagedItems(state, listId).source;

/**
 * Query key for a list's filters. It also depends on the draft, because the filters change with
 * each selection.
 */
export const selectFiltersQueryKey = createSelector(
  selectSource,
  selectDraftFilters,
  (state: RootState, listId: string) => filterPageSelector(state)[listId],
  getSelectedCityId,
  selectCurrencyName,
  selectBuyerKeyParts,
  // Reload the filters when the number of favourites changes, because they depend on the items.
  (state: RootState, listId: string) =>
    selectSource(state, listId)?.isWish
      ? selectPagedItems(state, listId).meta?.totalCount
      : undefined,
  (source, choice, page, ...others) =>
    JSON.stringify([source, choice, matchesFilterPage(page, choice) && page?.id, ...others]),
);

export const selectHaveFiltersFailed = (state: RootState, listId: string) =>
  hasFailedFor(selectFiltersQuery(state, listId), selectFiltersQueryKey(state, listId));
