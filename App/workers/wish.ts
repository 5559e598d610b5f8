/*
 * Sagas that carry the wish list between the store and the server: they load the list and its
 * collections, change them, and report the outcome in further wish actions. Single hearts take a
 * longer path. `watchWishToggles` decides at the press whether to add or remove, shows the result
 * at once and queues the toggle for a loop that sends one at a time. The press handler, the status
 * listener and the sender share the `pending` map, whose entries take precedence over what the
 * store says about an item. Bulk and collection changes bypass this queue and call the server
 * directly.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {Item} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {getInstance} from 'App/navigation/navigationHandle';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {getSelectedFiltersItemList} from 'App/store/catalog/filters';
import {toTypeBadges} from 'App/store/catalog/itemLists';
import {selectSortName, sortSelector} from 'App/store/catalog/sorts';
import {WISH_LIST} from 'App/store/catalog/state';
import {itemStatusActions, selectItemStatus, selectItemStatusByWishID} from 'App/store/itemStatus';
import {isSignOut} from 'App/store/signOut';
import {stuffActions} from 'App/store/stuff';
import {selectCurrencyName, selectUser, userActions} from 'App/store/user';
import {
  selectActiveCollectionId,
  selectCurrentPage,
  selectIsWished,
  selectItemListSize,
  selectSelectedFilters,
  selectWishQuery,
  wishActions,
} from 'App/store/wish';
import {getMaxQty} from 'App/workers/cart/quantityNotices';
import {type Buffer, buffers, channel} from 'redux-saga';
import {call, delay, put, race, select, take, takeEvery} from 'typed-redux-saga';
import {contained} from './bindings';
import {askForStatus} from './itemStatus';
import {tellFailure} from './tellFailure';

type Request<Name extends keyof typeof wishActions> = ReturnType<(typeof wishActions)[Name]>;
/**
 * `isAdding` is fixed at the press, because the store may already show a later press by the time
 * the toggle is sent.
 */
type Toggle = Request<'addOrRemoveItemRequest'> & {isAdding: boolean};

const {sortType, filters: filterModes} = Constants;
const {itemStatusRequest, updateWish} = itemStatusActions;

const idsOf = (items: {id: number}[] = []) => items.map(({id}) => id);
const getRoute = () => getInstance()?.getCurrentRoute();

export function* getWishList(
  api: Api,
  {page, sort, filters, query = '', collectionId}: Request<'wishListRequest'>,
) {
  // A user is needed both before and after the call. Here the request ends in a failure action;
  // after the call it ends silently, so that a list arriving after sign-out isn't stored.
  if (!(yield* select(selectUser))) {
    yield* put(wishActions.wishListFailure());
    return;
  }
  // `||` rather than `??`, so an empty sort also falls back to the one in the store. The sort used
  // is stored before the call and stays there even if loading fails.
  const usedSort = sort || (yield* select(sortSelector, sortType.wish));
  yield* put(catalogActions.setSort(usedSort || undefined, sortType.wish));
  const response = yield* call(
    api.getWishItems,
    page,
    usedSort,
    filters ?? {},
    yield* select(selectCurrencyName),
    filterModes.onlyItems,
    query,
    collectionId ?? undefined,
  );
  if (!(yield* select(selectUser))) {
    return;
  }
  if (!response.ok) {
    // The argument is false for a 401 and true for other failed responses.
    yield* put(wishActions.wishListFailure(response.status !== 401));
    return;
  }
  const {data = {}} = response;
  const {items = [], meta} = data;
  const {wish: listIds} = MutableConstants.screens;
  const listId = collectionId ? listIds[collectionId] : listIds.all;
  yield* put(catalogActions.itemsDeliveryRequest({itemsId: idsOf(items), listId}));
  yield* put(catalogActions.setTypeBadges(toTypeBadges(meta?.badges)));
  // The listener in `watchWishToggles` also takes this action, to notice lists that were loaded
  // while hearts were still pending.
  yield* put(wishActions.wishListSuccess({data, collectionId, query}));
  IvuAnalytics.filterEvent(
    {sid: items.map(({sid}) => sid), 'items-found': meta?.totalCount ?? 0, filters},
    getRoute(),
  );
}

