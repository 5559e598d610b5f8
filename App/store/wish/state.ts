import type {PageMeta} from 'App/api/records/cart';
import type {Item} from 'App/api/records/item';
import type {WishCollection} from 'App/api/records/wish';
import type {Creators, HandlersOf} from 'App/store/actions';
import type {PagedList} from 'App/store/pagedList';

export type CollectionNameTip = {title?: string};

/** The wish list itself is a list of items like any other: the catalogue's slice holds it. */
export type WishState = {
  /** By item whose heart was pressed: whether the server has it in the wish list. Counts where no status is loaded. */
  hearts: Record<string, boolean>;
  /** The part of the wish list that the cart shows. */
  itemList: {cart?: Item[]};
  meta: {cart?: PageMeta};
  /**
   * Counts the changes that weren't made in the lists on screen, which have to load again then: for each of the
   * user's own lists, and under "all" for the whole wish list.
   */
  revisions: Record<string, number>;

  collections: PagedList<WishCollection>;
  collectionNameTips?: CollectionNameTip[];
};

export const INITIAL_STATE: WishState = {
  hearts: {},
  itemList: {},
  meta: {},
  revisions: {},

  collections: {},
};

/** How the slice answers to one subject's actions. */
export type WishHandlers<Actions extends Creators> = HandlersOf<WishState, Actions>;

export const bumpRevision = (
  state: WishState,
  collectionId: number | string = 'all',
): WishState => ({
  ...state,
  revisions: {...state.revisions, [collectionId]: (state.revisions[collectionId] ?? 0) + 1},
});
