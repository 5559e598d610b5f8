import type {PageMeta} from 'App/api/records/cart';
import type {Item} from 'App/api/records/item';
import type {FilterSelection} from 'App/api/records/itemList';
import type {ListAnswer, PageAnswer} from 'App/api/records/list';
import type {WishCollection} from 'App/api/records/wish';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutIds} from 'App/helpers/collections';
import {type ActionsOf, createActions, createReducer} from './actions';
import {selectSelectedFiltersByKey} from './catalog/filters';
import {WISH_LIST} from './catalog/state';
import {selectItemStatus} from './itemStatus';
import type {RootState} from './rootReducer';
import type {SignOut} from './signOut';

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

/** `wishItemId` and `itemWishIds` are ids of the wish list's entries; `itemId` is mostly the item's own. */
export const wishActions = createActions({
  wishListRequest: (
    fields: {
      page?: number;
      sort?: string;
      filters?: FilterSelection | null;
      query?: string;
      collectionId?: number | null;
      shouldEmptyList?: boolean;
    } = {},
  ) => fields,
  wishListSuccess: (fields: {
    data: PageAnswer<Item>;
    collectionId?: number | null;
    query?: string;
  }) => fields,
  wishListFailure: (withError?: boolean) => ({withError}),
  smallWishListRequest: (withoutCompare?: boolean) => ({withoutCompare}),
  smallWishListSuccess: (data: PageAnswer<Item>) => ({data}),
  setWishQuery: (data: string) => ({data}),
  wishEmpty: () => undefined,

  addOrRemoveItemRequest: (fields: {
    item: Item;
    onSuccess?: (wishItemId?: number) => void;
    /** The heart stands on the wish list's own screen. */
    isScreen?: boolean;
    /** There the item leaves the list at once; otherwise it stays, to be put back. */
    deleteItem?: boolean;
    algo?: string;
    categoryId?: number;
    wishItemId?: number;
  }) => fields,
  addOrRemoveItemSuccess: (isAdded: boolean, itemId: number) => ({isAdded, itemId}),
  addOrRemoveItemFailure: (itemId?: number) => ({itemId}),
  addOrRemoveItemRequestCollections: (isScreen?: boolean) => ({isScreen}),
  addShortWishItemRequest: (fields: {
    itemId: number;
    onSuccess?: (wishItemId?: number) => void;
    wishItemId?: number;
  }) => fields,
  /** The loaded lists follow a heart before the server's answer. */
  updateWishItemList: (fields: {
    item: Item;
    isAdded: boolean;
    deleteItem?: boolean;
    isScreen?: boolean;
  }) => fields,
  massRemoveFromWishRequest: (fields: {
    items: Pick<Item, 'id'>[];
    withoutRequest?: boolean;
    onSuccess?: () => void;
    requestCollections?: boolean;
  }) => fields,
  massRemoveFromWishSuccess: () => undefined,
  massRemoveFromWishFailure: () => undefined,
  addFromCartRequest: (onSuccess?: (wishItemIds: number[]) => void) => ({onSuccess}),
  addFromCartSuccess: () => undefined,
  addFromCartFailure: () => undefined,

  wishCollectionsRequest: (page?: number) => ({page}),
  wishCollectionsSuccess: (data: ListAnswer<WishCollection>) => ({data}),
  wishCollectionsFailure: () => undefined,
  setActiveCollection: (activeCollection: number | null) => ({activeCollection}),
  /** With a collection's id that collection gets the name. */
  createWishCollectionRequest: (fields: {
    name: string;
    collectionId?: number;
    onSuccess?: (collectionId?: number) => void;
  }) => fields,
  createWishCollectionSuccess: () => undefined,
  createWishCollectionFailure: () => undefined,
  getCollectionNameTipsRequest: () => undefined,
  getCollectionNameTipsSuccess: (data: CollectionNameTip[]) => ({data}),
  getCollectionNameTipsFailure: () => undefined,
  removeWishCollectionRequest: (id: number, isDeleteFromWishItem?: boolean) => ({
    id,
    isDeleteFromWishItem,
  }),
  removeWishCollectionSuccess: (id: number) => ({id}),
  removeWishCollectionFailure: () => undefined,
  addItemsToCartFromCollectionRequest: (id: number, onSuccess?: () => void) => ({id, onSuccess}),
  addItemsToCartFromCollectionSuccess: () => undefined,
  addItemsToCartFromCollectionFailure: () => undefined,
  /** Moves the items when the collection that they leave is named. */
  addItemsToCollectionRequest: (fields: {
    itemWishIds: number | number[];
    collectionId: number;
    onSuccess?: (collectionId: number, count: number) => void;
    oldCollectionId?: number;
    itemIds?: number[];
  }) => fields,
  addItemsToCollectionSuccess: (fields: {
    collectionId: number;
    oldCollectionId?: number;
    itemIds?: number[];
    sizeWishItems: number;
    itemId?: number;
  }) => fields,
  /** Here `itemId` is the id of the wish list's entry. */
  removeItemFromCollectionRequest: (fields: {
    wishCollectionId: number;
    itemId: number;
    deleteItem?: boolean;
  }) => fields,
  removeItemFromCollectionSuccess: (fields: {
    wishCollectionId: number;
    itemId?: number;
    deleteItem?: boolean;
  }) => fields,
  /** The ids are those of entries too, joined by ",". */
  removeItemsFromCollectionRequest: (wishCollectionId: number, itemIds: string) => ({
    wishCollectionId,
    itemIds,
  }),
  removeItemsFromCollectionSuccess: () => undefined,
  removeItemsFromCollectionFailure: () => undefined,
});

