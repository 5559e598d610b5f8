import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {CartInfo, CartResponse} from 'App/api/records/cart';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {toList} from 'App/helpers/server/coerce';
import {getFormErrors, isClientError} from 'App/helpers/server/errors';
import {
  cartActions,
  cartDiscountsSelector,
  cartInfoSelector,
  cartPageSelector,
} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {getPersonalRecommendationsIds, toTypeBadges} from 'App/store/catalog/itemLists';
import {selectDefaultSortName, sortSelector} from 'App/store/catalog/sorts';
import {giftActions} from 'App/store/gift';
import {itemStatusActions, selectItemIdsWhere} from 'App/store/itemStatus';
import {placedOrderActions} from 'App/store/order/placedOrders';
import type {RootState} from 'App/store/rootReducer';
import {selectCurrencyName, selectUserID, userActions} from 'App/store/user';
import {restartOnChange, whenSettled} from 'App/workers/mutations';
import {retryForever, retryWithBackoff} from 'App/workers/retryWithBackoff';
import {showAddFailure, showFailure} from 'App/workers/showFailure';
import type {ReadOnlyApi} from 'App/workers/withRetries';
import {uniq} from 'es-toolkit/array/uniq';
import {call, put, select} from 'typed-redux-saga';

type Request<Name extends keyof typeof cartActions> = ReturnType<(typeof cartActions)[Name]>;

const cartSort = Constants.sortType.cart;
const {itemStatusRequest} = itemStatusActions;

const idsOf = (rows: {id: number}[]) => rows.map(({id}) => id);

/** Whether some rows aren't selected although the order must contain all of them. */
const hasRowsLeftOut = ({partialPurchaseEnabled, sumCartNotCalculated = 0}: CartInfo = {}) =>
  !partialPurchaseEnabled && sumCartNotCalculated > 0;

/** Whether a discount was reached or lost. This changes the prices of all rows. */
export const hasChangedDiscounts = (before: CartInfo, after: CartInfo) => {
  const old = cartDiscountsSelector({cart: {info: before}});
  return Object.values(cartDiscountsSelector({cart: {info: after}})).some(({id, isComplete}) => {
    const oldDiscount = old[id];
    return oldDiscount && Boolean(oldDiscount.isComplete) !== Boolean(isComplete);
  });
};

const selectionSettled = whenSettled(
  cartActions.changeCalculatedItemRequest,
  cartActions.changeCalculatedOrderRequest,
);

/**
 * Treats a response without cart data as a failure. Even the response for an empty cart contains a
 * count or a list.
 */
const checkCart = (response: ApiResponse<CartResponse>): ApiResponse<CartResponse> =>
  !response.ok || response.data?.itemList || response.data?.info?.itemsCount !== undefined
    ? response
    : {ok: false, problem: 'UNKNOWN_ERROR'};

const changesOfRows = [
  itemStatusActions.update.type,
  selectionSettled,
  userActions.setCurrencySuccess.type,
];

function* loadPage(api: Api, page: number | undefined, sort: string) {
  const read = function* () {
    const currency = yield* select(selectCurrencyName);
    return yield* call(() => api.getCart(page, sort, currency, 1));
  };
  return checkCart(yield* restartOnChange(read, changesOfRows));
}

type PageRequest = Partial<Omit<Request<'cartRequest'>, 'type'>>;

/**
 * Loads a page of the cart. If the order must contain all rows, but some aren't selected, selects
 * them and loads the page again, because the sums depend on the selection.
 */
function* loadSelectedPage(api: Api, page: number | undefined, sort: string) {
  const response = yield* loadPage(api, page, sort);
  if (!response.ok || !hasRowsLeftOut(response.data?.info)) {
    return response;
  }
  const selectAllResponse = yield* call(api.changeCalculatedCartItem, undefined, true);
  return selectAllResponse.ok ? yield* loadPage(api, page, sort) : selectAllResponse;
}

