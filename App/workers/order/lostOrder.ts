import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {ItemStatus} from 'App/api/records/item';
import type {ActualOrder, OrderRecord, PlacedOrder} from 'App/api/records/order';
import {TimeDelay} from 'App/config/TimeDelay';
import {toList} from 'App/helpers/server/coerce';
import type {FieldErrors} from 'App/helpers/server/errors';
import {getSelectedCityId} from 'App/store/location';
import type {SentOrder} from 'App/store/order/placing';
import type {RootState} from 'App/store/rootReducer';
import {selectPurchaseId, selectUser} from 'App/store/user';
import {findCurrentOrders} from 'App/store/user/profilePage';
import {retryWithBackoff} from 'App/workers/retryWithBackoff';
import {isGuestResponse} from 'App/workers/user/endedSession';
import {parseProfile} from 'App/workers/user/profilePage';
import {uniq} from 'es-toolkit/array/uniq';
import {all, call, delay, race, type SagaGenerator, select} from 'typed-redux-saga';

/**
 * How many times to look for an order. The server may still be processing it after the request has
 * failed.
 */
const ATTEMPTS = 3;

/** How many of the order's items to check. They leave the cart together, so a few are enough. */
const MAX_CHECKED_ITEMS = 20;

type ListedOrder = Pick<PlacedOrder, 'id' | 'total' | 'items_count'>;
type FoundOrder = {sent: SentOrder; created: ListedOrder};
type LoadList = (api: Api) => Promise<ApiResponse<ListedOrder[]>>;

/**
 * Lists in which a new order can appear. The first list may omit the order until it is paid. The
 * second list contains all active orders.
 */
const LISTS: readonly LoadList[] = [
  async api => {
    const response = await api.getOrderWithSelectedItem();
    return response.ok ? {...response, data: toList(response.data?.items)} : response;
  },
  async api => {
    const response = await api.getUserProfileData();
    if (!response.ok) {
      return response;
    }
    // If the session has ended, the response contains no orders. Treat it as failed, or an older
    // order that appears later would be mistaken for the new one.
    if (isGuestResponse('getUserProfileData', response)) {
      return {ok: false, status: 401, problem: 'CLIENT_ERROR'};
    }
    const orders = findCurrentOrders(toList(parseProfile(response.data))) as ActualOrder[];
    return {...response, data: orders.map(({id, total_cost}) => ({id, total: total_cost}))};
  },
];

/**
 * Returns the id of the earlier order, or of the user's own joint purchase, that the items are
 * added to.
 */
const getJoinedId = (state: RootState, {re_ordering_id, jp_purchase_id}: OrderRecord) => {
  const isOwnPurchase = jp_purchase_id === selectPurchaseId(state);
  return re_ordering_id ?? (isOwnPurchase ? jp_purchase_id : undefined);
};

/** Returns the items that leave the user's cart with the order. */
const getGoods = ({order, cart}: RootState, {jp_requests}: OrderRecord, joinedId?: number) => {
  if (jp_requests) {
    // Skip the participants' items, because they were never in the organiser's cart.
    return [];
  }
  // Items for an earlier order are the selected rows of the cart. For a new order, the checkout has
  // its own list.
  return joinedId
    ? cart.itemList.filter(row => row.is_calculated_cart)
    : toList(order.summary.data?.items);
};

/**
 * Records the existing orders and the ordered items before an order is sent, so that the order can
 * be found if its response is lost. Sending the order doesn't wait for this.
 */
export const takeOrderSnapshot = async (
  api: Api,
  state: RootState,
  order: OrderRecord,
): Promise<SentOrder> => {
  const joinedId = getJoinedId(state, order);
  const goods = getGoods(state, order, joinedId);
  // Guests have no order lists. Items that are added to another order are looked up in the cart
  // instead.
  const lists = joinedId || !selectUser(state) ? [] : LISTS;
  const responses = await Promise.all(lists.map(loadList => loadList(api)));
  return {
    order,
    joinedId,
    goodIds: goods.slice(0, MAX_CHECKED_ITEMS).map(({id}) => id),
    known: responses.map(({ok, data}) => (ok ? toList(data).map(({id}) => id) : undefined)),
  };
};

/** Fields that the server reports as wrong if another order already contains the items. */
const MISSING_ITEM_FIELDS = ['cart', 'items', 'subtotal', 'jp_requests'];

/**
 * Returns the lost orders that contain all items of this order. If the server has placed one of
 * them, these items have already left the cart.
 */
const findWithSameItems = (lostOrders: readonly SentOrder[], {order, goodIds}: SentOrder) =>
  lostOrders.filter(
    lost =>
      lost.order.jp_requests === order.jp_requests &&
      goodIds.every(id => lost.goodIds.includes(id)),
  );

/**
 * Returns the orders that may exist although their responses were lost: this order, unless it was
 * rejected, and earlier ones with the same items. `refusal` contains the errors if the server has
 * rejected this order.
 */