const started = (state: WishState): WishState => ({...state, fetching: true});
const ended = (state: WishState): WishState => ({...state, fetching: false});
const endToggle = (state: WishState, itemId?: number): WishState => ({
  ...ended(state),
  removedIds: state.removedIds.filter(id => id !== itemId),
});
const startedCollection = (state: WishState): WishState => ({
  ...state,
  fetchingWishCollection: true,
});
const endedCollection = (state: WishState): WishState => ({
  ...state,
  fetchingWishCollection: false,
});

const getKey = (collectionId: number | null | undefined, query: string) =>
  collectionId ? String(collectionId) : query ? 'query' : 'all';

/** The list on the wish list's screen. */
const getShownKey = ({activeCollection, query}: WishState) => getKey(activeCollection, query);

const changeTotal = (meta: PageMeta | null | undefined, change: number): PageMeta => ({
  ...meta,
  totalCount: Math.max(0, (meta?.totalCount ?? 0) + change),
});

const changeListTotal = (state: WishState, key: string | number, change: number): WishState => ({
  ...state,
  meta: {...state.meta, [key]: changeTotal(state.meta?.[key], change)},
});

const changeCollectionCount = (state: WishState, id: number, change: number): WishState => ({
  ...state,
  collections: state.collections.map(collection =>
    collection.id === id
      ? {...collection, items_count: Math.max(0, (collection.items_count ?? 0) + change)}
      : collection,
  ),
});

const dropList = ({itemList, meta, ...state}: WishState, key: string): WishState => {
  const {[key]: _items, ...otherLists} = itemList;
  const {[key]: _meta, ...otherMetas} = meta ?? {};
  return {...state, itemList: otherLists, meta: otherMetas};
};

/** The whole list's paging after an item has come or gone. */
const changeWholeTotal = (state: WishState, change: number): WishState => {
  if (!state.meta?.all) {
    return state;
  }
  const all = changeTotal(state.meta.all, change);
  const pageCount = Math.ceil((all.totalCount ?? 0) / (all.perPage || Constants.perPage));
  return {...state, meta: {...state.meta, all: {...all, pageCount}}};
};