/** What the cart shows of the wish list. */
export function* getSmallWishList(api: Api) {
  const user = yield* select(selectUser);
  if (!user) {
    return;
  }
  const sort = yield* select(sortSelector, sortType.cart);
  const currency = yield* select(selectCurrencyName);
  const response = yield* call(api.getSmallWishItems, sort, currency, Boolean(user.is_mature));
  // A failed response is dropped without an action, and so is one that arrives after sign-out.
  if (response.ok && (yield* select(selectUser))) {
    const {data = {}} = response;
    const {cart: listId} = MutableConstants.screens;
    yield* put(catalogActions.itemsDeliveryRequest({itemsId: idsOf(data.items), listId}));
    yield* put(wishActions.smallWishListSuccess(data));
  }
}

/** Hearts and lists, as if the server had agreed. */
function* showToggled({item, deleteItem, isScreen}: Toggle, isAdded: boolean) {
  // The 1 stands in for the server's value. Code here tests `wish_item` only for being truthy, and
  // a later status request replaces it.
  yield* put(updateWish(item.id, isAdded ? 1 : 0));
  yield* put(wishActions.updateWishItemList({item, isAdded, deleteItem, isScreen}));
}

function* trackToggle({item, algo = item.algo, categoryId}: Toggle, isAdded: boolean) {
  const balance = getMaxQty(yield* select(selectItemStatus, item.id));
  // An unknown quantity gives an empty array, so that it can't be confused with a known quantity
  // such as 0.
  const balances = balance === undefined ? [] : [balance];
  const sid = Number(item.sid);
  if (isAdded) {
    const category = categoryId ?? item.category_id ?? item.categoryId;
    IvuAnalytics.addToWishList(sid, category, algo, getRoute(), balances);
  } else {
    IvuAnalytics.delFromWishList(sid, algo, getRoute(), balances);
  }
}

/**
 * Hearts change at the press; the server hears of them one after the other. Only the last press on an
 * item decides what its heart shows in the end.
 */
