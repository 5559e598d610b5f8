import type {Api} from 'App/api/Api';
import {MutableConstants} from 'App/config/MutableConstants';
import {toList, unwrap} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {selectPriceScope} from 'App/store/catalog/itemPage';
import {itemStatusActions} from 'App/store/itemStatus';
import {getSelectedCityId} from 'App/store/location';
import {selectCurrencyGrapheme, selectCurrencyName} from 'App/store/user';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

type Catalog = typeof catalogActions;
type Request<Name extends keyof Catalog> = ReturnType<Catalog[Name]>;

/** Loads an item for its page, and its status, which contains the number of items in stock. */
export function* getItem(
  api: ReadOnlyApi,
  {itemId, listId, withoutReviewPhotos}: Request<'itemRequest'>,
) {
  yield* put(itemStatusActions.itemStatusRequest({ids: itemId, listId}));
  const currencySign = yield* select(selectCurrencyGrapheme);
  const response = yield* call(api.getItem, 'id' as const, itemId);
  const item = response.ok ? response.data : undefined;
  if (item?.id) {
    yield* put(catalogActions.itemSuccess(item, currencySign));
    if (!withoutReviewPhotos) {
      yield* put(catalogActions.photosReviewsRequest(item.id));
    }
  } else {
    const isMissing = response.ok || response.status === 404;
    yield* put(catalogActions.itemFailure(isMissing, itemId));
  }
}

export function* getPhotosReviews(api: ReadOnlyApi, {itemId}: Request<'photosReviewsRequest'>) {
  const {ok, data} = yield* call(api.getPhotosReviews, itemId);
  yield* put(
    ok
      ? catalogActions.photosReviewsSuccess(toList(data), itemId)
      : catalogActions.photosReviewsFailure(itemId),
  );
}

export function* getItemByField(api: Api, {field, itemSid}: Request<'itemRequestByField'>) {
  const currency = yield* select(selectCurrencyName);
  const {ok, status, data} = yield* call(api.getItemsByField, field, String(itemSid), currency);
  const item = ok ? data?.items?.[0] : undefined;
  if (item?.id) {
    yield* put(catalogActions.itemCardSuccess(item));
  } else if (field === 'id') {
    // Store the failure only after a search by id, because the store keeps failures by item id.
    const isMissing = ok || status === 404;
    yield* put(catalogActions.itemFailure(isMissing, itemSid));
  }
}

export function* getItemDelivery(
  api: Api,
  {itemId, withoutStatus}: Request<'itemDeliveryRequest'>,
) {
  const scope = yield* select(selectPriceScope);
  const {ok, data} = yield* call(api.getShuttleTypeView, itemId, {
    settlement_id: yield* select(getSelectedCityId),
    currency_name: yield* select(selectCurrencyName),
  });
  yield* put(
    ok
      ? catalogActions.itemDeliverySuccess(data ?? {}, itemId, scope)
      : catalogActions.itemDeliveryFailure(itemId, scope),
  );
  if (!withoutStatus) {
    yield* put(itemStatusActions.itemStatusRequest({ids: itemId}));
  }
}

export function* getItemBreadcrumbs(
  api: ReadOnlyApi,
  {id, sid}: Request<'itemBreadcrumbsRequest'>,
) {
  const {ok, data} = yield* call(api.getItemBreadcrumbs, id, sid);
  const key = id ?? sid;
  if (ok && data && key) {
    yield* put(catalogActions.itemBreadcrumbsSuccess(toList(data), key));
  }
}

export function* getItemCounter(api: ReadOnlyApi, {itemSid}: Request<'itemCounterRequest'>) {
  const {ok, data} = yield* call(api.getItemCounter, itemSid);
  if (ok && data) {
    yield* put(catalogActions.itemCounterSuccess(data));
  }
}

export function* getProductLinks(api: ReadOnlyApi, {itemId}: Request<'productLinksRequest'>) {
  const {ok, data} = yield* call(api.getProductLinks, itemId);
  if (ok) {
    yield* put(catalogActions.productLinksSuccess(unwrap(data), itemId));
  }
}

export function* getItemModifiersGroup(
  api: Api,
  {itemId}: Request<'getItemModifiersGroupRequest'>,
) {
  const {ok, data} = yield* call(api.getModifiersGroup, itemId);
  yield* put(
    ok
      ? catalogActions.getItemModifiersGroupSuccess(data ?? {}, itemId)
      : catalogActions.getItemModifiersGroupFailure(itemId),
  );
}

export function* checkItemOrdered(api: ReadOnlyApi, {itemSid}: Request<'checkItemOrderedRequest'>) {
  const {ok, data} = yield* call(api.checkItemOrdered, itemSid);
  if (ok) {
    yield* put(catalogActions.checkItemOrderedSuccess(data ?? {}, itemSid));
  }
}

function* requestDeliveryDates(items: {id: number}[], listId: string) {
  if (items.length) {
    const itemsId = items.map(({id}) => id);
    yield* put(catalogActions.itemsDeliveryRequest({itemsId, listId}));
  }
}

export function* getAllItemRecommendations(
  api: Api,
  {itemSid}: Request<'allItemRecommendationsRequest'>,
) {
  const {activeScreen} = MutableConstants.screens;
  const scope = yield* select(selectPriceScope);
  const {ok, data} = yield* call(
    api.getItemRecommendations,
    itemSid,
    yield* select(selectCurrencyName),
    yield* select(getSelectedCityId),
  );
  if (!ok) {
    yield* put(catalogActions.allItemRecommendationsFailure(itemSid));
    return;
  }
  const strips = data ?? {};
  yield* requestDeliveryDates(
    Object.values(strips).flatMap(strip => strip?.items ?? []),
    activeScreen,
  );
  yield* put(catalogActions.allItemRecommendationsSuccess({scope, strips}, itemSid));
}
