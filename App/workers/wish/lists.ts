import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {type Maybe, toList} from 'App/helpers/server/answers';
import {getInstance} from 'App/navigation/navigationHandle';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {getSelectedFiltersItemList} from 'App/store/catalog/filters';
import {toTypeBadges} from 'App/store/catalog/itemLists';
import {selectSortName, sortSelector} from 'App/store/catalog/sorts';
import {WISH_LIST} from 'App/store/catalog/state';
import {
  itemStatusActions,
  selectItemIdsWhere,
  selectItemStatusByWishID,
} from 'App/store/itemStatus';
import {selectCurrencyName, selectUser, userActions} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {tellFailure} from 'App/workers/tellFailure';
import {call, delay, put, select} from 'typed-redux-saga';

type Request<Name extends keyof typeof wishActions> = ReturnType<(typeof wishActions)[Name]>;
const {sortType, filters: filterModes} = Constants;
const {itemStatusRequest} = itemStatusActions;

const idsOf = (items: Maybe<{id: number}[]>) => toList(items).map(({id}) => id);
const getRoute = () => getInstance()?.getCurrentRoute();

export function* getWishList(
  api: Api,
  {page, sort, filters, query = '', collectionId}: Request<'wishListRequest'>,
) {
  if (!(yield* select(selectUser))) {
    yield* put(wishActions.wishListFailure());
    return;
  }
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
  if (!response.ok) {
    yield* put(wishActions.wishListFailure(response.status !== 401));
    return;
  }
  const data = response.data ?? {};
  const {meta} = data;
  const items = toList(data.items);
  const {wish: listIds} = MutableConstants.screens;
  const listId = collectionId ? listIds[collectionId] : listIds.all;
  yield* put(catalogActions.itemsDeliveryRequest({itemsId: idsOf(items), listId}));
  yield* put(catalogActions.setTypeBadges(toTypeBadges(meta?.badges)));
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
  if (response.ok) {
    const data = response.data ?? {};
    const {cart: listId} = MutableConstants.screens;
    yield* put(catalogActions.itemsDeliveryRequest({itemsId: idsOf(data.items), listId}));
    yield* put(wishActions.smallWishListSuccess(data));
  }
}

export function* addFromCart(api: Api, {onSuccess}: Request<'addFromCartRequest'>) {
  const response = (yield* select(selectUser)) ? yield* call(api.addFromCartToWish) : undefined;
  if (!response?.ok) {
    yield* put(wishActions.addFromCartFailure());
    return;
  }
  const entries = response.data?.wish_items ?? [];
  yield* put(wishActions.addFromCartSuccess());
  IvuAnalytics.allToWishList(entries.length);
  onSuccess?.(idsOf(entries));
  yield* delay(TimeDelay.delay300);
  yield* put(itemStatusRequest({ids: entries.flatMap(({item_id}) => item_id ?? [])}));
}

/** The first page of the whole list, with its filters. */
function* reloadList(collectionId?: number) {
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
  if (isDeleteFromWishItem) {
    yield* delay(TimeDelay.delay500);
    yield* put(wishActions.wishCollectionsRequest(1));
    yield* put(
      wishActions.wishListRequest({page: 1, sort: yield* select(selectSortName, sortType.wish)}),
    );
    // Some of these hearts are empty now.
    const ids = yield* select(selectItemIdsWhere, ({wish_item}) => !!wish_item);
    yield* put(itemStatusRequest({ids}));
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
  const ids = isSingle ? itemWishIds : itemWishIds.join(',');
  const response = yield* call(api.addItemsToCollection, ids, collectionId, oldCollectionId);
  if (response.ok) {
    const linked = response.data?.wish_item_id;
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
