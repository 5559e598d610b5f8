import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {YMetrica} from 'App/analytics/YMetrica';
import type {Api} from 'App/api/Api';
import type {OrderRecord, PlacedOrder} from 'App/api/records/order';
import {Constants} from 'App/config/Constants';
import {MutableConstants} from 'App/config/MutableConstants';
import {CONFIRMATION_ERRORS} from 'App/helpers/order/confirmation';
import {isOrderPaidLater} from 'App/helpers/order/paidLater';
import {getPaymentLink} from 'App/helpers/order/paymentPage';
import {toRecord, withoutNulls} from 'App/helpers/server/coerce';
import {
  type FieldErrors,
  flattenErrors,
  getFieldErrors,
  getFormErrors,
  isClientError,
} from 'App/helpers/server/errors';
import {cartActions} from 'App/store/cart';
import {getPersonalRecommendationsIds} from 'App/store/catalog/itemLists';
import {giftActions} from 'App/store/gift';
import {itemStatusActions, selectItemStatusAllItems} from 'App/store/itemStatus';
import {jpActions} from 'App/store/jp';
import {getSelectedCityId} from 'App/store/location';
import {selectDeliveryTypeById} from 'App/store/order/deliveryChoices';
import {orderDraftActions, selectOrderDraft} from 'App/store/order/draft';
import {getPaymentTypeId} from 'App/store/order/paymentChoices';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {placingActions, type SentOrder, selectIsPlacing} from 'App/store/order/placing';
import type {RootState} from 'App/store/rootReducer';
import {clearSentOrder, saveSentOrder} from 'App/store/storage/sentOrder';
import {selectPurchaseId, selectUser, selectUserID, userActions} from 'App/store/user';
import {omit} from 'es-toolkit/object/omit';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {call, cancelled, put, type SagaGenerator, select} from 'typed-redux-saga';
import {findCandidates, findLostOrder, findOriginalOrder, takeOrderSnapshot} from './lostOrder';
import {
  showMissedChanges,
  showOrderErrors,
  showPlacedOrder,
  showRecoveredOrder,
} from './orderOutcome';
import {toOrderRequest} from './orderRequest';

const {orderTypes, deliveryType} = Constants;

/** The record that the order service takes: without what the chosen delivery has no use for. */
function* toRecordForServer(order: OrderRecord) {
  const service = yield* select(selectDeliveryTypeById);
  // Of a service without a type only the buyer's choice says where it goes.
  const chosenType = order.pickup_point_id ? deliveryType.pickup : deliveryType.address;
  const isAddressed =
    (service && (service.type ?? chosenType) === deliveryType.address) ||
    !!order.jp_delivery_address_id;
  const {postPaymentId, ...record} = toOrderRequest(order, yield* select(selectPurchaseId));
  return {
    ...(isAddressed ? record : omit(record, ['userDeliveryAddress'])),
    ...(postPaymentId && {paymentTypeId: postPaymentId}),
    settlementId: yield* select(getSelectedCityId),
  };
}

/** Guests have no list of orders. */
const selectUnknown = (state: RootState) =>
  selectUser(state)
    ? 'Пока неизвестно, оформлен ли заказ. Проверьте список заказов, прежде чем оформлять его ещё раз'
    : 'Пока неизвестно, оформлен ли заказ. Проверьте, нет ли о нём письма или SMS, прежде чем оформлять его ещё раз';
const NO_ORDER = 'Заказ не оформлен. Попробуйте ещё раз';

const logOrderErrors = (errors: FieldErrors) => {
  for (const [name, message] of Object.entries(flattenErrors(getFieldErrors(errors)))) {
    const isAddress = name.startsWith('userDeliveryAddress.');
    logEvent('order_form_error', {
      external: {[isAddress ? 'error_delivery' : 'error_checkout']: message},
    });
  }
};

/** Goods that cards anywhere in the app show as lying in the cart: there they could be added to what was ordered. */
const getIdsInCart = (state: RootState) =>
  Object.values(selectItemStatusAllItems(state)).flatMap(statuses =>
    Object.keys(statuses)
      .map(Number)
      .filter(id => statuses[id]?.cart_item?.qty),
  );

