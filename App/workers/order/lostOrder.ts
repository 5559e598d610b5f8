import type {Api} from 'App/api/Api';
import type {OrderRecord} from 'App/api/records/order';
import {TimeDelay} from 'App/config/TimeDelay';
import {toList} from 'App/helpers/server/answers';
import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';
import {selectPurchaseId, selectUser} from 'App/store/user';
import {keepTrying} from 'App/workers/keepTrying';
import {call, delay, select} from 'typed-redux-saga';

/** The server may be at work on an order for a while after its answer was given up. */
const LOOKS = 3;

/** Goods leave the cart together: so many tell of all. */
const FEW = 20;

/** What is ordered out of the cart: goods ticked there join another order, the checkout has its own list. */
const getGoods = ({order, cart}: RootState, isJoining: boolean) =>
  isJoining
    ? cart.itemList.filter(row => row.is_calculated_cart)
    : toList(order.summary.data?.items);

/** What is there when an order goes out: should its answer get lost, nothing else tells the new order from others. */
export const lookBefore = (api: Api, state: RootState, order: OrderRecord) => {
  const {re_ordering_id, jp_purchase_id, jp_requests} = order;
  const isOwnPurchase = jp_purchase_id === selectPurchaseId(state);
  const joinedId = re_ordering_id ?? (isOwnPurchase ? jp_purchase_id : undefined);
  // Participants' goods never were in the cart.
  const goods = jp_requests ? [] : getGoods(state, !!joinedId);
  return {
    joinedId,
    goodIds: goods.slice(0, FEW).map(({id}) => id),
    // The order doesn't wait for it. Guests have no list.
    orders: joinedId || !selectUser(state) ? undefined : api.getOrderWithSelectedItem(),
  };
};

/**
 * An order whose answer was lost: it is new among the buyer's orders, or its goods have left the cart for the
 * one that they join. Null when nobody can tell whether there is one.
 */
export function* findLostOrder(
  api: Api,
  {joinedId, goodIds, orders}: ReturnType<typeof lookBefore>,
) {
  const known = orders && (yield* call(() => orders));
  const knownIds = known?.ok ? toList(known.data?.items).map(({id}) => id) : undefined;
  const cityId = yield* select(getSelectedCityId);
  let areAllLeft = false;
  for (let look = 0; look < LOOKS; look++) {
    yield* delay(TimeDelay.delay2000);
    if (knownIds) {
      const listed = yield* keepTrying(() => call(api.getOrderWithSelectedItem));
      const newest = listed?.ok ? listed.data?.items?.[0] : undefined;
      if (newest && !knownIds.includes(newest.id)) {
        return newest;
      }
    }
    if (goodIds.length) {
      const response = yield* keepTrying(() => call(api.getItemStatus, goodIds, cityId));
      const statuses = response?.ok ? toList(response.data?.items) : [];
      const left = statuses.filter(({cart_item}) => cart_item?.qty);
      if (!statuses.length) {
        return null;
      }
      if (joinedId && !left.length) {
        return {id: joinedId};
      }
      areAllLeft = left.length === statuses.length;
    }
  }
  return areAllLeft ? undefined : null;
}
