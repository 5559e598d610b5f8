// The question that a list's filters answer. Outside the slice, so that it loads only with what needs it.
import {hasFailedFor} from 'App/store/answer';
import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {selectBuyer, selectCurrencyName} from 'App/store/user';
import {createSelector} from 'reselect';
import {
  filterPageSelector,
  keepsFilterPage,
  selectDraftFilters,
  selectFiltersAnswer,
} from './filters';
import {selectGoodsPages} from './itemLists';

const selectSource = (state: RootState, listId: string) => selectGoodsPages(state, listId).source;

/** All that a list's filters depend on, including what is being chosen of them. */
export const selectFiltersQuestion = createSelector(
  selectSource,
  selectDraftFilters,
  (state: RootState, listId: string) => filterPageSelector(state)[listId],
  getSelectedCityId,
  selectCurrencyName,
  selectBuyer,
  // The buyer changes his wish list himself, and with it what there is to filter.
  (state: RootState, listId: string) =>
    selectSource(state, listId)?.isWish
      ? selectGoodsPages(state, listId).meta?.totalCount
      : undefined,
  (source, choice, page, ...others) =>
    JSON.stringify([source, choice, keepsFilterPage(page, choice) && page?.id, ...others]),
);

export const selectHaveFiltersFailed = (state: RootState, listId: string) =>
  hasFailedFor(selectFiltersAnswer(state, listId), selectFiltersQuestion(state, listId));
