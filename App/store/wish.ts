import type {Item, ItemStatus} from 'App/api/records/item';
import type {PageResponse} from 'App/api/records/list';
import {Constants} from 'App/config/Constants';
import {type ActionsOf, createActions, createReducer} from './actions';
import {itemListSelector} from './catalog/itemLists';
import {WISH_LIST} from './catalog/state';
import type {FormCallbacks} from './formCallbacks';
import {type itemStatusActions, selectItemStatus} from './itemStatus';
import {selectPendingMutation} from './mutations';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';
import {collectionActions, collectionHandlers} from './wish/collections';
import {bumpRevision, INITIAL_STATE, type WishState} from './wish/state';

export {INITIAL_STATE};

/**
 * `itemId` is the id of the item, and `wishItemIds` are the ids of entries in the favourites.
 * `isWished` is the desired state of the heart.
 */
const itemActions = createActions({
  smallWishListRequest: () => undefined,
  smallWishListSuccess: (data: PageResponse<Item>) => ({data}),
  wishEmpty: () => undefined,

  addOrRemoveItemRequest: (fields: {
    item: Item;
    isWished: boolean;
    /**
     * Set if the favourites must not reload after the change, for example because a removed item
     * stays visible there. If the user adds that item again, it returns to the collection
     * `collectionId`.
     */
    wishList?: {collectionId?: number};
    algo?: string;
    categoryId?: number;
  }) => fields,
  /**
   * The items in the favourites have changed on the server. With `collectionId`, only those in that
   * collection.
   */
  wishListChanged: (collectionId?: number) => ({collectionId}),
  /** Like `addOrRemoveItemRequest`, for places that know only the item's id. */
  addShortWishItemRequest: (fields: {itemId: number; isWished: boolean}) => fields,
  massRemoveFromWishRequest: (fields: {itemIds: number[]} & FormCallbacks<void>) => fields,
  addFromCartRequest: (onSuccess?: (wishItemIds: number[]) => void) => ({onSuccess}),
  addFromCartSuccess: () => undefined,
});

export const wishActions = {...itemActions, ...collectionActions};

export const reducer = createReducer<
  WishState,
  | ActionsOf<typeof wishActions>
  | ReturnType<typeof itemStatusActions.updateWish>
  | ReturnType<typeof itemStatusActions.itemStatusSuccess>
  | SignOut
>(INITIAL_STATE, {
  UPDATE_WISH: (state, {itemId, wish_item}) => ({
    ...state,
    hearts: {...state.hearts, [itemId]: !!wish_item},
  }),
  ITEM_STATUS_SUCCESS: (state, {data: {items = Constants.array}}) => {
    const renewed = items.filter(({id = 0}) => id in state.hearts);
    return renewed.length
      ? {
          ...state,
          hearts: {
            ...state.hearts,
            ...Object.fromEntries(renewed.map(({id, wish_item}) => [id, !!wish_item])),
          },
        }
      : state;
  },
  ...resetOnSignOut(INITIAL_STATE),
  WISH_EMPTY: () => INITIAL_STATE,
  SMALL_WISH_LIST_SUCCESS: (state, {data: {items = Constants.array, meta = {}}}) => ({
    ...state,
    itemList: {cart: items},
    meta: {cart: meta},
  }),
  WISH_LIST_CHANGED: (state, {collectionId}) => bumpRevision(state, collectionId),
  ADD_FROM_CART_SUCCESS: state => bumpRevision(state),

  ...collectionHandlers,
});

/** Value of `wish_item` for an item in the favourites whose entry id isn't known yet. */
export const UNKNOWN_ENTRY = 1;

/** `selectItemStatus` returns this object if the status of an item isn't loaded. */
const NO_STATUS: ItemStatus = Constants.object;

export const selectPendingWish = (state: RootState, itemId: number) =>
  selectPendingMutation(state, wishActions.addOrRemoveItemRequest, ({item}) => item.id === itemId);

/** Whether the loaded favourites contain the item, including those that the cart shows. */
const isListed = (state: RootState, itemId: number) =>
  [itemListSelector(state, WISH_LIST), state.wish.itemList.cart].some(items =>
    items?.some(({id}) => id === itemId),
  );

/**
 * Whether an item's heart is filled. A pending change overrides the server's data. `fallback`
 * applies if nothing else is known: it is the value in the list or block that contains the heart.
 */
export const selectIsWished = (state: RootState, itemId: number, fallback = false): boolean => {
  const pending = selectPendingWish(state, itemId);
  if (pending) {
    return pending.isWished;
  }
  const status = selectItemStatus(state, itemId);
  if (status !== NO_STATUS) {
    return !!status.wish_item;
  }
  return state.wish.hearts[itemId] ?? (fallback || isListed(state, itemId));
};

/**
 * Id of an item's entry in the favourites. 0 if there is no entry, undefined if the id isn't known
 * yet.
 */
export const selectWishEntry = (state: RootState, itemId: number): number | undefined => {
  const status = selectItemStatus(state, itemId);
  const {wish_item} = status;
  return status === NO_STATUS || wish_item === UNKNOWN_ENTRY || selectPendingWish(state, itemId)
    ? undefined
    : (wish_item ?? 0);
};

/**
 * Grows when the loaded favourites, or a loaded collection, no longer match the server, so that
 * they reload.
 */
export const selectWishRevision = ({wish: {revisions}}: RootState, collectionId = 0) =>
  (revisions.all ?? 0) + (revisions[collectionId] ?? 0);
