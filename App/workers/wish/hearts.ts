import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {Item} from 'App/api/records/item';
import {TimeDelay} from 'App/config/TimeDelay';
import {getMaxQty} from 'App/helpers/item/quantities';
import {isClientError} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {itemStatusActions, selectItemStatus} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {selectIsWished, selectPendingWish, UNKNOWN_ENTRY, wishActions} from 'App/store/wish';
import {fetchStatus} from 'App/workers/item/itemStatus';
import {rollBack} from 'App/workers/mutations';
import {call, delay, put, select} from 'typed-redux-saga';

type Heart = ReturnType<typeof wishActions.addOrRemoveItemRequest>;

const {itemStatusRequest, updateWish} = itemStatusActions;

const getRoute = () => getInstance()?.getCurrentRoute();

/**
 * Reports a saved heart to analytics. `balances` contains the quantity that can be bought, or
 * nothing if the stock isn't loaded.
 */
function* trackHeart({isWished, algo, categoryId}: Heart, item: Item) {
  const balance = getMaxQty(yield* select(selectItemStatus, item.id));
  const balances = balance === undefined ? [] : [balance];
  const sid = Number(item.sid);
  if (isWished) {
    const category = categoryId ?? item.category_id ?? item.categoryId;
    IvuAnalytics.addToWishList(sid, category, algo ?? item.algo, getRoute(), balances);
  } else {
    IvuAnalytics.delFromWishList(sid, algo ?? item.algo, getRoute(), balances);
  }
}

/** Loads the item from the catalogue if only its id is known. */
function* findItem(api: Api, item: Item): Generator<unknown, Item | undefined> {
  if (item.sid) {
    return item;
  }
  const response = yield* call(api.getItemsByField, 'id' as const, String(item.id));
  return response.ok ? response.data?.items?.[0] : undefined;
}

/**
 * Saves the heart. Returns the response and `entry`: the id of the item's entry in the favourites,
 * `UNKNOWN_ENTRY` if the server hasn't sent it, 0 if there is no entry, or undefined if the change
 * has failed.
 */
function* save(api: Api, {item: {id}, isWished}: Heart) {
  const response = isWished
    ? yield* call(api.addItemToWishList, id)
    : yield* call(api.removeItemsFromWishList, id);
  if (response.ok) {
    const {id: added = UNKNOWN_ENTRY}: {id?: number} = response.data ?? {};
    return {response, entry: isWished ? added : 0};
  }
  if (isClientError(response)) {
    return {response, entry: undefined};
  }
  // The response may have been lost, so check the item's status.
  const status = yield* fetchStatus(api, id);
  const entry = status?.wish_item ?? 0;
  const isSaved = !!status && !!entry === isWished;
  return {response, entry: isSaved ? entry : undefined};
}

/** Undoes a change that couldn't be saved. Shows a message if the heart visibly changes back. */
function* undo(heart: Heart, response?: ApiResponse) {
  const {id} = heart.item;
  const selectShown = (state: RootState) => selectIsWished(state, id);
  const text = 'Не удалось изменить избранное. Попробуйте еще раз';
  const hasChangedBack = yield* rollBack(heart, selectShown, response, text);
  if (hasChangedBack && heart.isWished) {
    // Hide the snackbar, because it says that the item is a favourite now.
    yield* put(stuffActions.hideSnackbar());
  }
  yield* put(itemStatusRequest({ids: id}));
}

/**
 * Updates the lists of favourites after a heart was saved. `entry` is the id of the item's entry in
 * the favourites.
 */
function* updateLists({item: {id}, wishList}: Heart, entry: number) {
  if (!wishList) {
    yield* put(wishActions.wishListChanged());
    return;
  }
  // Don't reload the list that contains the heart, because removed items stay visible there.
  const {collectionId} = wishList;
  const hasKnownEntry = !!entry && entry !== UNKNOWN_ENTRY;
  if (collectionId && hasKnownEntry) {
    // The user has restored an item in a collection, so add it to that collection again.
    const restored = {itemWishIds: entry, itemIds: [id], collectionId};
    yield* put(wishActions.addItemsToCollectionRequest(restored));
  }
}

/**
 * Adds an item to the favourites or removes it. If that fails, the heart changes back and a message
 * appears.
 */
export function* setWished(api: Api, heart: Heart) {
  const {id} = heart.item;
  if (!(yield* select(selectUser))) {
    return;
  }
  const item = yield* findItem(api, heart.item);
  if (!item) {
    yield* undo(heart);
    return;
  }
  const {response, entry} = yield* save(api, heart);
  if (entry === undefined) {
    yield* undo(heart, response);
    return;
  }
  yield* put(updateWish(id, entry));
  yield* updateLists(heart, entry);
  yield* delay(TimeDelay.delay500);
  // Reload the status, unless the user has pressed the heart again.
  if ((yield* select(selectPendingWish, id)) === heart) {
    yield* put(itemStatusRequest({ids: id}));
  }
  yield* trackHeart(heart, item);
}

/** Reloads the collections, because the number of items in them has changed. */
export function* reloadCollections() {
  yield* put(wishActions.wishCollectionsRequest());
}

/** Changes a heart in a server-driven block, which knows only the item's id. */
export function* addShortWishItem(
  _api: Api,
  {itemId, isWished}: ReturnType<typeof wishActions.addShortWishItemRequest>,
) {
  if (!isWished && !(yield* select(selectIsWished, itemId))) {
    // Store that the item is a favourite, because until now only the block knew it. If the
    // change fails, the heart is then filled again.
    yield* put(updateWish(itemId, UNKNOWN_ENTRY));
  }
  yield* put(wishActions.addOrRemoveItemRequest({item: {id: itemId}, isWished}));
}
