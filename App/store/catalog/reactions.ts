import {withoutKeys} from 'App/helpers/collections';
import type {RootState} from 'App/store/rootReducer';
import type {CatalogState} from './state';

/** A text that buyers can like. */
type ReactedText = `review-${number}` | `answer-${number}`;

/** A reaction is on its way: until it is answered, the text takes no other. */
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