export const reducer = createReducer<WishState, ActionsOf<typeof wishActions> | SignOut>(
  INITIAL_STATE,
  {
    LOGOUT_SUCCESS: () => INITIAL_STATE,
    LOGOUT_FAILURE: () => INITIAL_STATE,
    WISH_EMPTY: () => INITIAL_STATE,

    WISH_LIST_REQUEST: (state, {filters, query = '', collectionId, shouldEmptyList}) => ({
      ...state,
      fetchingItemList: true,
      error: null,
      filters,
      itemList: shouldEmptyList
        ? {...state.itemList, [getKey(collectionId, query)]: Constants.array}
        : state.itemList,
    }),
    WISH_LIST_SUCCESS: (state, {data, collectionId, query = ''}) => {
      const key = getKey(collectionId, query);
      const {badges: _badges, ...meta}: PageMeta & {badges?: unknown} = data.meta ?? {};
      const knownTotal = state.meta?.[key]?.totalCount;
      const isOutdated =
        state.removedIds.length > 0 && !!knownTotal && knownTotal !== meta.totalCount;
      const items = isOutdated ? withoutIds(data.items, ...state.removedIds) : (data.items ?? []);
      const isNextPage = (meta.currentPage ?? 0) > 1;
      return {
        ...state,
        fetchingItemList: false,
        error: null,
        removedIds: Constants.array,
        meta: {...state.meta, [key]: isOutdated ? {...meta, totalCount: knownTotal} : meta},
        itemList: {
          ...state.itemList,
          [key]: isNextPage ? appendNew(state.itemList[key], items) : items,
        },
      };
    },
    WISH_LIST_FAILURE: (state, {withError = false}) => ({
      ...state,
      fetchingItemList: false,
      error: withError,
    }),
    SMALL_WISH_LIST_SUCCESS: (state, {data: {items = Constants.array, meta = {}}}) => ({
      ...state,
      itemList: {...state.itemList, cart: items},
      meta: {...state.meta, cart: meta},
    }),
    SET_WISH_QUERY: (state, {data}) => ({
      ...(!data && state.meta?.query ? dropList(state, 'query') : state),
      query: data,
    }),

    ADD_OR_REMOVE_ITEM_REQUEST: started,
    ADD_OR_REMOVE_ITEM_SUCCESS: (state, {itemId}) => ({...endToggle(state, itemId), error: null}),
    ADD_OR_REMOVE_ITEM_FAILURE: (state, {itemId}) => endToggle(state, itemId),
    UPDATE_WISH_ITEM_LIST: (state, {item, isAdded, deleteItem, isScreen}) => {
      const {activeCollection, itemList, removedIds} = state;
      const {all = Constants.array} = itemList;
      const others = removedIds.filter(id => id !== item.id);
      if (isAdded) {
        const isListed = isScreen || all.some(({id}) => id === item.id);
        return {
          ...changeWholeTotal(state, 1),
          removedIds: others,
          itemList: isListed ? itemList : {...itemList, all: [item, ...all]},
        };
      }
      const key = getShownKey(state);
      const shown = itemList[key] ?? Constants.array;
      const next = changeWholeTotal(state, -1);
      if (activeCollection) {
        // The collection on screen keeps the item, to be put back.
        const changed = {...next, itemList: {...itemList, all: withoutIds(all, item.id)}};
        return shown.some(({id}) => id === item.id)
          ? changeCollectionCount(changeListTotal(changed, key, -1), activeCollection, -1)
          : changed;
      }
      const staysListed = isScreen && !deleteItem;
      return {
        ...(next.meta?.query && key === 'query' ? changeListTotal(next, key, -1) : next),
        removedIds: [...others, item.id],
        itemList: staysListed
          ? itemList
          : {...itemList, [key]: withoutIds(shown, item.id), all: withoutIds(all, item.id)},
      };
    },
    MASS_REMOVE_FROM_WISH_REQUEST: started,
    MASS_REMOVE_FROM_WISH_SUCCESS: state => ({...ended(state), removedIds: Constants.array}),
    MASS_REMOVE_FROM_WISH_FAILURE: ended,
    ADD_FROM_CART_REQUEST: state => ({...state, fetchingMassAddition: true}),
    ADD_FROM_CART_SUCCESS: state => ({...state, fetchingMassAddition: false, error: null}),
    ADD_FROM_CART_FAILURE: state => ({...state, fetchingMassAddition: false, error: true}),

    WISH_COLLECTIONS_REQUEST: startedCollection,
    WISH_COLLECTIONS_SUCCESS: (state, {data: {items = Constants.array, _meta = {}}}) => ({
      ...state,
      fetchingWishCollection: false,
      collectionsMeta: _meta,
      collections: (_meta.currentPage ?? 0) > 1 ? appendNew(state.collections, items) : items,
    }),
    WISH_COLLECTIONS_FAILURE: endedCollection,
    SET_ACTIVE_COLLECTION: (state, {activeCollection}) => {
      const key = String(state.activeCollection);
      return {
        ...(!activeCollection && state.meta?.[key] ? dropList(state, key) : state),
        activeCollection,
      };
    },
    CREATE_WISH_COLLECTION_REQUEST: startedCollection,
    CREATE_WISH_COLLECTION_SUCCESS: state => ({
      ...endedCollection(state),
      collectionsMeta: changeTotal(state.collectionsMeta, 1),
    }),
    CREATE_WISH_COLLECTION_FAILURE: endedCollection,
    GET_COLLECTION_NAME_TIPS_REQUEST: started,
    GET_COLLECTION_NAME_TIPS_SUCCESS: (state, {data}) => ({
      ...state,
      fetching: false,
      collectionNameTips: data,
    }),
    GET_COLLECTION_NAME_TIPS_FAILURE: ended,
    REMOVE_WISH_COLLECTION_REQUEST: startedCollection,
    REMOVE_WISH_COLLECTION_SUCCESS: (state, {id}) => ({
      ...endedCollection(state),
      collections: state.collections.filter(collection => collection.id !== id),
      collectionsMeta: changeTotal(state.collectionsMeta, -1),
    }),
    REMOVE_WISH_COLLECTION_FAILURE: endedCollection,
    ADD_ITEMS_TO_CART_FROM_COLLECTION_REQUEST: started,
    ADD_ITEMS_TO_CART_FROM_COLLECTION_SUCCESS: ended,
    ADD_ITEMS_TO_CART_FROM_COLLECTION_FAILURE: ended,

    ADD_ITEMS_TO_COLLECTION_REQUEST: (state, {itemWishIds, collectionId}) =>
      collectionId === state.activeCollection && !Array.isArray(itemWishIds)
        ? changeCollectionCount(state, collectionId, 1)
        : state,
    ADD_ITEMS_TO_COLLECTION_SUCCESS: (
      state,
      {collectionId, oldCollectionId, itemIds = Constants.array, sizeWishItems, itemId},
    ) => {
      const {activeCollection, itemList} = state;
      if (!activeCollection) {
        return state;
      }
      const items = itemList[activeCollection] ?? Constants.array;
      if (activeCollection === oldCollectionId) {
        return {
          ...changeListTotal(state, activeCollection, -itemIds.length),
          itemList: {...itemList, [activeCollection]: withoutIds(items, ...itemIds)},
        };
      }
      const added =
        collectionId === activeCollection && itemList.all?.find(({id}) => id === itemId);
      return {
        ...changeListTotal(state, collectionId, sizeWishItems),
        itemList: added
          ? {...itemList, [activeCollection]: [added, ...withoutIds(items, added.id)]}
          : itemList,
      };
    },
    REMOVE_ITEM_FROM_COLLECTION_SUCCESS: (state, {wishCollectionId, itemId, deleteItem}) => {
      const {activeCollection, itemList} = state;
      const counted = changeCollectionCount(state, wishCollectionId, -1);
      return {
        ...(state.meta?.[wishCollectionId]
          ? changeListTotal(counted, wishCollectionId, -1)
          : counted),
        itemList:
          activeCollection && deleteItem && itemId
            ? {...itemList, [activeCollection]: withoutIds(itemList[activeCollection], itemId)}
            : itemList,
      };
    },
    REMOVE_ITEMS_FROM_COLLECTION_REQUEST: started,
    REMOVE_ITEMS_FROM_COLLECTION_SUCCESS: ended,
    REMOVE_ITEMS_FROM_COLLECTION_FAILURE: ended,
  },
);

/** Whether an item's heart is filled. Without its status the loaded list tells. */
export const selectIsWished = (state: RootState, itemId: number): boolean => {
  const status = selectItemStatus(state, itemId);
  if (status !== Constants.object) {
    return !!status.wish_item;
  }
  const {itemList, removedIds} = state.wish;
  return !removedIds.includes(itemId) && !!itemList.all?.some(({id}) => id === itemId);
};

export const selectCurrentPage = ({wish}: RootState) =>
  wish.meta?.[getShownKey(wish)]?.currentPage ?? 1;
export const selectItemListSize = ({wish}: RootState) =>
  wish.itemList[getShownKey(wish)]?.length ?? 0;
export const selectActiveCollectionId = ({wish}: RootState) => wish.activeCollection;
export const selectWishQuery = ({wish}: RootState) => wish.query;
/** The choice that is being made in the wish list's filters. */
export const selectSelectedFilters = (state: RootState) =>
  selectSelectedFiltersByKey(state, WISH_LIST);
