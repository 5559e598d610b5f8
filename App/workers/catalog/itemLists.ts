import {MutableConstants} from 'App/config/MutableConstants';
import {toList, withoutNulls} from 'App/helpers/server/answers';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {selectCurrencyName} from 'App/store/user';
import {latest, latestPer, loaded, ofUser} from 'App/workers/bindings';
import type {ReadingApi} from 'App/workers/patiently';
import {unattended} from 'App/workers/unattended';
import {call, put, select} from 'typed-redux-saga';

function* getItemsByIds(
  api: ReadingApi,
  {itemIds, listId = ''}: ReturnType<typeof catalogActions.itemsByIdsRequest>,
) {
  const statusListId = listId || MutableConstants.screens.activeScreen;
  const currency = yield* select(selectCurrencyName);
  const {ok, data} = yield* call(api.getItemsByField, 'id' as const, itemIds, currency);
  if (ok) {
    yield* put(catalogActions.itemsByIdsSuccess(data?.items ?? [], listId));
    yield* put(itemStatusActions.itemStatusRequest({ids: itemIds, listId: statusListId}));
  }
}

function* getPersonalRecommendations(api: ReadingApi) {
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

function* getSortList(api: ReadingApi) {
  const {ok, data} = yield* call(api.getSortList);
  if (ok) {
    yield* put(catalogActions.sortListSuccess(withoutNulls(toList(data?.items))));
  } else {
    yield* put(catalogActions.sortListFailure());
  }
}

const pages = loaded(() => import('./itemListPage'));
const filters = loaded(() => import('./filters'));
const variants = loaded(() => import('App/workers/item/itemVariants'));

export const itemListBindings = [
  // A new question ends the one before it, in its own list.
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
    unattended(filters('getFilterPages')),
  ),
  // A page loads its lists piece by piece.
  latestPer(
    catalogActions.itemsByIdsRequest,
    ({itemIds, listId}) => `${listId} ${itemIds}`,
    unattended(getItemsByIds),
  ),
  latestPer(
    catalogActions.itemModificationRequest,
    ({itemModificationId, itemId = itemModificationId}) => itemId,
    variants('getItemModification', ({itemModificationId, itemId = itemModificationId}) =>
      catalogActions.itemModificationFailure(itemId),
    ),
  ),
  ofUser(
    latest(catalogActions.personalRecommendationsRequest, unattended(getPersonalRecommendations)),
  ),
  latest(catalogActions.sortListRequest, unattended(getSortList, {isOfApp: true})),
];