export function* watchWishToggles(api: Api) {
  // The buffer grows as needed, so quick presses aren't dropped. It is kept in a variable because
  // the sign-out handler must flush it and the loop must see whether it is empty.
  const waiting: Buffer<Toggle> = buffers.expanding();
  const toggles = channel(waiting);
  /** By item: the last press, and whether the server has the item in its list. */
  const pending = new Map<number, {last: Toggle; isListed: boolean}>();

  yield* takeEvery(
    wishActions.addOrRemoveItemRequest.type,
    function* (request: Request<'addOrRemoveItemRequest'>) {
      const {id} = request.item;
      if (!(yield* select(selectUser))) {
        yield* put(wishActions.addOrRemoveItemFailure());
        return;
      }
      const earlier = pending.get(id);
      // An earlier unsettled press outweighs the store. For an unlisted item, a first press gives
      // `isAdding` true; the second then reads `isWished` as true and gives `isAdding` false.
      const isWished =
        earlier?.last.isAdding ?? (!!request.wishItemId || (yield* select(selectIsWished, id)));
      // The spread creates a new object for each press. `send` relies on this when it compares
      // toggles by identity to find out whether a press is still the last one.
      const toggle = {...request, isAdding: !isWished};
      // `isListed` is carried over from the earlier press, because the heart on the screen says
      // nothing about what the server has confirmed. Only the first press of a burst takes it from
      // `isWished`.
      pending.set(id, {last: toggle, isListed: earlier?.isListed ?? isWished});
      yield* call(showToggled, toggle, toggle.isAdding);
      yield* put(toggles, toggle);
    },
  );
  yield* takeEvery(isSignOut, () => {
    // Presses that are still waiting must not be sent after sign-out. The toggle already being
    // sent is cancelled by the `race` in the loop below.
    waiting.flush();
    pending.clear();
  });
  // A status may have been asked for before the server has heard of the heart.
  yield* takeEvery(itemStatusActions.itemStatusSuccess.type, function* () {
    for (const [id, {last}] of pending) {
      // For example, after a press that adds, an older status with `wish_item` 0 turns the heart
      // off. The store then says false, `isAdding` is true, and the heart is set to 1 again.
      if ((yield* select(selectIsWished, id)) !== last.isAdding) {
        yield* put(updateWish(id, last.isAdding ? 1 : 0));
      }
    }
  });

  // A list that was loaded before the server has heard of all hearts is out of date.
  let isListOutdated = false;
  yield* takeEvery(
    wishActions.wishListSuccess.type,
    ({data}: ReturnType<typeof wishActions.wishListSuccess>) => {
      // Only a first page counts, and a missing page number is taken as page 1. `||=` keeps the
      // flag set until the loop has requested the list again.
      isListOutdated ||= pending.size > 0 && (data.meta?.currentPage ?? 1) === 1;
    },
  );

  const send = function* (_api: Api, toggle: Toggle) {
    const {item, isAdding, isScreen, deleteItem, onSuccess} = toggle;
    const response = isAdding
      ? yield* call(api.addItemToWishList, item.id)
      : yield* call(api.removeItemsFromWishList, item.id);
    // Only the answer may have been lost.
    const status = response.ok || response.status ? undefined : yield* askForStatus(api, item.id);
    // A response without a status leaves the outcome open, so the item's own status decides. When
    // adding, a `wish_item` of 81 means done; when removing, 0 does. If no status comes back
    // either, the toggle counts as failed.
    const isDone = response.ok || (!!status && !!status.wish_item === isAdding);
    // Read after the call, because a newer press may have replaced the entry in the meantime.
    const heart = pending.get(item.id);
    if (!isDone) {
      // If a newer press is waiting, the screen already shows that one, so this failure changes
      // neither the heart nor the entry.
      if (heart?.last === toggle) {
        pending.delete(item.id);
        // The heart changes back only if it differs from the server. Say an unlisted item is
        // pressed twice and both calls fail: the last toggle has `isAdding` false and `isListed`
        // is still false, so the heart is already right and no message appears.
        if (heart.isListed !== isAdding) {
          // What has left the screen's list returns to it.
          const hasStayed = isScreen && !deleteItem;
          yield* call(showToggled, {...toggle, isScreen: hasStayed}, heart.isListed);
          if (isAdding) {
            yield* put(stuffActions.hideSnackbar());
          }
          yield* tellFailure(response, 'Не удалось изменить избранное. Попробуйте еще раз');
        }
        yield* put(itemStatusRequest({ids: item.id}));
      }
      yield* put(wishActions.addOrRemoveItemFailure(item.id));
      return;
    }
    // Later toggles of this item roll back to this state. If adding succeeds and the following
    // removal fails, `isListed` is true and the heart fills again.
    if (heart) {
      heart.isListed = isAdding;
    }
    // With a successful response, 201 means added and other statuses mean removed. If the response
    // was lost, the requested direction is used, since the status check has just confirmed it.
    const isAdded = response.ok ? response.status === 201 : isAdding;
    yield* put(wishActions.addOrRemoveItemSuccess(isAdded, item.id));
    // The entry stays in `pending` during the delay, so a late status still can't undo the heart.
    // The loop waits here too, so the next toggle isn't sent before the delay is over.
    yield* delay(TimeDelay.delay500);
    // After another press during the delay, the entry belongs to the newer toggle, which asks for
    // the status itself when its turn comes.
    if (pending.get(item.id)?.last === toggle) {
      pending.delete(item.id);
      yield* put(itemStatusRequest({ids: item.id}));
    }
    onSuccess?.((response.data as {id?: number} | undefined)?.id);
    yield* call(trackToggle, toggle, isAdded);
  };

  while (true) {
    const toggle = yield* take(toggles);
    // Waiting for the race keeps the calls in the order of the presses. Sign-out wins the race and
    // cancels `send` wherever it is.
    yield* race([call(contained, send, api, toggle), take(isSignOut)]);
    // With toggles still waiting, the collections and the list would soon be out of date again, so
    // both requests wait for the end of the burst.
    if (waiting.isEmpty()) {
      yield* put(wishActions.addOrRemoveItemRequestCollections(toggle.isScreen));
      if (isListOutdated) {
        // Reset before the request, so that the answer can set the flag again if new hearts are
        // pending by then.
        isListOutdated = false;
        yield* loadShownList(1);
      }
    }
  }
}

function* loadShownList(page: number) {
  yield* put(
    wishActions.wishListRequest({
      page,
      sort: yield* select(selectSortName, sortType.wish),
      filters: yield* select(selectSelectedFilters),
      query: yield* select(selectWishQuery),
      collectionId: yield* select(selectActiveCollectionId),
    }),
  );
}

/** After a burst of hearts the collections count anew, and an emptied list looks for its next page. */
export function* addOrRemoveItemRequestCollections(
  _api: Api,
  {isScreen}: Request<'addOrRemoveItemRequestCollections'>,
) {
  yield* put(wishActions.wishCollectionsRequest(1));
  // `isScreen` comes from the last toggle of the burst. The reload needs an empty list and asks
  // for the current page number again, not the one after it.
  if (isScreen && !(yield* select(selectItemListSize))) {
    yield* loadShownList(yield* select(selectCurrentPage));
  }
}

