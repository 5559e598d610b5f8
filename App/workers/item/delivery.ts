import type {Api} from 'App/api/Api';
import {MutableConstants} from 'App/config/MutableConstants';
import {toList} from 'App/helpers/server/coerce';
import {catalogActions} from 'App/store/catalog';
import {selectIsListOpen} from 'App/store/catalog/itemLists';
import {itemStatusActions} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import {isSignOut} from 'App/store/signOut';
import {stuffActions} from 'App/store/stuff';
import {runSafely, watcher} from 'App/workers/bindings';
import {chunk} from 'es-toolkit/array/chunk';
import {call, delay, put, race, select, take, takeEvery} from 'typed-redux-saga';

const {itemsDeliveryRequest, itemsDeliverySuccess, clearItemsDelivery} = catalogActions;

type DeliveryRequest = ReturnType<typeof itemsDeliveryRequest>;
type Batch = {ids: DeliveryRequest['itemsId']; listId: string; withoutStatus?: boolean};

const BATCH_SIZE = 100;

const toBatches = ({ids, ...list}: Batch): Batch[] =>
  chunk(ids, BATCH_SIZE).map(part => ({...list, ids: part}));

/** Whether the city, the user or the day has changed. Then the dates in all lists are invalid. */
const isReset = (action: {type: string; listId?: string}) =>
  isSignOut(action) ||
  action.type === stuffActions.dayBegan.type ||
  (action.type === clearItemsDelivery.type && !action.listId);

function* getItemsDelivery(api: Api, {ids, listId, withoutStatus}: Batch) {
  const response = yield* call(api.getItemsDelivery, ids.join(', '));
  if (!withoutStatus) {
    // Skip items that are changing in the cart, because the cart reloads their statuses itself.
    const changes = yield* select(({itemStatus}: RootState) => itemStatus.pendingChanges);
    const idle = ids.filter(id => !changes[id]);
    yield* put(itemStatusActions.itemStatusRequest({ids: idle, listId}));
  }
  if (response.ok) {
    yield* put(itemsDeliverySuccess(toList(response.data), listId));
  }
}

/** Loads a batch, unless its list closes or all dates become invalid in the meantime. */
function* loadBatch(api: Api, batch: Batch) {
  const cancelsBatch = (action: {type: string; listId?: string}) =>
    isReset(action) || (action.type === clearItemsDelivery.type && action.listId === batch.listId);
  const {type} = itemsDeliveryRequest;
  // Use `runSafely`, so that an invalid response doesn't prevent the other batches from loading.
  const load = call(runSafely<Batch & {type: string}>, getItemsDelivery, api, {...batch, type});
  yield* race([load, take(cancelsBatch)]);
}

/**
 * Queue of the batches to load. Also remembers the items of all open lists, because the lists don't
 * request the dates again after a reset.
 */
const createQueue = () => {
  const idsByList = new Map<string, Set<number | string>>();
  let batches: Batch[] = [];
  return {
    add: (items: Batch) => {
      const {listId, ids} = items;
      idsByList.set(listId, new Set([...(idsByList.get(listId) ?? []), ...ids]));
      batches.push(...toBatches(items));
    },
    removeList: (closedId: string) => {
      idsByList.delete(closedId);
      batches = batches.filter(({listId}) => listId !== closedId);
    },
    /** Queues the items of all open lists again. */
    restart: () => {
      batches = [...idsByList].flatMap(([listId, ids]) => toBatches({ids: [...ids], listId}));
    },
    takeNext: () => batches.shift(),
  };
};

/**
 * Loads delivery dates one batch at a time, so that long lists don't overload the service. After a
 * reset, reloads the dates of all open lists.
 */
function* watchItemsDelivery(api: Api) {
  const queue = createQueue();

  yield* takeEvery(itemsDeliveryRequest.type, function* (request: DeliveryRequest) {
    const {itemsId: ids, withoutStatus} = request;
    const {activeScreen, lastCleared} = MutableConstants.screens;
    const listId = request.listId || activeScreen;
    // Ignore a list that has just been closed, because its items may still request their dates.
    const isClosed = listId === lastCleared && !(yield* select(selectIsListOpen, listId));
    if (ids.length && !isClosed) {
      queue.add({ids, listId, withoutStatus});
    }
  });
  yield* takeEvery(clearItemsDelivery.type, ({listId}: ReturnType<typeof clearItemsDelivery>) => {
    if (listId) {
      queue.removeList(listId);
    }
  });
  yield* takeEvery(isReset, queue.restart);

  while (true) {
    // Wait until all actions of this moment are handled. One of them may close a list, whose
    // batches are then dropped.
    yield* delay(0);
    const batch = queue.takeNext();
    if (batch) {
      yield* loadBatch(api, batch);
    } else {
      yield* take(
        (action: {type: string}) => action.type === itemsDeliveryRequest.type || isReset(action),
      );
    }
  }
}

/**
 * Not in `cancelOnSignOut`, because this saga has to remember the open lists. After a sign-out, it
 * reloads their dates.
 */
export const deliveryBindings = [
  watcher([itemsDeliveryRequest, clearItemsDelivery], watchItemsDelivery),
];