/** Returns the response, so that the caller can retry. */
function* loadCart(
  api: Api,
  {page, sort: newSort, isCalculated: keepsDeliveryDates, isChangeItems}: PageRequest,
) {
  if (newSort) {
    // Save the sort order before the request, because a newer request may cancel this saga.
    yield* put(catalogActions.setSort(newSort, cartSort));
  }
  const sort = yield* select(sortSelector, cartSort);
  const response = yield* loadSelectedPage(api, page, sort);
  if (!response.ok) {
    yield* put(cartActions.cartFailure(page));
    return response;
  }

  const {data = {}} = response;
  const {info = {}, meta, itemList = []} = data;
  const ids = idsOf(itemList);
  const {cart: listId} = MutableConstants.screens;
  yield* put(catalogActions.setTypeBadges(toTypeBadges(meta?.badges)));
  yield* put(cartActions.cartSuccess({data, page, sort: sort || undefined, isChangeItems}));
  if (ids.length) {
    yield* put(itemStatusRequest({ids, listId}));
  }
  // Load the unavailable rows now if there are no more pages, because they are below all other
  // rows.
  if (page === 1 && (meta?.pageCount ?? 0) <= 1 && info.notAvailableItemsCount) {
    yield* put(cartActions.getUnavailableCartRequest(1));
  }
  IvuAnalytics.setCartSum(info.sum ?? 0);
  if (!keepsDeliveryDates && ids.length) {
    yield* put(catalogActions.itemsDeliveryRequest({itemsId: ids, withoutStatus: true, listId}));
  }
  return response;
}

function* reloadPages(api: Api, retry: typeof retryWithBackoff) {
  for (let page = 1; page <= (yield* select(cartPageSelector)); page++) {
    yield* call(retry, () => loadCart(api, {page, isCalculated: true, isChangeItems: true}));
  }
}

/**
 * Reloads all loaded pages and updates their rows in place. Stops retrying after a while, because
 * the next changes to the cart may be waiting for the end of this reload.
 */
export const reloadCartPages = (api: Api) => reloadPages(api, retryWithBackoff);

/**
 * Loads a page of the cart:
 * - Page 1 replaces the whole list. Later pages add to it.
 * - With `isChangeItems`, the page only updates its own rows. Without a page number, all loaded
 *   pages reload in this way.
 *
 * Retries after a failure, because otherwise the cart tab would look as if the cart were empty.
 */
export function* getCart(api: Api, request: PageRequest) {
  const {page, isChangeItems} = request;
  const replacesList = !isChangeItems && (page ?? 1) <= 1;
  if (replacesList) {
    yield* call(retryForever, () => loadCart(api, request));
    return;
  }
  if (yield* select(({cart}: RootState) => cart.isListReloading)) {
    // Reload the whole list, because the last attempt has failed or was cancelled by this request.
    yield* call(retryForever, () => loadCart(api, {page: 1}));
    return;
  }
  if (!page) {
    yield* call(reloadPages, api, retryForever);
    return;
  }
  const oldInfo = yield* select(cartInfoSelector);
  yield* call(retryForever, () => loadCart(api, request));
  if (hasChangedDiscounts(oldInfo, yield* select(cartInfoSelector))) {
    // Also reload the other pages, because a discount was reached or lost, which changes the prices
    // of all rows.
    yield* call(reloadCartPages, api);
  }
}

export function* reloadLastPage() {
  yield* put(cartActions.cartRequest({page: yield* select(cartPageSelector)}));
}

/**
 * Loads the number of items at startup or after a sign-out, and then the cart if it contains any.
 */
export function* getCartInfo(api: Api) {
  let response = yield* call(api.getCartInfo);
  if (response.status === 401) {
    // Start a new session and try again, because the server has lost the old one. Guests have a
    // session, too.
    yield* call(api.getSession);
    response = yield* call(api.getCartInfo);
  }
  if (!response.ok || response.data?.itemsCount === undefined) {
    // Load the cart anyway. If the cart fails to load, its screen shows the error.
    yield* put(cartActions.cartRequest());
    return;
  }
  const {data} = response;
  yield* put(cartActions.getCartInfoSuccess(data));
  if (data.itemsCount) {
    yield* put(cartActions.cartRequest());
  } else {
    IvuAnalytics.setCartSum(0);
  }
}

/**
 * Loads the notices and gifts above the cart's rows early, so that they appear together with the
 * rows.
 */
export function* requestCartHeader() {
  yield* put(cartActions.getCartNoticesRequest());
  yield* put(giftActions.getUserPromotionRequest());
}

export function* getCartNotices(api: ReadOnlyApi) {
  const response = yield* call(api.getCartNotices);
  // If the request fails, keep the old notices.
  if (response.ok) {
    yield* put(cartActions.getCartNoticesSuccess(toList(response.data)));
  }
}

