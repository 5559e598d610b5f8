import {withoutKeys} from 'App/helpers/collections';
import type {RootState} from 'App/store/rootReducer';
import type {CatalogState} from './state';

type ReactedText = `review-${number}` | `answer-${number}`;

/**
 * Marks a reaction as pending. Until the response arrives, the user can't react to this text again.
 */
export const startReacting = (state: CatalogState, text: ReactedText): CatalogState => ({
  ...state,
  reacting: {...state.reacting, [text]: true},
});

export const endReacting = (state: CatalogState, text: ReactedText): CatalogState => ({
  ...state,
  reacting: withoutKeys(state.reacting, text),
});

export const selectIsReacting = ({catalog}: RootState, text: ReactedText) =>
  !!catalog.reacting[text];