/** All that shows what an order has changed, or may have changed. */
function* refreshShown() {
  yield* put(cartActions.cartRequest({page: 1}));
  const listId = MutableConstants.screens.cart;
  const recommended = yield* select(getPersonalRecommendationsIds);
  for (const ids of [recommended, yield* select(getIdsInCart)]) {
    if (ids.length) {
      yield* put(itemStatusActions.itemStatusRequest({ids, listId}));
    }
  }
  yield* put(placedOrderActions.orderChanged());
}

function* followOrder({type, person_type}: OrderRecord) {
  if (yield* select(({gift}: RootState) => gift.userPromotion.id)) {
    yield* put(giftActions.clearAllGifts());
  }
  const user = yield* select(selectUser);
  // A request to an organiser is nobody's but the user's own, whomever he orders for elsewhere.
  const isForOrganizer = type === orderTypes.jpOrganizer;
  if (user && person_type && person_type !== user.person_type && !isForOrganizer) {
    yield* put(userActions.updateUserData({person_type}));
  }
  yield* put(userActions.disableResetOrder());
}

/** What was wrong before says nothing of this attempt. How the order is confirmed stays. */
function* forgetRefusals() {
  const {errors} = yield* select(selectOrderDraft);
  const names = Object.keys(errors).filter(name => !CONFIRMATION_ERRORS.includes(name));
  yield* put(orderDraftActions.orderClearErrors(names));
}

const toPlaced = (order: OrderRecord, created: Pick<PlacedOrder, 'id'>): PlacedOrder => {
  const placed: PlacedOrder = {...order, ...withoutNulls(created)};
  // Some answers have an empty payment in place of none.
  const isToPay = !isOrderPaidLater(order) || !!getPaymentLink(placed.payment_form_data ?? {});
  return isToPay ? placed : {...placed, payment_form_data: undefined};
};

type Outcome = {
  placed?: PlacedOrder;
  /** It went out with an earlier press, and lacks what its buyer has chosen since. */
  areChangesMissed?: boolean;
  errors?: FieldErrors;
  /** Nothing has come of it for certain. */
  isRefused?: boolean;
};

/** Where an order goes, to whom, and how it is paid. The rest may have changed by itself when its goods left the cart. */
const ESSENTIAL = [
  'deliveryTypeId',
  'pickup_point_id',
  'userDeliveryAddress',
  'addressManager',
  'person_type',
  'legalEntity',
  'contact_name',
  'contact_phone',
  'paymentTypeId',
] as const satisfies (keyof OrderRecord)[];

const lacksChanges = ({order, isRestored}: SentOrder, wanted: OrderRecord) =>
  ESSENTIAL.some(
    name =>
      wanted[name] !== undefined &&
      !isEqual(wanted[name], order[name]) &&
      // What wasn't stored may have been the same.
      (!isRestored || name in order),
  );

/** Looks for an order whose answer was lost among those that it may be. */
function* lookForOrder(
  api: Api,
  before: Promise<SentOrder>,
  {candidates, refusal = {error: NO_ORDER}}: {candidates: SentOrder[]; refusal?: FieldErrors},
): SagaGenerator<Outcome> {
  yield* put(placingActions.createOrderLost(candidates));
  const found = yield* findLostOrder(api, before, candidates);
  if (found) {
    const {order} = yield* call(() => before);
    const areChangesMissed = lacksChanges(found.sent, order);
    return {placed: toPlaced(found.sent.order, found.created), areChangesMissed};
  }
  return {errors: found === null ? {error: yield* select(selectUnknown)} : refusal};
}

function* sendOrder(
  api: Api,
  order: OrderRecord,
  before: Promise<SentOrder>,
): SagaGenerator<Outcome> {
  const response = yield* call(api.createOrder, yield* toRecordForServer(order));
  const {id, ...created} = (response.ok && response.data) || {};
  if (id) {
    return {placed: toPlaced(order, {...created, id})};
  }
  const refusal = isClientError(response) ? getFormErrors(response) : undefined;
  const candidates = yield* findCandidates(before, refusal);
  if (candidates.length) {
    return yield* lookForOrder(api, before, {candidates, refusal});
  }
  const firstCopy = refusal?.cart ? yield* findOriginalOrder(api, before) : undefined;
  return firstCopy ? {placed: toPlaced(order, firstCopy)} : {errors: refusal, isRefused: true};
}

/**
 * Places one order, however often it is asked to: nothing comes of another one before its answer is there,
 * even a lost one.
 */
