import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {YMetrica} from 'App/analytics/YMetrica';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {CartItemAnswer} from 'App/api/records/cart';
import type {ServerItem} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {TimeDelay} from 'App/config/TimeDelay';
import {getMaxQty} from 'App/helpers/item/quantities';
import {getInstance} from 'App/navigation/navigationHandle';
import {
  cartActions,
  cartInfoSelector,
  currentNoticeTypeSelector,
  selectPageOfRow,
} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {
  type CartChange,
  getWishedQty,
  itemInStockSelector,
  itemStatusActions,
  selectIsQtyAwaited,
  selectItemStatus,
  selectPendingChange,
  selectServerQty,
} from 'App/store/itemStatus';
import type {RootState} from 'App/store/rootReducer';
import {isSignOut} from 'App/store/signOut';
import {isConnectedSelector, stuffActions} from 'App/store/stuff';
import {selectCurrencyName} from 'App/store/user';
import {contained} from 'App/workers/bindings';
import {askForStatus, getItemStatus} from 'App/workers/item/itemStatus';
import {tellFailure} from 'App/workers/tellFailure';
import {type Buffer, buffers, type Task} from 'redux-saga';
import {
  actionChannel,
  call,
  cancel,
  delay,
  fork,
  put,
  race,
  select,
  spawn,
  take,
  takeEvery,
} from 'typed-redux-saga';
import {
  clearCart,
  clearUnavailableItems,
  hasChangedDiscounts,
  massAdditionToCart,
  reloadCartPages,
  repeatOrder,
} from './cart';
import {askForRow, findRow, isLost} from './cartRows';
import {offerReturn} from './offerReturn';
import {getQuantityNotice, quantityNotices} from './quantityNotices';
import {changeSelection, isSelection, reloadSelected, type Selection} from './selection';

type QuantityChange = ReturnType<typeof cartActions.cartUpdateItemRequest>;
type Removal = ReturnType<typeof cartActions.cartRemoveItemRequest>;

const {addToCartTypeId, toastType} = Constants;
/** In analytics: how items left the cart. */
const REMOVED = {byQuantity: 1, withRow: 2};

const NOT_CHANGED = 'Не удалось изменить количество. Попробуйте еще раз';

const getPrice = ({price, minPrice, prices}: ServerItem, answered?: number): number => {
  const listed = Array.isArray(prices) ? prices[0]?.value : prices?.main;
  return Number(answered || price || minPrice || listed || 0);
};

/** The next refresh asks for the item too. */
const expectStatus = (itemId: number) => {
  const {idsUpdateItemStatus: ids} = MutableConstants;
  if (!ids.includes(itemId)) {
    MutableConstants.idsUpdateItemStatus = [...ids, itemId];
  }
};

const isTimeout = ({problem}: ApiResponse) => problem === 'TIMEOUT_ERROR';

const isUnknownRow = ({status}: ApiResponse) => status === 404 || status === 422;

function* tellQuantity({item, qty, isItemView}: QuantityChange, oldQty: number, newQty: number) {
  if (isItemView) {
    yield* put(catalogActions.itemDeliveryRequest(item.id, true));
  }
  yield* put(catalogActions.itemsDeliveryRequest({itemsId: [item.id], withoutStatus: true}));
  const status = yield* select(selectItemStatus, item.id);
  let notice = getQuantityNotice(qty, oldQty, status);
  if (!notice && newQty < qty) {
    // Others have bought since the status came.
    notice = getQuantityNotice(qty, oldQty, {...status, is_enough: false, balance: newQty});
  }
  if (notice === 'fee') {
    yield* put(cartActions.setNeedShowToast({id: item.id, qty}));
  } else if (notice) {
    yield* put(stuffActions.showToastMessage({toastType: toastType.warning, text: notice.text}));
  }
}

function* trackQuantity(
  {item, qty, categoryId, position = 0, typeId = addToCartTypeId.default, algo}: QuantityChange,
  answer: CartItemAnswer,
  oldQty: number,
  newQty: number,
) {
  const route = getInstance()?.getCurrentRoute();
  const balance = getMaxQty(yield* select(selectItemStatus, item.id));
  const price = getPrice(item, answer.price);
  const maxPrice = Number(answer.price_max ?? item.price_max ?? item.price ?? 0);
  const sid = answer.item_sid ?? item.sid ?? 0;
  const soldItem = [sid, item.name ?? '', price, maxPrice, qty] as const;
  if (newQty > oldQty) {
    const {activeBanner} = IvuAnalytics;
    if (categoryId && categoryId === activeBanner.categoryId && activeBanner.url) {
      IvuAnalytics.setReferer(activeBanner.url);
    }
    const itemCategory = item.category_id ?? item.categoryId;
    const category = categoryId ?? itemCategory;
    const added = newQty - oldQty;
    IvuAnalytics.addToCart(sid, category, added, position, price, typeId, route, balance);
    logEvent('add-to-cart', {
      external: {
        ITEM_ID: String(sid),
        ITEM_CATEGORY: String(itemCategory ?? ''),
        QUANTITY: String(qty),
        PRICE: String(price),
        CURRENCY: yield* select(selectCurrencyName),
      },
    });
    YMetrica.addCartItem(...soldItem);
  } else if (newQty < oldQty) {
    const removed = oldQty - newQty;
    IvuAnalytics.delFromCart(Number(item.sid), removed, REMOVED.byQuantity, algo, route, balance);
    YMetrica.removeCartItem(...soldItem);
  }
}

