import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {ItemStatus} from 'App/api/records/item';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {cartActions} from 'App/store/cart';
import {selectIsListOpen} from 'App/store/catalog/itemLists';
import {itemStatusActions, selectItemStatusAllItems} from 'App/store/itemStatus';
import {getSelectedCityId} from 'App/store/location';
import {cancelOnSignOut, every, latestPer} from 'App/workers/bindings';
import {isReconnectOrReturn, retryForever, retryWithBackoff} from 'App/workers/retryWithBackoff';
import {chunk} from 'es-toolkit/array/chunk';
import {all, call, cancel, delay, put, race, select, take, takeEvery} from 'typed-redux-saga';

type StatusRequest = Omit<ReturnType<typeof itemStatusActions.itemStatusRequest>, 'type'>;

type Answer = ApiResponse | undefined;

const BATCH_SIZE = 100;

const {update, updateWish, updateCompare, updateWaiting} = itemStatusActions;

type Change = ReturnType<
  typeof update | typeof updateWish | typeof updateCompare | typeof updateWaiting
>;

const getChangedIds = (change: Change) => {
  if ('change' in change) {
    return [change.change.item.id];
  }
  return 'values' in change ? change.values.map(({itemId}) => itemId) : [change.itemId];
};

/**
 * Records which items change while their statuses load. For these items, the response is stale.
 * Cancel `tasks` as soon as the response has arrived.
 */
function* recordChanges() {
  const changedIds = new Set<unknown>();
  let isCartCleared = false;
  const tasks = [
    yield* takeEvery(
      [update.type, updateWish.type, updateCompare.type, updateWaiting.type],
      (change: Change) => {
        for (const id of getChangedIds(change)) {
          changedIds.add(id);
        }
      },
    ),
    yield* takeEvery(cartActions.clearCartSuccess.type, () => {
      isCartCleared = true;
    }),
  ];
  return {tasks, isStale: (id: unknown) => isCartCleared || changedIds.has(Number(id))};
}

type LoadedStatuses = {
  ids: StatusRequest['ids'];
  items: ItemStatus[];
  /** Whether an item has changed since the request, so that its loaded status may be old. */
  isStale: (id: unknown) => boolean;
  listId: string;
};

/** Loads stale statuses again instead of storing them. */
function* storeStatuses({ids, items, isStale, listId}: LoadedStatuses) {
  const staleIds = items.map(({id = 0}) => id).filter(isStale);
  const currentItems = items.filter(({id}) => !isStale(id));
  yield* put(itemStatusActions.itemStatusSuccess({items: currentItems}, listId));
  if (staleIds.length) {
    yield* put(itemStatusActions.itemStatusRequest({ids: staleIds, listId}));
  }
  // After its changes, the cart reloads the statuses of the items in `idsUpdateItemStatus`. Remove
  // the items that are up to date now. A single item may stay, because another reload does no harm.
  if (Array.isArray(ids)) {
    MutableConstants.idsUpdateItemStatus = MutableConstants.idsUpdateItemStatus.filter(
      id => !ids.includes(id) || isStale(id),
    );
  }
}

/**
 * Loads and stores the statuses of some items. Returns the response, so that the caller can retry,
 * or undefined if the list was closed in the meantime.
 */
function* loadBatch(api: Api, ids: StatusRequest['ids'], listId?: string) {
  const {screens} = MutableConstants;
  const {tasks, isStale} = yield* recordChanges();
  const cityId = yield* select(getSelectedCityId);
  const response = yield* call(api.getItemStatus, ids, cityId);
  yield* cancel(tasks);
  const list = listId || screens.activeScreen;
  const isListClosed = list === screens.lastCleared && !(yield* select(selectIsListOpen, list));
  if (isListClosed) {
    yield* put(itemStatusActions.disableFetching());
    return;
  }
  if (!response.ok) {
    yield* put(itemStatusActions.itemStatusFailure());
    return response;
  }
  if (cityId && cityId !== (yield* select(getSelectedCityId))) {
    // Load the statuses again, because this response is for the user's previous city, where other
    // items are available.
    yield* put(itemStatusActions.itemStatusRequest({ids, listId: list}));
    return response;
  }
  const loadedItems = response.data?.items ?? [];
  // For a single item that nobody can buy in this city, the server returns an empty list. Store a
  // status that contains only the id, so that the item counts as unavailable.
  const items = !loadedItems.length && typeof ids === 'number' ? [{id: ids}] : loadedItems;
  yield* storeStatuses({ids, items, isStale, listId: list});
  return response;
}

