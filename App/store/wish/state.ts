import type {PageMeta} from 'App/api/records/cart';
import type {Item} from 'App/api/records/item';
import type {WishCollection} from 'App/api/records/wish';
import type {Creators, HandlersOf} from 'App/store/actions';
import type {PagedList} from 'App/store/pagedList';

export type CollectionNameTip = {title?: string};

/** The favourites themselves are in the `catalog` slice, like all lists of items. */
export type WishState = {
  /**
   * Whether the server has an item in the favourites, by item id. Used for items whose status isn't
   * loaded.
   */
  hearts: Record<string, boolean>;
  /** Favourites that the cart shows. */
  itemList: {cart?: Item[]};
  meta: {cart?: PageMeta};
  /**
   * Grows with each change that the loaded lists don't contain, so that they reload. Keyed by the
   * collection's id, or "all" for all favourites.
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

export type WishHandlers<Actions extends Creators> = HandlersOf<WishState, Actions>;

export const bumpRevision = (
  state: WishState,
  collectionId: number | string = 'all',
): WishState => ({
  ...state,
  revisions: {...state.revisions, [collectionId]: (state.revisions[collectionId] ?? 0) + 1},
});