export function* placeOrder(api: Api, order: OrderRecord) {
  if (yield* select(selectIsPlacing)) {
    return {};
  }
  yield* put(placingActions.createOrderStart());
  yield* forgetRefusals();
  const seen = yield* select(selectOrderDraft);
  const state = yield* select((all: RootState) => all);
  const before = takeOrderSnapshot(api, state, order);
  const forget = saveSentOrder(before, selectUserID(state));
  let outcome: Outcome = {};
  try {
    outcome = yield* sendOrder(api, order, before);
    if (order.jp_requests && !outcome.placed) {
      // What is left to order shows before the organiser can try again.
      yield* put(jpActions.purchaseOutdated());
    }
  } finally {
    // Whoever's session has ended meanwhile hears of it in the next one.
    if (!(yield* cancelled())) {
      forget();
    }
    if (!outcome.placed) {
      yield* put(placingActions.createOrderFailure());
    }
  }
  const {placed, areChangesMissed, errors = {}} = outcome;
  if (placed) {
    const {id, total = 0, items_count = 0} = placed;
    IvuAnalytics.order(id, total, placed.re_ordering_id ? 'active_orders' : 'order_checkout');
    YMetrica.purchase(total, id, items_count);
    yield* put(placingActions.createOrderSuccess(placed));
    yield* followOrder(placed);
  } else {
    logOrderErrors(errors);
    yield* put(orderDraftActions.validateOrderFailure(seen, errors));
  }
  if (!outcome.isRefused) {
    yield* refreshShown();
  }
  return placed ? {placed, areChangesMissed} : {errors, edition: seen.edition};
}

/** Places an order, and tells its buyer what became of it, wherever he is by then. */
export function* createOrder(
  api: Api,
  {order, onSuccess, onFailure}: ReturnType<typeof placingActions.createOrderRequest>,
) {
  const {placed, areChangesMissed, errors, edition} = yield* placeOrder(api, order);
  if (placed) {
    onSuccess?.(placed);
    showPlacedOrder(placed);
    if (areChangesMissed) {
      showMissedChanges(placed);
    }
  } else if (errors) {
    onFailure?.(errors);
    yield* showOrderErrors(order, errors, edition);
  }
}

/**
 * Looks for an order that went out before the app ended, and tells its buyer what became of it. Until then he places no
 * other.
 */
export function* findSentOrder(
  api: Api,
  {sent}: ReturnType<typeof placingActions.findSentOrderRequest>,
) {
  // Where only the session has ended, the checkout that has sent it is still there, and leads its buyer on.
  const isOpen = yield* select(({order}: RootState) => !!order.submitted && !order.placedOrder);
  let outcome: Outcome = {};
  try {
    outcome = yield* lookForOrder(api, Promise.resolve(sent), {candidates: [sent]});
    if (outcome.placed) {
      // Another order of the same goods is a new one.
      yield* put(placingActions.createOrderLost([]));
    }
  } finally {
    yield* put(placingActions.createOrderFailure());
  }
  const {placed} = outcome;
  if (placed && isOpen) {
    yield* put(placingActions.createOrderSuccess(placed));
    showPlacedOrder(placed);
  } else {
    showRecoveredOrder(outcome);
  }
  yield* call(clearSentOrder);
  yield* refreshShown();
}

const PIN_TOO_SOON = 423;
const PIN_REFUSED = 403;
const TOO_MANY = 429;

/** Sends the buyer a code for his order. */
export function* getOrderPin(
  api: Api,
  {phone, onlyPhone, onSuccess, onFailure}: ReturnType<typeof placingActions.pinCodeRequest>,
) {
  const paymentTypeId = onlyPhone ? undefined : yield* select(getPaymentTypeId);
  const response = yield* call(api.getPinCode, phone, paymentTypeId);
  const {code, status} = toRecord(response.data);
  if (code === PIN_REFUSED && status === TOO_MANY) {
    onSuccess?.('limit');
  } else if (code === PIN_REFUSED) {
    const withoutCode = {pin_code: Constants.pinCode.decline};
    yield* put(orderDraftActions.proposeOrderData(withoutCode, {contact_phone: phone}));
    onSuccess?.('decline');
  } else if (response.ok || code === PIN_TOO_SOON) {
    // Too soon for another one: the last has only just been sent.
    yield* put(placingActions.pinCodeSuccess(phone));
    onSuccess?.('sent');
  } else {
    onFailure?.(getFormErrors(response));
  }
}