/** Returns undefined if the request fails or the server sends no status. */
export function* fetchStatus(api: Api, itemId: number) {
  const response = yield* call(api.getItemStatus, [itemId], yield* select(getSelectedCityId));
  return response.ok ? response.data?.items?.[0] : undefined;
}

/**
 * Loads the statuses of a list in parallel batches. Stops retrying after a while, because item
 * cards work without a status. Returns whether any batch has loaded.
 */
function* loadForList(api: Api, ids: (number | string)[], listId?: string) {
  const responses = yield* all(
    chunk(ids, BATCH_SIZE).map(batch =>
      call(retryWithBackoff<Answer>, () => loadBatch(api, batch, listId)),
    ),
  );
  return responses.some(response => response?.ok);
}

/**
 * Loads the status of a single item, or of several if `id` is a string of ids joined by ",". Keeps
 * retrying, because a single item may be on its own page, where it can't be bought before its
 * status has loaded. Returns whether the request has succeeded.
 */
function* loadForItem(api: Api, id: number | string, listId?: string) {
  const load = () => loadBatch(api, id, listId);
  const response = yield* call(retryForever<Answer>, load, isReconnectOrReturn);
  return !!response?.ok;
}

export function* getItemStatus(api: Api, {ids, listId, withCheckRetail}: StatusRequest) {
  const hasIds = Array.isArray(ids) ? ids.length > 0 : !!ids;
  if (!hasIds) {
    // There is nothing to load, so only end the loading state.
    yield* put(itemStatusActions.itemStatusFailure());
    return;
  }
  const hasLoaded = Array.isArray(ids)
    ? yield* loadForList(api, ids, listId)
    : yield* loadForItem(api, ids, listId);
  if (withCheckRetail && hasLoaded) {
    yield* put(cartActions.showRetailToast());
  }
}

const getListId = ({listId}: StatusRequest) => listId || MutableConstants.screens.activeScreen;

/** Ignores the response if the list is cleared in the meantime. */
function* requestItemStatus(api: Api, request: StatusRequest) {
  const listId = getListId(request);
  const clearsList = (action: {type: string; listId?: string}) =>
    action.type === itemStatusActions.clearItemStatusList.type && action.listId === listId;
  yield* race([call(getItemStatus, api, {...request, listId}), take(clearsList)]);
}

/** Clears a list a second time, because a late response to another saga may have restored it. */
function* itemStatusClear(
  _api: Api,
  {listId}: ReturnType<typeof itemStatusActions.clearItemStatusList>,
) {
  if (!listId) {
    return;
  }
  yield* delay(TimeDelay.delay1000);
  const lists = yield* select(selectItemStatusAllItems);
  const isOpen =
    listId === MutableConstants.screens.activeScreen || (yield* select(selectIsListOpen, listId));
  if (lists[listId] && !isOpen) {
    yield* put(itemStatusActions.clearItemStatusList(listId));
  }
}

export const itemStatusBindings = [
  cancelOnSignOut(
    latestPer(
      itemStatusActions.itemStatusRequest,
      // Give repeated requests the same key, so that only one of them is retried after an outage.
      request => JSON.stringify({...request, listId: getListId(request)}),
      requestItemStatus,
    ),
  ),
  every(itemStatusActions.clearItemStatusList, itemStatusClear),
];