export function* getUnavailableCart(api: Api, {page}: Request<'getUnavailableCartRequest'>) {
  const response = yield* call(api.getUnavailableCart, page);
  if (!response.ok) {
    yield* put(cartActions.getUnavailableCartFailure());
    return;
  }
  const {data = {}} = response;
  yield* put(cartActions.getUnavailableCartSuccess(data, page));
  yield* put(
    itemStatusRequest({ids: idsOf(data.itemList ?? []), listId: MutableConstants.screens.cart}),
  );
}

export function* clearUnavailableItems(api: Api) {
  const response = yield* call(api.removeItemsFromCart, 'unavailable');
  if (response.ok) {
    yield* put(cartActions.getCartNoticesRequest());
    yield* put(cartActions.clearUnavailableItemsSuccess());
  } else {
    yield* showFailure(response, 'Не удалось удалить товары. Попробуйте еще раз');
  }
  yield* put(cartActions.cartRequest({isChangeItems: true}));
}

/**
 * Reloads the cart and the statuses of its items, because the server may have emptied the cart
 * although the response was lost.
 */
function* reloadAfterFailedClearing() {
  const inCart = yield* select(selectItemIdsWhere, ({cart_item}) => !!cart_item?.qty);
  MutableConstants.idsUpdateItemStatus = uniq([...MutableConstants.idsUpdateItemStatus, ...inCart]);
  yield* put(cartActions.cartRequest({page: 1}));
}

/** Removes the rows with the ids in `items` from the cart, or all rows if there is no `items`. */
export function* clearCart(api: Api, {items, onSuccess}: Request<'clearCartRequest'>) {
  const userId = yield* select(selectUserID);
  const response = items ? yield* call(api.removeItemsFromCart, items) : yield* call(api.clearCart);
  if (!response.ok) {
    yield* put(cartActions.clearCartFailure());
    // Don't report the failure after a sign-out, because the app empties the cart then, not the
    // user.
    if (userId === (yield* select(selectUserID))) {
      yield* showFailure(response, 'Не удалось удалить товары. Попробуйте еще раз');
    }
    yield* reloadAfterFailedClearing();
    return;
  }
  yield* put(cartActions.getCartNoticesRequest());
  // If some rows are left, the reload below sets their sum.
  IvuAnalytics.setCartSum(0);
  onSuccess?.();
  const recommendedIds = yield* select(getPersonalRecommendationsIds);
  yield* put(cartActions.clearCartSuccess(items));
  yield* put(cartActions.cartRequest({page: 1}));
  if (recommendedIds) {
    yield* put(itemStatusRequest({ids: recommendedIds, listId: MutableConstants.screens.cart}));
  }
}

/**
 * Reloads the cart and all item statuses after the server has added items. If an item card still
 * had the old quantity, the next press on it would reduce the quantity in the cart.
 */
export function* refreshAfterAdding(sort?: string) {
  yield* put(cartActions.cartRequest({page: 1, sort}));
  const ids = yield* select(selectItemIdsWhere, () => true);
  if (ids.length) {
    yield* put(itemStatusRequest({ids}));
  }
}

export function* repeatOrder(api: Api, {orderId, onSuccess}: Request<'repeatOrderRequest'>) {
  const response = yield* call(api.repeatOrder, orderId);
  yield* put(placedOrderActions.freeOrder(orderId));
  if (!isClientError(response)) {
    // Reload the cart even if the response was lost, because the items may be in it.
    yield* call(refreshAfterAdding, yield* select(selectDefaultSortName, cartSort));
  }
  if (response.ok) {
    onSuccess?.();
  } else {
    yield* showAddFailure(response, 'Не удалось повторить заказ. Попробуйте ещё раз');
  }
}

export function* massAdditionToCart(
  api: Api,
  {items, onSuccess, onFailure}: Request<'massAdditionToCartRequest'>,
) {
  const response = yield* call(api.massAdditionToCart, items);
  if (!isClientError(response)) {
    yield* call(refreshAfterAdding);
  }
  if (response.ok) {
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
    yield* showAddFailure(response);
  }
}

export function* getDiscounts(api: ReadOnlyApi, {id}: Request<'getDiscountsRequest'>) {
  const response = yield* call(api.getDiscounts, id);
  if (response.ok && response.data?.items) {
    yield* put(cartActions.getDiscountsSuccess(response.data));
  }
}
