import {YMetrica} from 'App/analytics/YMetrica';
import type {Api} from 'App/api/Api';
import {Constants} from 'App/config/Constants';
import {flattenErrors, toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import type {IsHere} from 'App/navigation/rememberPage';
import {cartActions, cartInfoSelector} from 'App/store/cart';
import {cartNoticesSelector} from 'App/store/cart/notices';
import {jpActions} from 'App/store/jp';
import {selectedCity} from 'App/store/location';
import {activeOrderActions, selectActiveOrdersQueryKey} from 'App/store/order/activeOrders';
import {summaryActions} from 'App/store/order/summary';
import {hasFailedFor, type Query} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {stuffActions} from 'App/store/stuff';
import {selectUser, selectUserIsAdult, userActions} from 'App/store/user';
import {placeOrder} from 'App/workers/order/placing';
import type {Action} from 'redux';
import {put, select, take} from 'typed-redux-saga';

type CheckoutRequest = ReturnType<typeof cartActions.checkoutRequest>;

/**
 * Saves that the user is an adult. The text at the checkout button says that pressing it confirms
 * this.
 */
function* confirmAge(userId: number) {
  const {hasAdultGoods} = yield* select(cartInfoSelector);
  if (hasAdultGoods && !(yield* select(selectUserIsAdult))) {
    yield* put(userActions.setIsMatureRequest(userId));
  }
}

function* reportStart() {
  const {cart_summary_blocks, enoughItemsCount, itemsCount = 0} = yield* select(cartInfoSelector);
  YMetrica.beginCheckout(cart_summary_blocks?.cartTotalSum ?? 0, enoughItemsCount ?? itemsCount);
}

function* findNotice(accepted: readonly string[]) {
  const {preOrderNotices} = yield* select(cartNoticesSelector);
  const remainingNotices = preOrderNotices.filter(({id}) => !accepted.includes(id));
  return (
    remainingNotices.find(({isPreCheckoutNotice}) => isPreCheckoutNotice) ?? remainingNotices[0]
  );
}

/** Opens the next notice that the user hasn't confirmed yet. Returns whether there is one. */
function* stopAtNotice({accepted = [], isNewOrder}: CheckoutRequest, isHere: IsHere) {
  const notice = isNewOrder ? undefined : yield* findNotice(accepted);
  if (notice && isHere()) {
    const {id, screenTitle} = notice;
    getInstance()?.push('OtherItemList', {listType: id, title: screenTitle, accepted});
  }
  return notice !== undefined;
}

/** Returns undefined if the request has failed. */
function* requestAndWait<Data>(
  request: Action & {queryKey: string},
  ends: readonly {type: string}[],
  selectQuery: (state: RootState) => Query<Data>,
) {
  yield* put(request);
  yield* take(ends.map(({type}) => type));
  const query = yield* select(selectQuery);
  return hasFailedFor(query, request.queryKey) ? undefined : query.data;
}

/** Returns undefined if the request has failed. */
function* loadActiveOrders() {
  const {activeOrdersRequest, activeOrdersSuccess, activeOrdersFailure} = activeOrderActions;
  return yield* requestAndWait(
    activeOrdersRequest({queryKey: yield* select(selectActiveOrdersQueryKey)}),
    [activeOrdersSuccess, activeOrdersFailure],
    ({order}) => order.activeOrders,
  );
}

/**
 * Returns "allowed" if the checkout can start, or the minimum sum if the order is below it. Returns
 * "unknown" if the conditions fail to load, or don't say why the checkout isn't allowed.
 */
function* checkConditions() {
  const {orderConditionRequest, orderConditionSuccess, orderConditionFailure} = summaryActions;
  const city = yield* select(selectedCity);
  const {onlyRemoteGoods, sum = 0} = yield* select(cartInfoSelector);
  const conditions = yield* requestAndWait(
    // Don't use the checkout page's query key. Otherwise, the page would reuse these conditions
    // instead of loading those of its own order.
    orderConditionRequest({queryKey: 'cart', isRemote: onlyRemoteGoods}),
    [orderConditionSuccess, orderConditionFailure],
    ({order}) => order.conditions,
  );
  if (!conditions) {
    return 'unknown';
  }
  const {checkout_allowed, remote_allowed, min_order_sum = 0, order_sum = 0} = conditions;
  if (checkout_allowed || remote_allowed) {
    return 'allowed';
  }
  const hasMinimum = !!city.min_order_sum_rur || !!city.min_order_sum;
  // Ignore a sum of 0: the sum is missing, not too low.
  const isBelow = [sum, order_sum].some(amount => amount > 0 && amount < min_order_sum);
  return hasMinimum && isBelow ? {minOrderSum: min_order_sum} : 'unknown';
}

/**
 * Returns "earlierOrders" if the user can add the cart to an earlier order. Otherwise returns
 * whether the checkout can start, as `checkConditions` does. If the earlier orders fail to load,
 * returns "unknown", so that the user gets an error.
 */
function* findNextStep({isNewOrder}: CheckoutRequest) {
  if (!isNewOrder && (yield* select(selectUser))) {
    const orders = yield* loadActiveOrders();
    if (!orders) {
      return 'unknown';
    }
    if (orders.length) {
      return 'earlierOrders';
    }
  }
  return yield* checkConditions();
}

function* openNextStep(request: CheckoutRequest, isHere: IsHere) {
  if (yield* stopAtNotice(request, isHere)) {
    return;
  }
  getInstance()?.prepare('OrderSteps');
  const nextStep = yield* findNextStep(request);
  // Check again whether to continue: the user may have left the page in the meantime, or another
  // notice may have arrived.
  if (!isHere() || (yield* stopAtNotice(request, isHere))) {
    return;
  }
  if (nextStep === 'earlierOrders') {
    getInstance()?.navigate('StepsOrder', {screen: 'ActiveOrders', initial: true});
  } else if (nextStep === 'allowed') {
    getInstance()?.push('StepsOrder', {screen: 'OrderSteps'});
  } else if (nextStep === 'unknown') {
    yield* put(stuffActions.showSwipeModal('CheckoutFailure', {request}));
  } else {
    yield* put(stuffActions.showSwipeModal('MinimumSum', nextStep));
  }
}

export function* enterCheckout(_api: Api, request: CheckoutRequest, isHere: IsHere) {
  try {
    const user = yield* select(selectUser);
    if (user && !request.isNewOrder) {
      // Report only the start of a checkout. A request with `accepted` continues it after a notice.
      if (!request.accepted) {
        yield* reportStart();
      }
      yield* confirmAge(user.id);
    }
    yield* openNextStep(request, isHere);
  } finally {
    yield* put(cartActions.checkoutEnd());
  }
}

/** Adds the organiser's cart to their joint purchase. The server treats this as an order. */
export function* addToPurchase(
  api: Api,
  _action: ReturnType<typeof cartActions.addToPurchaseRequest>,
  isHere: IsHere,
) {
  try {
    const user = yield* select(selectUser);
    if (!user) {
      return;
    }
    const {placed, errors} = yield* placeOrder(api, {
      type: Constants.orderTypes.jpOrganizer,
      contact_email: user.email,
      contact_name: user.jp_organizer_name,
      contact_phone: user.phone,
      deliveryTypeId: Constants.deliveryTypes.manager,
      paymentTypeId: Constants.paymentTypes.manager,
      jp_purchase_id: user.active_jp_purchase?.id,
      settlement_id: user.settlement_id,
    });
    const {success, error} = Constants.toastType;
    if (errors) {
      const text = toMessage(Object.values(flattenErrors(errors))[0]);
      yield* put(stuffActions.showToastMessage({toastType: error, text}));
    } else if (placed && isHere()) {
      // Show all requests, because another filter could hide the new items.
      yield* put(jpActions.setRequestTab('all'));
      getInstance()?.navigate('JP', {screen: 'JPMain'});
    } else if (placed) {
      const text = 'Товары добавлены в совместную покупку';
      yield* put(stuffActions.showToastMessage({toastType: success, text}));
    }
  } finally {
    yield* put(cartActions.checkoutEnd());
  }
}