/** What the server has of the item after its answer; unknown when it may still carry out the change. */
function* getQtyAfter(
  api: Api,
  {item, qty}: QuantityChange,
  response: ApiResponse<CartItemAnswer>,
) {
  if (response.ok) {
    return response.data?.qty ?? qty;
  }
  if (isLost(response) && (yield* select(isConnectedSelector))) {
    const row = yield* askForRow(api, item.id);
    if (row) {
      return row.qty;
    }
  } else if (isTimeout(response) || response.status === 429) {
    return;
  }
  return yield* select(selectServerQty, item.id);
}

function* followQuantity(
  api: Api,
  change: QuantityChange,
  answer: CartItemAnswer,
  {oldQty, newQty, isLastWish}: {oldQty: number; newQty: number; isLastWish: boolean},
) {
  const oldInfo = yield* select(cartInfoSelector);
  if (answer.info) {
    IvuAnalytics.setCartSum(answer.info.sum ?? 0);
  }
  yield* put(cartActions.cartUpdateItemSuccess(answer, !oldQty && newQty > 0));
  if (!answer.info) {
    yield* put(cartActions.deleteItemCartRequest());
  }
  if (isLastWish) {
    if (!newQty) {
      yield* put(cartActions.cartRemoveItemSuccess({item: change.item}));
      yield* spawn(offerReturn, change.item, oldQty);
    }
    yield* tellQuantity(change, oldQty, newQty);
  }
  yield* trackQuantity(change, answer, oldQty, newQty);
  if (answer.info && hasChangedDiscounts(oldInfo, answer.info)) {
    yield* spawn(function* () {
      yield* race([call(contained, reloadCartPages, api, change), take(isSignOut)]);
    });
  }
  change.onSuccess?.(change.item.id);
}

/** Nobody knows how many of the item lie in the cart already: none of those may be taken out. */
function* addUnseen(api: Api, change: QuantityChange) {
  const status = yield* askForStatus(api, change.item.id);
  if (!status) {
    yield* put(itemStatusActions.update(change));
    yield* tellFailure(undefined, NOT_CHANGED);
    return;
  }
  const {activeScreen} = MutableConstants.screens;
  yield* put(itemStatusActions.itemStatusSuccess({items: [status]}, activeScreen));
  const qty = status.cart_item?.qty ?? 0;
  if (qty < change.qty) {
    yield* changeQuantity(api, change);
  } else {
    yield* put(itemStatusActions.update(change, qty));
    change.onSuccess?.(change.item.id);
  }
}

/** The buyer may have read on far: only the page of the item's row is asked for, where there is one. */
function* reloadAround(itemId: number) {
  const page = yield* select(selectPageOfRow, itemId);
  yield* put(cartActions.cartRequest({page, isChangeItems: page !== undefined}));
}

function* changeQuantity(api: Api, change: QuantityChange) {
  const {item, qty, shouldRemoveFromRestrictedList} = change;
  const oldQty = yield* select(selectServerQty, item.id);
  const currency = yield* select(selectCurrencyName);
  const noticeType = (yield* select(currentNoticeTypeSelector)) ?? undefined;

  let newQty: number | undefined;
  let response: ApiResponse<CartItemAnswer>;
  let isLastWish = false;
  try {
    response = yield* call(api.addOrUpdateItemInCart, qty, item.id, currency, noticeType);
    newQty = yield* getQtyAfter(api, change, response);
    isLastWish = (yield* select(selectPendingChange, item.id))?.last === change;
  } finally {
    expectStatus(item.id);
    yield* put(itemStatusActions.update(change, newQty));
  }

  if (response.ok) {
    const {data = {}} = response;
    yield* followQuantity(api, change, data, {oldQty, newQty: newQty ?? qty, isLastWish});
    return;
  }
  const isMade = isLost(response) && newQty !== undefined && newQty !== oldQty;
  if (isMade || newQty === qty) {
    // What the cart costs now was in the answer.
    yield* reloadAround(item.id);
    if (isLastWish) {
      yield* tellQuantity(change, oldQty, newQty ?? qty);
    }
    change.onSuccess?.(item.id);
    return;
  }
  if (isLost(response)) {
    // The change may still be made.
    yield* put(cartActions.deleteItemCartRequest());
  }
  if (response.status === 422) {
    yield* reloadAround(item.id);
  } else if (!isTimeout(response)) {
    yield* put(
      cartActions.cartUpdateItemFailure({
        item,
        oldQty: newQty ?? oldQty,
        shouldRemoveFromRestrictedList,
        toManyRequestError: response.status === 429,
      }),
    );
  }
  if (isLastWish) {
    yield* tellFailure(response, NOT_CHANGED);
  }
}

