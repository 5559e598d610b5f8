/*
 * Keeps a short list of recent searches in the user slice, newest first and without duplicates.
 */
import type {SearchHistoryEntry} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import type {UserHandlers} from './state';

const SEARCH_HISTORY_LENGTH = 5;

export const searchHistoryActions = createActions({
  setSearchHistory: (history: SearchHistoryEntry) => ({history}),
  clearSearchHistory: (index?: number) => ({index}),
});

export const searchHistoryHandlers: UserHandlers<typeof searchHistoryActions> = {
  // The older copy is dropped before the cut to five, so repeating the third of five searches
  // moves it to the front and loses none. Items match by id alone, other entries by all their
  // fields.
  SET_SEARCH_HISTORY: (state, {history}) => ({
    ...state,
    searchHistory: [
      history,
      ...state.searchHistory.filter(entry =>
        history.type === 'item'
          ? !('id' in entry && entry.id === history.id)
          : !isEqual(entry, history),
      ),
    ].slice(0, SEARCH_HISTORY_LENGTH),
  }),
  // `== null` lets index 0 through, which removes just the first entry. Without an index, the
  // whole history goes.
  CLEAR_SEARCH_HISTORY: (state, {index}) => ({
    ...state,
    searchHistory: index == null ? [] : state.searchHistory.toSpliced(index, 1),
  }),
};
