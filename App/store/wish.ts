import type {Item} from 'App/api/records/item';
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

export {INITIAL_STATE, type WishState};

/**
 * `wishItemId` is the id of the wish list's entry; `itemId` is the item's own. `isWished`: whether the pressed
 * heart is to be filled.
 */
const itemActions = createActions({
  smallWishListRequest: () => undefined,
  smallWishListSuccess: (data: PageResponse<Item>) => ({data}),
  wishEmpty: () => undefined,

  addOrRemoveItemRequest: (fields: {
    item: Item;
    isWished: boolean;
    /**
     * The wish list on whose screen the heart stands. An item that was taken out stays in sight there: if it is added
     * again, it returns to the same collection.
     */
    wishList?: {collectionId?: number};
    algo?: string;
    categoryId?: number;
  }) => fields,
  /** The server has other items in the whole list now, or in one of the collections. */
  wishListChanged: (collectionId?: number) => ({collectionId}),
  /** Where only the id of the item is known. */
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

/** Stands for the id of an item's entry in the wish list while only its filled heart is known. */
export const UNKNOWN_ENTRY = 1;

/** The press on an item's heart that the server is still to answer. */
export const selectPendingWish = (state: RootState, itemId: number) =>
  selectPendingMutation(state, wishActions.addOrRemoveItemRequest, ({item}) => item.id === itemId);

/** In the wish list, or in what the cart shows of it. */
const isListed = (state: RootState, itemId: number) =>
  [itemListSelector(state, WISH_LIST), state.wish.itemList.cart].some(items =>
    items?.some(({id}) => id === itemId),
  );

/**
 * Whether an item's heart is filled: by the last press, or else by what the server has said last.
 * `otherwise`: what the list or the block that is drawn says, which counts where nothing else is known.
 */
export const selectIsWished = (state: RootState, itemId: number, otherwise = false): boolean => {
  const pressed = selectPendingWish(state, itemId);
  if (pressed) {
    return pressed.isWished;
  }
  const status = selectItemStatus(state, itemId);
  return status === Constants.object
    ? (state.wish.hearts[itemId] ?? (otherwise || isListed(state, itemId)))
    : !!status.wish_item;
};

/** The id of an item's entry in the wish list, or 0; undefined until the server has named it. */
export const selectWishEntry = (state: RootState, itemId: number): number | undefined => {
  const status = selectItemStatus(state, itemId);
  const {wish_item} = status;
  return status === Constants.object ||
    wish_item === UNKNOWN_ENTRY ||
    selectPendingWish(state, itemId)
    ? undefined
    : (wish_item ?? 0);
};

/** Changes with what the server has in the wish list, or in one of its collections. */
export const selectWishRevision = ({wish: {revisions}}: RootState, collectionId = 0) =>
  (revisions.all ?? 0) + (revisions[collectionId] ?? 0);
