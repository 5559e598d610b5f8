import type {Api} from 'App/api/Api';
import {MutableConstants} from 'App/config/MutableConstants';
import {getFormErrors} from 'App/helpers/server/errors';
import {cartActions} from 'App/store/cart';
import {CART_QUEUE} from 'App/store/cart/sums';
import {choiceActions} from 'App/store/choices';
import {
  type CartChange,
  getWishedQty,
  itemStatusActions,
  selectIsQtyAwaited,
} from 'App/store/itemStatus';
import {isSignOut} from 'App/store/signOut';
import {contained} from 'App/workers/bindings';
import {getItemStatus} from 'App/workers/item/itemStatus';
import {type Buffer, buffers, type Task} from 'redux-saga';
import {
  actionChannel,
  call,
  cancel,
  fork,
  put,
  race,
  select,
  take,
  takeEvery,
} from 'typed-redux-saga';
import {clearCart, clearUnavailableItems, massAdditionToCart, repeatOrder} from './cart';
import {addUnseen, changeQuantity} from './quantityChange';
import {removeRow} from './rowRemoval';
import {changeSelection, isSelection, reloadSelected, type Selection} from './selection';

type Worker = (api: Api, change: never) => Generator;

/** Changes of many rows at once. */
const massChanges = new Map<string, Worker>([
  [cartActions.clearCartRequest.type, clearCart],
  [cartActions.clearUnavailableItemsRequest.type, clearUnavailableItems],
  [cartActions.massAdditionToCartRequest.type, massAdditionToCart],
  [cartActions.repeatOrderRequest.type, repeatOrder],
]);

export const queuedChanges = [
  cartActions.cartUpdateItemRequest,
  cartActions.cartRemoveItemRequest,
  cartActions.changeCalculatedItemRequest,
  cartActions.changeCalculatedOrderRequest,
  cartActions.clearCartRequest,
  cartActions.clearUnavailableItemsRequest,
  cartActions.massAdditionToCartRequest,
  cartActions.repeatOrderRequest,
];

type Change = ReturnType<(typeof queuedChanges)[number]>;

const isClearing = ({type}: Change) => type === cartActions.clearCartRequest.type;
const isOfItem = (change: Change): change is CartChange => 'item' in change;

function* findWorker(change: Change) {
  if (isSelection(change)) {
    return changeSelection;
  }
  if (!isOfItem(change)) {
    return massChanges.get(change.type);
  }
  if (change.type === cartActions.cartRemoveItemRequest.type) {
    return removeRow;
  }
  return (yield* select(selectIsQtyAwaited, change.item.id)) ? addUnseen : changeQuantity;
}

/** The button that has asked for a change waits for its end, also when that is the session's. */
const tellEnded = (change: Change) => {
  if ('onFailure' in change) {
    change.onFailure?.(getFormErrors());
  }
};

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
    yield* put(choiceActions.choiceMade(selection, CART_QUEUE));
  });

  let refresh: Task | undefined;
  let hasRemovedRows = false;
  let selections: Selection[] = [];
  while (true) {
    const change = yield* take(changes);
    if (refresh) {
      yield* cancel(refresh);
    }
    hasRemovedRows ||= isOfItem(change) && !getWishedQty(change);
    if (isSelection(change)) {
      selections.push(change);
    }
    const work = call(contained, (yield* findWorker(change)) as Worker, api, change as never);
    if (isClearing(change)) {
      yield* work;
    } else if ((yield* race([work, take(isSignOut)]))[1]) {
      tellEnded(change);
    }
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
    refresh = yield* fork(contained, refreshStatuses, api, change);
  }
}
