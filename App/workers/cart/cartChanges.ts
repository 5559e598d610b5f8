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
import {changeSelection, isSelection, reloadSelected, type Selection} from './selection';

/** Lets the compiler check that the worker takes this action. */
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

/** The button that has asked for a change waits for its end. */
const tellEnded = (change: Change) => {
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
    // The worker broke, or the session ended.
    if (!isDone) {
      tellEnded(change);
    }
  }
}

/** Asks for all items that have changed since their last status. */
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
 * Sends the buyer's changes of the cart one after the other, in the order of the presses: a quantity
 * must not overtake the removal of its row, nor the emptying of the cart. What the cards show has
 * changed at the press already.
 */
export function* watchCartChanges(api: Api) {
  const waiting: Buffer<Change> = buffers.expanding();
  const changes = yield* actionChannel<Change>(
    queuedChanges.map(({type}) => type),
    waiting,
  );
  // They were meant for the cart of the user who has left; only its emptying is part of the sign-out.
  yield* takeEvery(isSignOut, () => {
    for (const change of waiting.flush()) {
      if (isClearing(change)) {
        waiting.put(change);
      } else {
        tellEnded(change);
      }
    }
    MutableConstants.idsUpdateItemStatus = [];
  });

  yield* takeEvery(isSelection, function* (selection: Selection) {
    yield* put(mutationActions.mutationStarted(selection, CART_QUEUE));
  });

  let refresh: Task | undefined;
  let hasRemovedRows = false;
  let selections: Selection[] = [];
  while (true) {
    const change = yield* take(changes);
    if (refresh) {
      yield* cancel(refresh);
    }
    hasRemovedRows ||= isRemoval(change);
    if (isSelection(change)) {
      selections.push(change);
    }
    const work = call(runSafely, carryOut, api, change);
    yield* isClearing(change) ? work : race([work, take(isSignOut)]);
    if (!waiting.isEmpty()) {
      continue;
    }
    if (selections.length) {
      yield* call(reloadSelected, selections);
      selections = [];
    }
    // Under an open notice, too: what it says depends on the cart's sum and weight.
    if (hasRemovedRows) {
      yield* put(cartActions.reloadCartSoon());
    }
    hasRemovedRows = false;
    refresh = yield* fork(runSafely, refreshStatuses, api, change);
  }
}
