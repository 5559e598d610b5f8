import {MutableConstants} from 'App/config/MutableConstants';
import {toList, withoutNulls} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {selectCurrencyName} from 'App/store/user';
import {cancelOnSignOut, latest, latestPer, lazyWorkers} from 'App/workers/bindings';
import {retryInBackground} from 'App/workers/retryInBackground';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {call, put, select} from 'typed-redux-saga';

function* getItemsByIds(
  api: ReadOnlyApi,
  {itemIds, listId = ''}: ReturnType<typeof catalogActions.itemsByIdsRequest>,
) {
  // Without a list, store the statuses for the visible screen. They are removed when that screen
  // closes.
  const statusListId = listId || MutableConstants.screens.activeScreen;
  const currency = yield* select(selectCurrencyName);
  const {ok, data} = yield* call(api.getItemsByField, 'id' as const, itemIds, currency);
  if (ok) {
    yield* put(catalogActions.itemsByIdsSuccess(data?.items ?? [], listId));
    yield* put(itemStatusActions.itemStatusRequest({ids: itemIds, listId: statusListId}));
  }
}

function* getPersonalRecommendations(api: ReadOnlyApi) {
  const {activeScreen} = MutableConstants.screens;
  const {ok, data} = yield* call(api.getPersonalRecommendations);
  if (!ok) {
    yield* put(catalogActions.personalRecommendationsFailure());
    return;
  }
  const items = data?.items ?? [];
  if (items.length) {
    const ids = items.map(({id}) => id);
    yield* put(catalogActions.itemsDeliveryRequest({itemsId: ids, listId: activeScreen}));
  }
  yield* put(catalogActions.personalRecommendationsSuccess(items));
}

function* getSortList(api: ReadOnlyApi) {
  const {ok, data} = yield* call(api.getSortList);
  if (ok) {
    yield* put(catalogActions.sortListSuccess(withoutNulls(toList(data?.items))));
  } else {
    yield* put(catalogActions.sortListFailure());
  }
}

const pages = lazyWorkers(() => import('./itemListPage'));
const filters = lazyWorkers(() => import('./filters'));
const variants = lazyWorkers(() => import('App/workers/item/itemVariants'));

export const itemListBindings = [
  latestPer(
    catalogActions.itemListRequest,
    ({params}) => params.itemListID,
    pages('getCategoryItems', ({params}) =>
      catalogActions.itemListFailure({errors: {}}, params.itemListID),
    ),
  ),
  latestPer(
    catalogActions.filtersRequest,
    ({params}) => params.itemListID,
    filters('getFilters', ({params}) => catalogActions.filtersFailure(params.itemListID)),
  ),
  latestPer(
    catalogActions.filterPagesRequest,
    ({itemListID}) => itemListID,
    retryInBackground(filters('getFilterPages')),
  ),
  // A page loads the items of a list in several parts, which must not cancel each other.
  latestPer(
    catalogActions.itemsByIdsRequest,
    ({itemIds, listId}) => `${listId} ${itemIds}`,
    retryInBackground(getItemsByIds),
  ),
  latestPer(
    catalogActions.itemModificationRequest,
    ({itemModificationId, itemId = itemModificationId}) => itemId,
    variants('getItemModification', ({itemModificationId, itemId = itemModificationId}) =>
      catalogActions.itemModificationFailure(itemId),
    ),
  ),
  cancelOnSignOut(
    latest(
      catalogActions.personalRecommendationsRequest,
      retryInBackground(getPersonalRecommendations),
    ),
  ),
  latest(catalogActions.sortListRequest, retryInBackground(getSortList, {isAppWide: true})),
];
