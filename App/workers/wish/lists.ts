import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {appendNew} from 'App/helpers/collections';
import {type Maybe, toList} from 'App/helpers/server/coerce';
import {getFormErrors, isClientError, isOutcomeUnknown} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {selectItemInItemLists} from 'App/store/catalog/itemLists';
import {sortSelector} from 'App/store/catalog/sorts';
import {toWishListKey} from 'App/store/catalog/state';
import {itemStatusActions, selectItemIdsWhere} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName, selectUser, userActions} from 'App/store/user';
import {selectProfileQueryKey} from 'App/store/user/profilePage';
import {wishActions} from 'App/store/wish';
import {refreshAfterAdding} from 'App/workers/cart/cart';
import {showAddFailure, showFailure} from 'App/workers/showFailure';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {range} from 'es-toolkit/math/range';
import {all, call, delay, put, select} from 'typed-redux-saga';

type Request<Name extends keyof typeof wishActions> = ReturnType<(typeof wishActions)[Name]>;
const {sortType} = Constants;
const {itemStatusRequest} = itemStatusActions;

const idsOf = (items: Maybe<{id: number}[]>) => toList(items).map(({id}) => id);

/** Loads the favourites that the cart shows. */
export function* getSmallWishList(api: ReadOnlyApi) {
  const user = yield* select(selectUser);
  if (!user) {
    return;
  }
  const sort = yield* select(sortSelector, sortType.cart);
  const currency = yield* select(selectCurrencyName);
  const response = yield* call(api.getSmallWishItems, sort, currency, Boolean(user.is_mature));
  if (response.ok) {
    const data = response.data ?? {};
    const {cart: listId} = MutableConstants.screens;
    yield* put(catalogActions.itemsDeliveryRequest({itemsId: idsOf(data.items), listId}));
    yield* put(wishActions.smallWishListSuccess(data));
  }
}

/**
 * Shows why a change has failed. If the server may have made the change, also reloads all lists.
 */
function* showChangeFailure(response: ApiResponse, text: string) {
  yield* showFailure(response, text);
  if (!isClientError(response)) {
    yield* put(wishActions.wishListChanged());
    yield* put(wishActions.wishCollectionsRequest());
  }
}

export function* addFromCart(api: Api, {onSuccess}: Request<'addFromCartRequest'>) {
  if (!(yield* select(selectUser))) {
    return;
  }
  const response = yield* call(api.addFromCartToWish);
  if (!response.ok) {
    yield* showChangeFailure(response, 'Не удалось добавить в избранное. Попробуйте ещё раз');
    return;
  }
  const entries = response.data?.wish_items ?? [];
  yield* put(wishActions.addFromCartSuccess());
  IvuAnalytics.allToWishList(entries.length);
  onSuccess?.(idsOf(entries));
  yield* delay(TimeDelay.delay300);
  yield* put(itemStatusRequest({ids: entries.flatMap(({item_id}) => item_id ?? [])}));
}

const selectHasAll = (state: RootState, listId: string, itemIds: number[]) =>
  itemIds.length > 0 && itemIds.every(id => selectItemInItemLists(state, listId, id));

/** Without `collectionId`, removes the items from the list of all favourites. */
function* removeFromLoadedPages(itemIds: number[], collectionId?: number) {
  const listId = toWishListKey(collectionId);
  if (!(yield* select(selectHasAll, listId, itemIds))) {
    // Some of the items are on pages that haven't loaded, so the list must reload to update its
    // count.
    yield* put(wishActions.wishListChanged(collectionId));
  }
  yield* put(catalogActions.removeFromItemList(listId, itemIds));
}

export function* massRemoveFromWish(
  api: Api,
  {itemIds, onSuccess}: Request<'massRemoveFromWishRequest'>,
) {
  const response = yield* call(api.removeItemsFromWishList, itemIds);
  if (!response.ok) {
    yield* showChangeFailure(response, 'Не удалось удалить из избранного. Попробуйте ещё раз');
    yield* put(itemStatusRequest({ids: itemIds}));
    return;
  }
  yield* call(removeFromLoadedPages, itemIds);
  onSuccess?.();
  yield* put(wishActions.wishCollectionsRequest());
  yield* put(userActions.profileDataRequest(yield* select(selectProfileQueryKey)));
  yield* put(itemStatusRequest({ids: itemIds}));
}

const selectLastLoadedPage = ({wish}: RootState) => wish.collections.meta?.currentPage ?? 1;

/** Loads a later page of the collections. For page 1, reloads all pages that are already loaded. */
export function* getWishCollections(api: Api, {page}: Request<'wishCollectionsRequest'>) {
  const pages = page > 1 ? [page] : range(1, (yield* select(selectLastLoadedPage)) + 1);
  const responses = yield* all(pages.map(number => call(api.getWishCollections, number)));
  if (!responses.every(response => response.ok)) {
    yield* put(wishActions.wishCollectionsFailure());
    return;
  }
  // If the last page no longer exists, the server may return an earlier one instead. `appendNew`
  // removes the duplicates.
  const items = appendNew(responses.flatMap(({data}) => toList(data?.items)));
  const _meta = responses.at(-1)?.data?._meta;
  yield* put(wishActions.wishCollectionsSuccess({items, _meta}));
}

