import type {PageMeta} from 'App/api/records/cart';
import type {Item} from 'App/api/records/item';
import type {FilterSelection} from 'App/api/records/itemList';
import type {PageAnswer} from 'App/api/records/list';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutIds} from 'App/helpers/collections';
import {type ActionsOf, createActions, createReducer} from './actions';
import {selectSelectedFiltersByKey} from './catalog/filters';
import {WISH_LIST} from './catalog/state';
import {selectItemStatus} from './itemStatus';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';
import {collectionActions, collectionHandlers} from './wish/collections';
import {
  changeCollectionCount,
  changeListTotal,
  changeTotal,
  dropList,
  ended,
  INITIAL_STATE,
  started,
  type WishState,
} from './wish/state';

export {INITIAL_STATE, type WishState};

/** `wishItemId` is the id of the wish list's entry; `itemId` is the item's own. */
const itemActions = createActions({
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
});

export const wishActions = {...itemActions, ...collectionActions};

const endToggle = (state: WishState, itemId?: number): WishState => ({
  ...ended(state),
  removedIds: state.removedIds.filter(id => id !== itemId),
});

const getKey = (collectionId: number | null | undefined, query: string) =>
  collectionId ? String(collectionId) : query ? 'query' : 'all';

/** The list on the wish list's screen. */
const getShownKey = ({activeCollection, query}: WishState) => getKey(activeCollection, query);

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
    ...forgetUser(INITIAL_STATE),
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

    ...collectionHandlers,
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
