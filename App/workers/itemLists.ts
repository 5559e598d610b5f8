import type {Api} from 'App/api/Api';
import {MutableConstants} from 'App/config/MutableConstants';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {selectCurrencyName} from 'App/store/user';
import {call, put, select} from 'typed-redux-saga';
import {latestPer} from './bindings';

function* getItemsByIds(
  api: Api,
  {itemIds, listId = ''}: ReturnType<typeof catalogActions.itemsByIdsRequest>,
) {
  const statusListId = listId || MutableConstants.screens.activeScreen;
  const currency = yield* select(selectCurrencyName);
  const {ok, data} = yield* call(api.getItemsByField, 'id' as const, itemIds, currency);
  if (ok) {
    yield* put(catalogActions.itemsByIdsSuccess(data?.items ?? [], listId));
    yield* put(itemStatusActions.itemStatusRequest({ids: itemIds, listId: statusListId}));
  } else {
    yield* put(catalogActions.itemsByIdsFailure());
  }
}

export const itemListBindings = [
  // A page loads its lists piece by piece.
  latestPer(
    catalogActions.itemsByIdsRequest,
    ({itemIds, listId}) => `${listId} ${itemIds}`,
    getItemsByIds,
  ),
];