/** Where only the id of an item is known. The heart doesn't wait for the rest. */
export function* addShortWishItem(
  api: Api,
  {itemId, onSuccess, wishItemId}: Request<'addShortWishItemRequest'>,
) {
  const {wish_item} = yield* select(selectItemStatus, itemId);
  yield* put(updateWish(itemId, wishItemId || wish_item ? 0 : 1));
  const response = yield* call(api.getItemsByField, 'id' as const, String(itemId));
  // The early heart must be taken back before the toggle is requested, because the watcher reads
  // the store to choose the direction. With `wish_item` 0 the heart went to 1; left there, the
  // press would count as a removal. If the item can't be loaded, this line also serves as the
  // rollback.
  yield* put(updateWish(itemId, wish_item ?? 0));
  const item: Item | undefined = response.ok ? response.data?.items?.[0] : undefined;
  if (item) {
    yield* put(wishActions.addOrRemoveItemRequest({item, onSuccess, wishItemId}));
  }
}

export function* addFromCart(api: Api, {onSuccess}: Request<'addFromCartRequest'>) {
  // Without a user there is no call, and the undefined response takes the same failure path as a
  // rejected one.
  const response = (yield* select(selectUser)) ? yield* call(api.addFromCartToWish) : undefined;
  if (!response?.ok) {
    yield* put(wishActions.addFromCartFailure());
    return;
  }
  const entries = response.data?.wish_items ?? [];
  yield* put(wishActions.addFromCartSuccess());
  IvuAnalytics.allToWishList(entries.length);
  // The callback gets the ids of the wish list entries, while the status request below needs
  // `item_id`. Entries without one are dropped there by `flatMap`.
  onSuccess?.(idsOf(entries));
  yield* delay(TimeDelay.delay300);
  yield* put(itemStatusRequest({ids: entries.flatMap(({item_id}) => item_id ?? [])}));
}

/** The first page of the whole list, with its filters. */
function* reloadList(collectionId?: number) {
  // Unlike `loadShownList`, this doesn't read the search query or the active collection from the
  // store; the caller passes the collection.
  const sort = yield* select(selectSortName, sortType.wish);
  const filters = yield* select(getSelectedFiltersItemList, WISH_LIST);
  yield* put(wishActions.wishListRequest({page: 1, sort, filters, query: '', collectionId}));
}

export function* massRemoveFromWish(
  api: Api,
  {items, withoutRequest, onSuccess, requestCollections}: Request<'massRemoveFromWishRequest'>,
) {
  const ids = idsOf(items);
  const {ok} = yield* call(api.removeItemsFromWishList, ids);
  if (!ok) {
    yield* put(wishActions.massRemoveFromWishFailure());
    return;
  }
  if (requestCollections) {
    yield* put(wishActions.wishCollectionsRequest(1));
  }
  yield* put(wishActions.massRemoveFromWishSuccess());
  yield* put(userActions.profileDataRequest());
  if (!withoutRequest) {
    // This only puts the request, so `onSuccess` runs without waiting for the new list.
    yield* call(reloadList);
  }
  onSuccess?.();
  yield* put(itemStatusRequest({ids}));
}

export function* getWishCollections(api: Api, {page}: Request<'wishCollectionsRequest'>) {
  const response = yield* call(api.getWishCollections, page);
  yield* put(
    response.ok
      ? wishActions.wishCollectionsSuccess(response.data ?? {})
      : wishActions.wishCollectionsFailure(),
  );
}

export function* createWishCollection(
  api: Api,
  {name, collectionId, onSuccess}: Request<'createWishCollectionRequest'>,
) {
  // With a `collectionId` the existing collection is renamed, otherwise a new one is created.
  const response = collectionId
    ? yield* call(api.updateWishCollection, collectionId, name)
    : yield* call(api.addWishCollection, name);
  if (!response.ok) {
    yield* put(wishActions.createWishCollectionFailure());
    yield* tellFailure(response, 'Не удалось сохранить список. Попробуйте еще раз');
    return;
  }
  yield* put(wishActions.wishCollectionsRequest(1));
  yield* put(wishActions.createWishCollectionSuccess());
  onSuccess?.(response.data?.id);
  IvuAnalytics.colWishlist('create_new_col', getRoute());
}

