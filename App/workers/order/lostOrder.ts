import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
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

/** The server may be at work on an order for a while after its answer was given up. */
const LOOKS = 3;

/** Goods leave the cart together: so many tell of all. */
const FEW = 20;

type ListedOrder = Pick<PlacedOrder, 'id' | 'total' | 'items_count'>;
type FoundOrder = {sent: SentOrder; created: ListedOrder};
type AskForList = (api: Api) => Promise<ApiResponse<ListedOrder[]>>;

/** Where a new order shows: the first list may lack it until it is paid, the second has all that is under way. */
const LISTS: readonly AskForList[] = [
  async api => {
    const response = await api.getOrderWithSelectedItem();
    return response.ok ? {...response, data: toList(response.data?.items)} : response;
  },
  async api => {
    const response = await api.getUserProfileData();
    if (!response.ok) {
      return response;
    }
    // Without a session nobody knows what its buyer has ordered: the first order seen later would pass for the new one.
    if (isGuestResponse('getUserProfileData', response)) {
      return {ok: false, status: 401, problem: 'CLIENT_ERROR'};
    }
    const orders = findCurrentOrders(toList(parseProfile(response.data))) as ActualOrder[];
    return {...response, data: orders.map(({id, total_cost}) => ({id, total: total_cost}))};
  },
];

/** What is ordered out of the cart: goods ticked there join another order, the checkout has its own list. */
const getGoods = ({order, cart}: RootState, isJoining: boolean) =>
  isJoining
    ? cart.itemList.filter(row => row.is_calculated_cart)
    : toList(order.summary.data?.items);

/** Notes what is there when an order goes out. The order doesn't wait for it. */
export const takeOrderSnapshot = async (
  api: Api,
  state: RootState,
  order: OrderRecord,
): Promise<SentOrder> => {
  const {re_ordering_id, jp_purchase_id, jp_requests} = order;
  const isOwnPurchase = jp_purchase_id === selectPurchaseId(state);
  const joinedId = re_ordering_id ?? (isOwnPurchase ? jp_purchase_id : undefined);
  // Participants' goods never were in the cart.
  const goods = jp_requests ? [] : getGoods(state, !!joinedId);
  // Guests have no lists.
  const lists = joinedId || !selectUser(state) ? [] : LISTS;
  const answers = await Promise.all(lists.map(ask => ask(api)));
  return {
    order,
    joinedId,
    goodIds: goods.slice(0, FEW).map(({id}) => id),
    known: answers.map(({ok, data}) => (ok ? toList(data).map(({id}) => id) : undefined)),
  };
};

/** What the server holds against an order whose goods have gone into another one. */
const WITHOUT_GOODS = ['cart', 'items', 'subtotal', 'jp_requests'];

/**
 * The orders of which one may be there, though no answer has said so: this one, unless it was refused, and those
 * before it that were to have the same goods.
 */
export function* findCandidates(before: Promise<SentOrder>, refusal?: FieldErrors) {
  const {lostOrders} = yield* select((state: RootState) => state.order);
  if (refusal && !(lostOrders.length && WITHOUT_GOODS.some(name => refusal[name]))) {
    return [];
  }
  const sent = yield* call(() => before);
  const repeated = lostOrders.filter(
    ({order, goodIds}) =>
      order.jp_requests === sent.order.jp_requests &&
      // Once one of them has its goods, none are left.
      sent.goodIds.every(id => goodIds.includes(id)),
  );
  return refusal
    ? repeated
    : [...repeated.filter(({joinedId}) => joinedId === sent.joinedId), sent];
}

/** A new entry belongs to the last order before which it wasn't there. What a list has left out until now is older. */
function* findInList(api: Api, place: number, sent: readonly SentOrder[]) {
  const ask = LISTS[place];
  if (!ask || !sent.some(({known}) => known[place])) {
    return;
  }
  const response = yield* retryWithBackoff(() => call(ask, api));
  for (const listed of response?.ok ? toList(response.data) : []) {
    const found = sent.findLast(
      ({known}) =>
        known[place]?.every(id => id < listed.id) && !known.some(ids => ids?.includes(listed.id)),
    );
    if (found) {
      // Where it is paid only the server knows.
      return {sent: found, created: {...listed, payment_form_data: {}}};
    }
  }
}

function* findInLists(api: Api, sent: readonly SentOrder[]): SagaGenerator<FoundOrder | undefined> {
  const found = yield* all(LISTS.map((_ask, place) => call(findInList, api, place, sent)));
  return found.find(Boolean);
}

/**
 * Browsers and Android send a request again when the line breaks before its answer. Once the first copy has emptied the
 * cart, the second is refused, though the order is there.
 */
export function* findOriginalOrder(api: Api, before: Promise<SentOrder>) {
  const find = function* () {
    return yield* findInLists(api, [yield* call(() => before)]);
  };
  const {found} = yield* race({found: call(find), late: delay(TimeDelay.delay3000)});
  return found?.created;
}

function* askForGoods(api: Api, ids: number[]) {
  const cityId = yield* select(getSelectedCityId);
  const response = ids.length
    ? yield* retryWithBackoff(() => call(api.getItemStatus, ids, cityId))
    : undefined;
  return response?.ok ? toList(response.data?.items) : [];
}

/**
 * An order whose answer was lost: it is new among the buyer's orders, or its goods have left the cart for the
 * one that they join. Null when nobody can tell whether there is one.
 */
export function* findLostOrder(
  api: Api,
  before: Promise<SentOrder>,
  candidates: readonly SentOrder[],
) {
  const joining = candidates.find(({joinedId}) => joinedId);
  // What an earlier one was to have besides, the buyer may have taken out of the cart himself.
  const {goodIds: last} = yield* call(() => before);
  const goodIds = last.length ? last : uniq(candidates.flatMap(order => order.goodIds));
  let areAllLeft = false;
  for (let look = 0; look < LOOKS; look++) {
    yield* delay(TimeDelay.delay2000);
    const {found, goods} = yield* all({
      found: call(findInLists, api, candidates),
      goods: call(askForGoods, api, goodIds),
    });
    if (found) {
      return found;
    }
    if (goodIds.length && !goods.length) {
      return null;
    }
    const left = goods.filter(({cart_item}) => cart_item?.qty);
    if (joining?.joinedId && !left.length) {
      return {sent: joining, created: {id: joining.joinedId}};
    }
    areAllLeft = goods.length > 0 && left.length === goods.length;
  }
  return areAllLeft ? undefined : null;
}