function* followRemoval({item, algo, onSuccess}: Removal, qty: number, oldSum: number) {
  yield* delay(TimeDelay.delay500);
  yield* put(catalogActions.itemsDeliveryRequest({itemsId: [item.id]}));
  const status = yield* select(selectItemStatus, item.id);
  const price = getPrice(item);
  IvuAnalytics.setCartSum(Math.max(0, oldSum - Math.trunc(qty * price)) || 0);
  IvuAnalytics.delFromCart(
    Number(item.sid),
    qty,
    REMOVED.withRow,
    algo,
    getInstance()?.getCurrentRoute(),
    getMaxQty(status),
  );
  const maxPrice = item.price_max ?? price;
  YMetrica.removeCartItem(item.sid ?? 0, item.name ?? '', price, maxPrice, qty);
  if (!(status.is_enough && status.is_available_in_settlement)) {
    yield* put(cartActions.getCartNoticesRequest());
  }
  onSuccess?.(item.id);
}

function* removeRow(api: Api, change: Removal) {
  const {item, onSuccess} = change;
  const oldQty = yield* select(selectServerQty, item.id);
  const {sum: oldSum = 0} = yield* select(cartInfoSelector);

  let response: ApiResponse | undefined;
  let isGone = false;
  try {
    const row = yield* findRow(api, item.id);
    response = row?.id ? yield* call(api.removeItemFromCart, row.id) : undefined;
    if (response && isLost(response)) {
      isGone = (yield* askForRow(api, item.id))?.qty === 0;
    } else {
      isGone = response ? response.ok || isUnknownRow(response) : row !== undefined;
    }
  } finally {
    yield* put(itemStatusActions.update(change, isGone ? 0 : oldQty));
  }

  if (!response?.ok) {
    expectStatus(item.id);
  }
  if (!isGone) {
    yield* put(cartActions.cartRemoveItemFailure(item));
    yield* tellFailure(response, 'Не удалось удалить товар. Попробуйте еще раз');
  } else if (response?.ok) {
    yield* put(cartActions.cartRemoveItemSuccess({item, qty: oldQty}));
    if (itemInStockSelector(yield* select(selectItemStatus, item.id))) {
      yield* spawn(offerReturn, item, oldQty);
    }
    yield* followRemoval(change, oldQty, oldSum);
  } else {
    yield* put(cartActions.cartRemoveItemSuccess({item}));
    onSuccess?.(item.id);
  }
}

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
    waiting.flush().filter(isClearing).forEach(waiting.put);
    MutableConstants.idsUpdateItemStatus = [];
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
    } else {
      yield* race([work, take(isSignOut)]);
    }
    if (!waiting.isEmpty()) {
      continue;
    }
    if (selections.length) {
      yield* call(reloadSelected, selections);
      selections = [];
    }
    if (hasRemovedRows && !(yield* select(currentNoticeTypeSelector))) {
      yield* put(cartActions.deleteItemCartRequest());
    }
    hasRemovedRows = false;
    refresh = yield* fork(contained, refreshStatuses, api, change);
  }
}

/** Follows the items' statuses, without which nobody knows whether small quantities cost extra. */
export function* showRetailToast() {
  const reminders = yield* select(({cart}: RootState) => cart.retailToastsData);
  if (!reminders?.length) {
    return;
  }
  yield* put(cartActions.setNeedShowToast({clearIds: reminders.map(({id}) => id)}));
  for (const {id} of reminders) {
    const {cart_item, retail_fee_markup} = yield* select(selectItemStatus, id);
    const {cost, count = 0} = retail_fee_markup ?? {};
    const qty = cart_item?.qty ?? 0;
    if (cost && qty > 0 && qty < count) {
      const text = quantityNotices.retailFeeMarkup(cost, count);
      yield* put(stuffActions.showToastMessage({toastType: toastType.info, text}));
    }
  }
}
