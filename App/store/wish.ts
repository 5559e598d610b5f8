import type {Item} from 'App/api/records/item';
import type {PageAnswer} from 'App/api/records/list';
import {Constants} from 'App/config/Constants';
import {type ActionsOf, createActions, createReducer} from './actions';
import {itemListSelector} from './catalog/itemLists';
import {WISH_LIST} from './catalog/state';
import type {FormReply} from './formReply';
import {type itemStatusActions, selectItemStatus} from './itemStatus';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';
import {collectionActions, collectionHandlers} from './wish/collections';
import {changeList, INITIAL_STATE, type WishState} from './wish/state';

export {INITIAL_STATE, type WishState};

/** `wishItemId` is the id of the wish list's entry; `itemId` is the item's own. */
const itemActions = createActions({
  smallWishListRequest: () => undefined,
  smallWishListSuccess: (data: PageAnswer<Item>) => ({data}),
  wishEmpty: () => undefined,

  addOrRemoveItemRequest: (fields: {
    item: Item;
    onSuccess?: (wishItemId?: number) => void;
    /**
     * The wish list on whose screen the heart stands: it keeps the item in sight, which returns to the
     * same collection.
     */
    wishList?: {collectionId?: number};
    algo?: string;
    categoryId?: number;
    wishItemId?: number;
  }) => fields,
  /** The server has other items in the whole list now, or in one of the collections. */
  wishListChanged: (collectionId?: number) => ({collectionId}),
  addShortWishItemRequest: (fields: {
    itemId: number;
    onSuccess?: (wishItemId?: number) => void;
    wishItemId?: number;
  }) => fields,
  massRemoveFromWishRequest: (fields: {itemIds: number[]} & FormReply<void>) => fields,
  addFromCartRequest: (onSuccess?: (wishItemIds: number[]) => void) => ({onSuccess}),
  addFromCartSuccess: () => undefined,
  addFromCartFailure: () => undefined,
});

export const wishActions = {...itemActions, ...collectionActions};

export const reducer = createReducer<
  WishState,
  ActionsOf<typeof wishActions> | ReturnType<typeof itemStatusActions.updateWish> | SignOut
>(INITIAL_STATE, {
  UPDATE_WISH: (state, {itemId, wish_item}) => ({
    ...state,
    hearts: {...state.hearts, [itemId]: !!wish_item},
  }),
  ...forgetUser(INITIAL_STATE),
  WISH_EMPTY: () => INITIAL_STATE,
  SMALL_WISH_LIST_SUCCESS: (state, {data: {items = Constants.array, meta = {}}}) => ({
    ...state,
    itemList: {cart: items},
    meta: {cart: meta},
  }),
  WISH_LIST_CHANGED: (state, {collectionId}) => changeList(state, collectionId),
  ADD_FROM_CART_REQUEST: state => ({...state, fetchingMassAddition: true}),
  ADD_FROM_CART_SUCCESS: state => ({...changeList(state), fetchingMassAddition: false}),
  ADD_FROM_CART_FAILURE: state => ({...state, fetchingMassAddition: false}),

  ...collectionHandlers,
});

/** Whether an item's heart is filled. Without its status the last press tells, or the loaded list. */
export const selectIsWished = (state: RootState, itemId: number): boolean => {
  const status = selectItemStatus(state, itemId);
  return status === Constants.object
    ? (state.wish.hearts[itemId] ??
        !!itemListSelector(state, WISH_LIST)?.some(({id}) => id === itemId))
    : !!status.wish_item;
};

/** Changes with what the server has in the wish list, or in one of its collections. */
export const selectWishRevision = ({wish: {revisions}}: RootState, collectionId = 0) =>
  (revisions.all ?? 0) + (revisions[collectionId] ?? 0);