export function* findCandidates(snapshot: Promise<SentOrder>, refusal?: FieldErrors) {
  const {lostOrders} = yield* select((state: RootState) => state.order);
  if (!refusal) {
    // The server hasn't rejected this order, so it may exist, too.
    const thisOrder = yield* call(() => snapshot);
    // Skip attempts to add the items to a different order. They count as successful if the cart is
    // empty, but this order may have emptied it.
    const earlierOrders = findWithSameItems(lostOrders, thisOrder).filter(
      ({joinedId}) => joinedId === thisOrder.joinedId,
    );
    return [...earlierOrders, thisOrder];
  }
  // The rejection may mean that an earlier order, whose response was lost, already contains the
  // items.
  const mayItemsBeOrdered = MISSING_ITEM_FIELDS.some(name => refusal[name]);
  if (!lostOrders.length || !mayItemsBeOrdered) {
    return [];
  }
  return findWithSameItems(lostOrders, yield* call(() => snapshot));
}

/**
 * Whether an order in a list was placed after `sent` was sent. `sent.known` contains the order ids
 * of all lists from before.
 */
const isNewSince = (sent: SentOrder, orderId: number, listIndex: number) => {
  const knownIds = sent.known[listIndex];
  if (!knownIds) {
    // The list failed to load before, so it can't show which orders are new.
    return false;
  }
  // Ignore orders with a lower id: they are older, and the list has only omitted them until now.
  const hasHighestId = knownIds.every(id => id < orderId);
  const wasInOtherList = sent.known.some(ids => ids?.includes(orderId));
  return hasHighestId && !wasInOtherList;
};

/**
 * Looks for a new order in one of the lists. If several candidates could have created it, returns
 * the last of them.
 */
function* findInList(api: Api, listIndex: number, candidates: readonly SentOrder[]) {
  const loadList = LISTS[listIndex];
  if (!loadList || !candidates.some(({known}) => known[listIndex])) {
    return;
  }
  const response = yield* retryWithBackoff(() => call(loadList, api));
  for (const listed of response?.ok ? toList(response.data) : []) {
    const sent = candidates.findLast(candidate => isNewSince(candidate, listed.id, listIndex));
    if (sent) {
      // Set empty payment data, so that the order counts as unpaid. Only the server knows the
      // payment link.
      return {sent, created: {...listed, payment_form_data: {}}};
    }
  }
}

function* findInLists(api: Api, sent: readonly SentOrder[]): SagaGenerator<FoundOrder | undefined> {
  const found = yield* all(
    LISTS.map((_loadList, listIndex) => call(findInList, api, listIndex, sent)),
  );
  return found.find(Boolean);
}

/**
 * Looks for an order that was placed by the first copy of a repeated request. Browsers and Android
 * repeat a request if the connection breaks before the response. The first copy then empties the
 * cart, and the second one is rejected.
 */
export function* findOriginalOrder(api: Api, snapshot: Promise<SentOrder>) {
  const find = function* () {
    return yield* findInLists(api, [yield* call(() => snapshot)]);
  };
  const {found} = yield* race({found: call(find), late: delay(TimeDelay.delay3000)});
  return found?.created;
}

function* loadItemStatuses(api: Api, ids: number[]) {
  const cityId = yield* select(getSelectedCityId);
  const response = ids.length
    ? yield* retryWithBackoff(() => call(api.getItemStatus, ids, cityId))
    : undefined;
  return response?.ok ? toList(response.data?.items) : [];
}

/**
 * Returns whether the ordered items are still in the cart. Returns "unknown" if their statuses
 * failed to load.
 */
const locateItems = (goodIds: number[], statuses: ItemStatus[]) => {
  if (goodIds.length && !statuses.length) {
    return 'unknown';
  }
  const itemsInCart = statuses.filter(({cart_item}) => cart_item?.qty);
  if (!itemsInCart.length) {
    return 'noneInCart';
  }
  return itemsInCart.length === statuses.length ? 'allInCart' : 'someInCart';
};

/**
 * Looks for an order whose response was lost. Either it is new in the user's order lists, or its
 * items have left the cart for the order that they were added to. Returns "unknown" if it can't
 * find out whether the order exists.
 */
export function* findLostOrder(
  api: Api,
  snapshot: Promise<SentOrder>,
  candidates: readonly SentOrder[],
): SagaGenerator<FoundOrder | 'notPlaced' | 'unknown'> {
  // If the items were added to an earlier order, only the cart shows this, because the order lists
  // contain no new order.
  const addition = candidates.find(({joinedId}) => joinedId);
  // Check only the items of the last attempt, because the user may have removed the other items
  // from the cart. If the last attempt has no items, check those of all candidates.
  const {goodIds: lastGoodIds} = yield* call(() => snapshot);
  const goodIds = lastGoodIds.length
    ? lastGoodIds
    : uniq(candidates.flatMap(order => order.goodIds));
  let location: ReturnType<typeof locateItems> = 'unknown';
  for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
    yield* delay(TimeDelay.delay2000);
    const {found, statuses} = yield* all({
      found: call(findInLists, api, candidates),
      statuses: call(loadItemStatuses, api, goodIds),
    });
    if (found) {
      return found;
    }
    location = locateItems(goodIds, statuses);
    if (location === 'unknown') {
      return 'unknown';
    }
    // If the items have left the cart, they were added to the earlier order.
    if (location === 'noneInCart' && addition?.joinedId) {
      return {sent: addition, created: {id: addition.joinedId}};
    }
  }
  // If all items are still in the cart, the order wasn't placed.
  return location === 'allInCart' ? 'notPlaced' : 'unknown';
}
