import type {Api} from 'App/api/Api';
import {MutableConstants} from 'App/config/MutableConstants';
import {getFormErrors} from 'App/helpers/server/errors';
import type {IsHere} from 'App/navigation/rememberPage';
import {cartActions} from 'App/store/cart';
import {CART_QUEUE} from 'App/store/cart/sums';
import {itemStatusActions} from 'App/store/itemStatus';
import {mutationActions} from 'App/store/mutations';
import {isSignOut} from 'App/store/signOut';
import {type Creator, runSafely, type Worker} from 'App/workers/bindings';
import {getItemStatus} from 'App/workers/item/itemStatus';
import {type Buffer, buffers, type Task} from 'redux-saga';
import {actionChannel, call, cancel, fork, put, race, take, takeEvery} from 'typed-redux-saga';
import {clearCart, clearUnavailableItems, massAdditionToCart, repeatOrder} from './cart';
import {setQuantity} from './quantityChange';
import {removeRow} from './rowRemoval';
import {changeSelection, isSelection, reloadAfterSelection, type Selection} from './selection';

/** Pairs an action with its saga, so that TypeScript checks their types. */
const queued = <C extends Creator>(creator: C, worker: Worker<C>) => ({creator, worker});

const CHANGES = [
  queued(cartActions.cartUpdateItemRequest, setQuantity),
  queued(cartActions.cartRemoveItemRequest, removeRow),
  queued(cartActions.changeCalculatedItemRequest, changeSelection),
  queued(cartActions.changeCalculatedOrderRequest, changeSelection),
  queued(cartActions.clearCartRequest, clearCart),
  queued(cartActions.clearUnavailableItemsRequest, clearUnavailableItems),
  queued(cartActions.massAdditionToCartRequest, massAdditionToCart),
  queued(cartActions.repeatOrderRequest, repeatOrder),
];

export const queuedChanges = CHANGES.map(({creator}) => creator);

const workers = new Map(
  CHANGES.map(({creator, worker}) => [creator.type, worker as Worker<Creator>]),
);

type Change = ReturnType<(typeof queuedChanges)[number]>;

const isClearing = ({type}: Change) => type === cartActions.clearCartRequest.type;
const isRemoval = (change: Change) =>
  change.type === cartActions.cartRemoveItemRequest.type ||
  (change.type === cartActions.cartUpdateItemRequest.type && !change.qty);

/** Calls `onFailure`, so that the button that requested the change is enabled again. */
const callOnFailure = (change: Change) => {
  if ('onFailure' in change) {
    change.onFailure?.(getFormErrors());
  }
};

function* carryOut(api: Api, change: Change, isHere: IsHere) {
  let isDone = false;
  try {
    yield* call(workers.get(change.type) as Worker<Creator>, api, change, isHere);
    isDone = true;
  } finally {
    // The saga has thrown an error, or a sign-out has cancelled it.
    if (!isDone) {
      callOnFailure(change);
    }
  }
}

/**
 * Reloads the statuses of all items that have changed in the cart since their last status loaded.
 */
function* refreshStatuses(api: Api) {
  const {idsUpdateItemStatus: ids} = MutableConstants;
  if (ids.length) {
    yield* put(itemStatusActions.startFetching());
    yield* race([
      call(getItemStatus, api, itemStatusActions.itemStatusRequest({ids, withCheckRetail: true})),
      take(isSignOut),
    ]);
  }
}

/**
 * Drops the waiting changes after a sign-out, because they belong to the previous user's cart.
 * Keeps only a request to empty the cart, because it is part of the sign-out.
 */
const dropChanges = (waiting: Buffer<Change>) => {
  for (const change of waiting.flush()) {
    if (isClearing(change)) {
      waiting.put(change);
    } else {
      callOnFailure(change);
    }
  }
};

/** Reloads what the responses to the finished changes didn't contain, such as the new total. */
function* reloadAfter(changes: readonly Change[]) {
  const selections = changes.filter(isSelection);
  if (selections.length) {
    yield* call(reloadAfterSelection, selections);
  }
  // Reload the cart even while a notice is open, because the text of the notice depends on the
  // cart's total and weight.
  if (changes.some(isRemoval)) {
    yield* put(cartActions.reloadCartSoon());
  }
}

/**
 * Sends the user's cart changes one after another, in the order of the presses. Otherwise a
 * quantity could overtake the removal of its row, or the emptying of the cart. Item cards show the
 * change immediately, without waiting for this queue.
 */
export function* watchCartChanges(api: Api) {
  const waiting: Buffer<Change> = buffers.expanding();
  const changes = yield* actionChannel<Change>(
    queuedChanges.map(({type}) => type),
    waiting,
  );
  yield* takeEvery(isSignOut, () => {
    dropChanges(waiting);
    MutableConstants.idsUpdateItemStatus = [];
  });

  yield* takeEvery(isSelection, function* (selection: Selection) {
    yield* put(mutationActions.mutationStarted(selection, CART_QUEUE));
  });

  let refresh: Task | undefined;
  let finishedChanges: Change[] = [];
  while (true) {
    const change = yield* take(changes);
    if (refresh) {
      // Stop reloading the statuses, because they reload again after this change.
      yield* cancel(refresh);
    }
    // A sign-out cancels every change. Exception: emptying the cart is part of the sign-out.
    const work = call(runSafely, carryOut, api, change);
    yield* isClearing(change) ? work : race([work, take(isSignOut)]);
    finishedChanges.push(change);
    // Refresh the cart only after the last of several quick changes.
    if (waiting.isEmpty()) {
      yield* reloadAfter(finishedChanges);
      finishedChanges = [];
      refresh = yield* fork(runSafely, refreshStatuses, api, change);
    }
  }
}
