import type {PageMeta} from 'App/api/records/cart';
import type {Item} from 'App/api/records/item';
import type {FilterSelection} from 'App/api/records/itemList';
import type {WishCollection} from 'App/api/records/wish';
import type {Creators, HandlersOf} from 'App/store/actions';

export type CollectionNameTip = {title?: string};

/**
 * The loaded lists by key: "all" for the whole wish list, "query" for what the search found, "cart"
 * for what the cart shows of it, and the id of each opened collection.
 */
type ByList<Value> = Record<string, Value>;

export type WishState = {
  /** An item, or several at once, are being changed. */
  fetching: boolean | null;
  fetchingItemList: boolean | null;
  /** The whole cart is moving here. */
  fetchingMassAddition: boolean | null;
  fetchingWishCollection?: boolean;
  error: boolean | null;
  itemList: ByList<Item[]>;
  meta: ByList<PageMeta> | null;
  /** The text of the search; empty without one. */
  query: string;
  collections: WishCollection[];
  collectionsMeta: PageMeta | null;
  /** The collection on screen; null for the whole list. */
  activeCollection: number | null;
  /** Of the last request for a list. */
  filters?: FilterSelection | null;
  collectionNameTips?: CollectionNameTip[];
  /** Items whose removal the server hasn't answered yet: its pages may still list them. */
  removedIds: number[];
};

export const INITIAL_STATE: WishState = {
  fetching: null,
  fetchingItemList: null,
  fetchingMassAddition: null,
  error: null,
  itemList: {all: []},
  meta: null,
  query: '',
  collections: [],
  collectionsMeta: null,
  activeCollection: null,
  removedIds: [],
};

/** How the slice answers to one subject's actions. */
export type WishHandlers<Actions extends Creators> = HandlersOf<WishState, Actions>;

export const started = (state: WishState): WishState => ({...state, fetching: true});
export const ended = (state: WishState): WishState => ({...state, fetching: false});

export const changeTotal = (meta: PageMeta | null | undefined, change: number): PageMeta => ({
  ...meta,
  totalCount: Math.max(0, (meta?.totalCount ?? 0) + change),
});

export const changeListTotal = (
  state: WishState,
  key: string | number,
  change: number,
): WishState => ({
  ...state,
  meta: {...state.meta, [key]: changeTotal(state.meta?.[key], change)},
});

export const changeCollectionCount = (state: WishState, id: number, change: number): WishState => ({
  ...state,
  collections: state.collections.map(collection =>
    collection.id === id
      ? {...collection, items_count: Math.max(0, (collection.items_count ?? 0) + change)}
      : collection,
  ),
});

export const dropList = ({itemList, meta, ...state}: WishState, key: string): WishState => {
  const {[key]: _items, ...otherLists} = itemList;
  const {[key]: _meta, ...otherMetas} = meta ?? {};
  return {...state, itemList: otherLists, meta: otherMetas};
};