export function* removeWishCollection(
  api: Api,
  {id, isDeleteFromWishItem}: Request<'removeWishCollectionRequest'>,
) {
  const {ok} = yield* call(api.removeWishCollection, id, isDeleteFromWishItem);
  if (!ok) {
    yield* put(wishActions.removeWishCollectionFailure());
    return;
  }
  // If the items leave the wish list too, the collections and the whole list are requested again
  // after a pause, and the success action follows only then.
  if (isDeleteFromWishItem) {
    yield* delay(TimeDelay.delay500);
    yield* put(wishActions.wishCollectionsRequest(1));
    yield* put(
      wishActions.wishListRequest({page: 1, sort: yield* select(selectSortName, sortType.wish)}),
    );
  }
  yield* put(wishActions.removeWishCollectionSuccess(id));
}

export function* addItemsToCartFromCollection(
  api: Api,
  {id, onSuccess}: Request<'addItemsToCartFromCollectionRequest'>,
) {
  const {ok} = yield* call(api.addItemsToCartFromCollection, id);
  if (!ok) {
    yield* put(wishActions.addItemsToCartFromCollectionFailure());
    return;
  }
  yield* put(cartActions.cartRequest({page: 1}));
  yield* put(wishActions.addItemsToCartFromCollectionSuccess());
  onSuccess?.();
}

/** Adds items to a collection, or moves them there from another one. */
export function* addItemsToCollection(
  api: Api,
  {
    itemWishIds,
    collectionId,
    onSuccess,
    oldCollectionId,
    itemIds,
  }: Request<'addItemsToCollectionRequest'>,
) {
  if (deviceConfig.isDetox) {
    yield* delay(TimeDelay.delay300);
  }
  const isSingle = !Array.isArray(itemWishIds);
  // Several ids go out as one string: `[4, 9]` becomes `'4,9'` with a size of 2. A single id is
  // sent as it is, counts as 1, and is the only case in which the item's status is looked up.
  const ids = isSingle ? itemWishIds : itemWishIds.join(',');
  const response = yield* call(api.addItemsToCollection, ids, collectionId, oldCollectionId);
  if (response.ok) {
    const linked = response.data?.wish_item_id;
    // The second argument is the number of linked entries, or 0 if the response has no array of
    // them.
    onSuccess?.(collectionId, Array.isArray(linked) ? linked.length : 0);
    const status = isSingle ? yield* select(selectItemStatusByWishID, itemWishIds) : undefined;
    yield* put(
      wishActions.addItemsToCollectionSuccess({
        collectionId,
        oldCollectionId,
        itemIds,
        sizeWishItems: isSingle ? 1 : itemWishIds.length,
        itemId: status?.id,
      }),
    );
  } else {
    yield* tellFailure(response, 'Не удалось добавить в список. Попробуйте еще раз');
  }
  // The counts have changed at the request already; after a failure they go back.
  yield* put(wishActions.wishCollectionsRequest(1));
}

export function* removeItemFromCollection(
  api: Api,
  {wishCollectionId, itemId: wishItemId, deleteItem}: Request<'removeItemFromCollectionRequest'>,
) {
  // The request's `itemId` is the id of the wish list entry. The item's own id is looked up before
  // the call, while the store still links the two. Without a match, the status request is skipped
  // but the success action is still put.
  const itemId = (yield* select(selectItemStatusByWishID, wishItemId))?.id;
  const {ok} = yield* call(api.removeItemsFromCollection, wishCollectionId, wishItemId);
  if (ok) {
    if (itemId) {
      yield* put(itemStatusRequest({ids: itemId}));
    }
    yield* put(wishActions.removeItemFromCollectionSuccess({wishCollectionId, itemId, deleteItem}));
  }
}

export function* removeItemsFromCollection(
  api: Api,
  {wishCollectionId, itemIds}: Request<'removeItemsFromCollectionRequest'>,
) {
  const {ok} = yield* call(api.removeItemsFromCollection, wishCollectionId, itemIds);
  if (!ok) {
    yield* put(wishActions.removeItemsFromCollectionFailure());
    return;
  }
  yield* put(wishActions.removeItemsFromCollectionSuccess());
  if (deviceConfig.isDetox) {
    yield* delay(TimeDelay.delay300);
  }
  yield* call(reloadList, wishCollectionId);
  yield* put(wishActions.wishCollectionsRequest(1));
}

export function* getCollectionNameTips(api: Api) {
  const response = yield* call(api.getCollectionNameTips);
  yield* put(
    response.ok
      ? wishActions.getCollectionNameTipsSuccess(response.data ?? [])
      : wishActions.getCollectionNameTipsFailure(),
  );
}