/** After a lost response, looks for the new collection on the server and returns its id. */
function* findCreated(api: Api, name: string) {
  const oldIds = yield* select(({wish}: RootState) => idsOf(wish.collections.items));
  const {ok, data} = yield* call(api.getWishCollections, 1);
  const items = ok ? toList(data?.items) : [];
  return items.find(collection => collection.name === name && !oldIds.includes(collection.id))?.id;
}

/** Creates a collection. With `collectionId`, renames that one instead. */
export function* createWishCollection(
  api: Api,
  {name, collectionId, onSuccess, onFailure}: Request<'createWishCollectionRequest'>,
) {
  const response = collectionId
    ? yield* call(api.updateWishCollection, collectionId, name)
    : yield* call(api.addWishCollection, name);
  const isPerhapsCreated = !collectionId && isOutcomeUnknown(response);
  const createdId = isPerhapsCreated ? yield* findCreated(api, name) : undefined;
  if (!response.ok && !createdId) {
    onFailure?.(getFormErrors(response));
    return;
  }
  yield* put(wishActions.wishCollectionsRequest());
  onSuccess?.(response.ok ? response.data?.id : createdId);
  IvuAnalytics.colWishlist('create_new_col', getInstance()?.getCurrentRoute());
}

/** Deletes a collection. With `isDeleteFromWishItem`, its items are no longer favourites either. */
export function* removeWishCollection(
  api: Api,
  {id, isDeleteFromWishItem, onSuccess}: Request<'removeWishCollectionRequest'>,
) {
  const response = yield* call(api.removeWishCollection, id, isDeleteFromWishItem);
  if (!response.ok) {
    yield* showChangeFailure(response, 'Не удалось удалить список. Попробуйте ещё раз');
    return;
  }
  onSuccess?.();
  yield* put(wishActions.wishCollectionsRequest());
  if (isDeleteFromWishItem) {
    yield* put(wishActions.wishListChanged());
    // Some items are no longer favourites, so reload their statuses.
    const ids = yield* select(selectItemIdsWhere, ({wish_item}) => !!wish_item);
    yield* put(itemStatusRequest({ids}));
  }
}

export function* addItemsToCartFromCollection(
  api: Api,
  {id, onSuccess}: Request<'addItemsToCartFromCollectionRequest'>,
) {
  const response = yield* call(api.addItemsToCartFromCollection, id);
  if (!isClientError(response)) {
    // Reload the cart even if the response was lost, because the items may be in the cart now.
    yield* call(refreshAfterAdding);
  }
  if (response.ok) {
    onSuccess?.();
  } else {
    yield* showAddFailure(response);
  }
}

/** Adds items to a collection, or moves them there from another one. */
export function* addItemsToCollection(api: Api, request: Request<'addItemsToCollectionRequest'>) {
  const {itemWishIds, collectionId, oldCollectionId, itemIds = []} = request;
  const ids = [itemWishIds].flat();
  const response = yield* call(
    api.addItemsToCollection,
    ids.join(','),
    collectionId,
    oldCollectionId,
  );
  if (!response.ok) {
    yield* showChangeFailure(response, 'Не удалось добавить в список. Попробуйте еще раз');
    return;
  }
  if (oldCollectionId) {
    yield* call(removeFromLoadedPages, itemIds, oldCollectionId);
  }
  // Reload the collection, unless it already shows these items. In that case, the user has only
  // restored them.
  if (!(yield* select(selectHasAll, toWishListKey(collectionId), itemIds))) {
    yield* put(wishActions.wishListChanged(collectionId));
  }
  const addedIds = response.data?.wish_item_id;
  request.onSuccess?.(Array.isArray(addedIds) ? addedIds.length : ids.length);
  yield* put(wishActions.wishCollectionsRequest());
}

export function* removeItemsFromCollection(
  api: Api,
  {wishCollectionId, entries, onSuccess}: Request<'removeItemsFromCollectionRequest'>,
) {
  const ids = entries.map(({wishItemId}) => wishItemId).join(',');
  const response = yield* call(api.removeItemsFromCollection, wishCollectionId, ids);
  if (!response.ok) {
    yield* showChangeFailure(response, 'Не удалось удалить из списка. Попробуйте ещё раз');
    return;
  }
  const itemIds = entries.map(({itemId}) => itemId);
  yield* call(removeFromLoadedPages, itemIds, wishCollectionId);
  onSuccess?.();
  yield* put(wishActions.wishCollectionsRequest());
}

/** Shows no error, because the user can enter a name without suggestions. */
export function* getCollectionNameTips(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getCollectionNameTips);
  if (ok) {
    yield* put(wishActions.getCollectionNameTipsSuccess(toList(data)));
  }
}
