// The question that a list's filters answer. Outside the slice, so that it loads only with what needs it.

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

/** All that a list's filters depend on, including what is being chosen of them. */
export const selectFiltersQueryKey = createSelector(
  selectSource,
  selectDraftFilters,
  (state: RootState, listId: string) => filterPageSelector(state)[listId],
  getSelectedCityId,
  selectCurrencyName,
  selectBuyerKeyParts,
  // The buyer changes his wish list himself, and with it what there is to filter.
  (state: RootState, listId: string) =>
    selectSource(state, listId)?.isWish
      ? selectPagedItems(state, listId).meta?.totalCount
      : undefined,
  (source, choice, page, ...others) =>
    JSON.stringify([source, choice, matchesFilterPage(page, choice) && page?.id, ...others]),
);

export const selectHaveFiltersFailed = (state: RootState, listId: string) =>
  hasFailedFor(selectFiltersQuery(state, listId), selectFiltersQueryKey(state, listId));
