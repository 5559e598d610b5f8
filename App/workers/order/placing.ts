import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {YMetrica} from 'App/analytics/YMetrica';
import type {Api} from 'App/api/Api';
import type {DeliveryService} from 'App/api/records/delivery';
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
import type {Draft} from 'App/store/draft';
import {giftActions} from 'App/store/gift';
import {itemStatusActions, selectItemStatusAllItems} from 'App/store/itemStatus';
import {jpActions} from 'App/store/jp';
import {getSelectedCityId} from 'App/store/location';
import type {OrderChoices} from 'App/store/order/choices';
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

/** Whether the order is delivered to an address. `service` is its delivery service. */
const isForAddress = (order: OrderRecord, service: DeliveryService | null) => {
  if (order.jp_delivery_address_id) {
    return true;
  }
  if (!service) {
    return false;
  }
  // If the service has no type, only the user's choice says whether it delivers to a pickup point
  // or an address.
  const chosenType = order.pickup_point_id ? deliveryType.pickup : deliveryType.address;
  return (service.type ?? chosenType) === deliveryType.address;
};

/**
 * Returns the order in the format that the server expects, without an address that the chosen
 * delivery doesn't use. Payment after receipt (`postPaymentId`) replaces the normal payment method.
 */
function* toRecordForServer(order: OrderRecord) {
  const service = yield* select(selectDeliveryTypeById);
  const {postPaymentId, ...record} = toOrderRequest(order, yield* select(selectPurchaseId));
  return {
    ...(isForAddress(order, service) ? record : omit(record, ['userDeliveryAddress'])),
    ...(postPaymentId && {paymentTypeId: postPaymentId}),
    settlementId: yield* select(getSelectedCityId),
  };
}

/**
 * Message for an order that may exist. Guests have no order list to check, so they have to look for
 * an email or SMS.
 */
const selectUnknownMessage = (state: RootState) =>
  selectUser(state)
    ? 'Пока неизвестно, оформлен ли заказ. Проверьте список заказов, прежде чем оформлять его ещё раз'
    : 'Пока неизвестно, оформлен ли заказ. Проверьте, нет ли о нём письма или СМС, прежде чем оформлять его ещё раз';
const NO_ORDER = 'Заказ не оформлен. Попробуйте ещё раз';

const logOrderErrors = (errors: FieldErrors) => {
  for (const [name, message] of Object.entries(flattenErrors(getFieldErrors(errors)))) {
    const isAddress = name.startsWith('userDeliveryAddress.');
    logEvent('order_form_error', {
      external: {[isAddress ? 'error_delivery' : 'error_checkout']: message},
    });
  }
};

/**
 * Returns the items that product cards in the app show as being in the cart. These cards have to
 * refetch after an order, or the user would change the quantity of items that they have already
 * ordered.
 */
const getIdsInCart = (state: RootState) =>
  Object.values(selectItemStatusAllItems(state)).flatMap(statuses =>
    Object.keys(statuses)
      .map(Number)
      .filter(id => statuses[id]?.cart_item?.qty),
  );

function* refreshAfterOrder() {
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

function* updateUserAfterOrder({type, person_type}: OrderRecord) {
  if (yield* select(({gift}: RootState) => gift.userPromotion.id)) {
    yield* put(giftActions.clearAllGifts());
  }
  const user = yield* select(selectUser);
  // Orders that go to an organiser are always for a private person, so they don't change the user's
  // own type.
  const isForOrganizer = type === orderTypes.jpOrganizer;
  if (user && person_type && person_type !== user.person_type && !isForOrganizer) {
    yield* put(userActions.updateUserData({person_type}));
  }
  // From now on, the checkout can copy the home address of the last order.
  yield* put(userActions.disableResetOrder());
}

/** Clears the errors of the previous attempt, except those that say how to confirm the order. */
function* clearPreviousErrors() {
  const {errors} = yield* select(selectOrderDraft);
  const names = Object.keys(errors).filter(name => !CONFIRMATION_ERRORS.includes(name));
  yield* put(orderDraftActions.orderClearErrors(names));
}

const toPlaced = (order: OrderRecord, created: Pick<PlacedOrder, 'id'>): PlacedOrder => {
  const placed: PlacedOrder = {...order, ...withoutNulls(created)};
  // Remove the payment data if nothing has to be paid yet, because some responses contain an empty
  // payment.
  const isToPay = !isOrderPaidLater(order) || !!getPaymentLink(placed.payment_form_data ?? {});
  return isToPay ? placed : {...placed, payment_form_data: undefined};
};

type Outcome = {
  placed?: PlacedOrder;
  /**
   * Set if an earlier attempt has placed the order, and it lacks changes that the user has made
   * since.
   */
  areChangesMissed?: boolean;
  errors?: FieldErrors;
  /** Set if the server has rejected the order and no earlier attempt can have placed it. */
  isRefused?: boolean;
};

/**
 * Fields that say where an order goes, who receives it and how it is paid. Differences in other
 * fields don't count, because these may change automatically when the items leave the cart.
 */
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

/**
 * Whether the user has changed essential fields since they sent the order that was placed.
 * `latestOrder` contains their changes.
 */
const lacksChanges = ({order: placedOrder, isRestored}: SentOrder, latestOrder: OrderRecord) =>
  ESSENTIAL.some(name => {
    if (isRestored && !(name in placedOrder)) {
      // Ignore fields that a restored order lacks, because the device stores only some fields.
      return false;
    }
    return latestOrder[name] !== undefined && !isEqual(latestOrder[name], placedOrder[name]);
  });

/**
 * Checks whether one of the candidates was placed, because the response was lost. Returns the
 * placed order, the errors in `refusal` if none was placed, or a message if that stays unknown.
 */
function* lookForOrder(
  api: Api,
  snapshot: Promise<SentOrder>,
  {candidates, refusal = {error: NO_ORDER}}: {candidates: SentOrder[]; refusal?: FieldErrors},
): SagaGenerator<Outcome> {
  yield* put(placingActions.createOrderLost(candidates));
  const found = yield* findLostOrder(api, snapshot, candidates);
  if (found === 'unknown') {
    return {errors: {error: yield* select(selectUnknownMessage)}};
  }
  if (found === 'notPlaced') {
    return {errors: refusal};
  }
  const {order} = yield* call(() => snapshot);
  const areChangesMissed = lacksChanges(found.sent, order);
  return {placed: toPlaced(found.sent.order, found.created), areChangesMissed};
}

/**
 * Sends an order and returns the placed order or the errors. If the server doesn't confirm the
 * order although it may exist, looks for it. `snapshot` contains the orders and cart items that
 * existed before.
 */
function* sendOrder(
  api: Api,
  order: OrderRecord,
  snapshot: Promise<SentOrder>,
): SagaGenerator<Outcome> {
  const response = yield* call(api.createOrder, yield* toRecordForServer(order));
  const created = response.ok ? response.data : undefined;
  if (created?.id) {
    return {placed: toPlaced(order, {...created, id: created.id})};
  }
  const refusal = isClientError(response) ? getFormErrors(response) : undefined;
  // After a lost response, this order or an earlier one with the same items may exist.
  const candidates = yield* findCandidates(snapshot, refusal);
  if (candidates.length) {
    return yield* lookForOrder(api, snapshot, {candidates, refusal});
  }
  if (refusal?.cart) {
    // The server has rejected the cart, so look for the order. The request may have been repeated
    // automatically, and its first copy may have placed the order and emptied the cart.
    const firstCopy = yield* findOriginalOrder(api, snapshot);
    if (firstCopy) {
      return {placed: toPlaced(order, firstCopy)};
    }
  }
  return {errors: refusal, isRefused: true};
}

/**
 * Stores the placed order or its errors, and reports them to analytics. Then refetches everything
 * that the order may have changed. `draft` is the draft that was sent.
 */
function* handleOutcome({placed, errors = {}, isRefused}: Outcome, draft: Draft<OrderChoices>) {
  if (placed) {
    const {id, total = 0, items_count = 0} = placed;
    IvuAnalytics.order(id, total, placed.re_ordering_id ? 'active_orders' : 'order_checkout');
    YMetrica.purchase(total, id, items_count);
    yield* put(placingActions.createOrderSuccess(placed));
    yield* updateUserAfterOrder(placed);
  } else {
    logOrderErrors(errors);
    yield* put(orderDraftActions.validateOrderFailure(draft, errors));
  }
  // Refetch even after an unknown outcome, because the order may exist.
  if (!isRefused) {
    yield* refreshAfterOrder();
  }
}

/**
 * Places an order. Returns the placed order or the errors. Only one order can be placed at a time:
 * while an earlier one is being sent, or looked for after a lost response, returns an empty object.
 */
export function* placeOrder(api: Api, order: OrderRecord) {
  if (yield* select(selectIsPlacing)) {
    return {};
  }
  yield* put(placingActions.createOrderStart());
  yield* clearPreviousErrors();
  const draft = yield* select(selectOrderDraft);
  const state = yield* select((all: RootState) => all);
  const snapshot = takeOrderSnapshot(api, state, order);
  const forgetSentOrder = saveSentOrder(snapshot, selectUserID(state));
  let outcome: Outcome = {};
  try {
    outcome = yield* sendOrder(api, order, snapshot);
    if (order.jp_requests && !outcome.placed) {
      // Refetch the joint purchase, so that the organiser sees what is left to order before trying
      // again.
      yield* put(jpActions.markPurchaseStale());
    }
  } finally {
    // If the session has ended, keep the stored order, so that the user gets the result after
    // signing in again.
    if (!(yield* cancelled())) {
      forgetSentOrder();
    }
    if (!outcome.placed) {
      yield* put(placingActions.createOrderFailure());
    }
  }
  yield* handleOutcome(outcome, draft);
  const {placed, areChangesMissed, errors = {}} = outcome;
  return placed ? {placed, areChangesMissed} : {errors, edition: draft.edition};
}

/** Places an order and shows the user the result, whichever screen they are on by then. */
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
 * Forgets the lost orders after one was found. If the user orders the same items again, that is a
 * new order.
 */
const clearLostOrders = () => placingActions.createOrderLost([]);

/**
 * Ends the search for a sent order, so that the user can place orders again. In spite of its name,
 * `createOrderFailure` doesn't say here that the order wasn't placed.
 */
const endSearch = () => placingActions.createOrderFailure();

/**
 * Looks for an order that was sent before the app or the session ended, and tells the user whether
 * it was placed. They can't place another order until then.
 */
export function* findSentOrder(
  api: Api,
  {sent}: ReturnType<typeof placingActions.findSentOrderRequest>,
) {
  // After a lost session, the checkout that sent the order is still open and continues with the
  // placed order. After a restart of the app, a dialog shows the result instead.
  const isCheckoutOpen = yield* select(
    ({order}: RootState) => !!order.submitted && !order.placedOrder,
  );
  let outcome: Outcome = {};
  try {
    outcome = yield* lookForOrder(api, Promise.resolve(sent), {candidates: [sent]});
    if (outcome.placed) {
      yield* put(clearLostOrders());
    }
  } finally {
    yield* put(endSearch());
  }
  const {placed} = outcome;
  if (placed && isCheckoutOpen) {
    yield* put(placingActions.createOrderSuccess(placed));
    showPlacedOrder(placed);
  } else {
    showRecoveredOrder(outcome);
  }
  yield* call(clearSentOrder);
  yield* refreshAfterOrder();
}

const PIN_TOO_SOON = 423;
const PIN_REFUSED = 403;
const TOO_MANY = 429;

/**
 * Sends the user a confirmation code for their order. `onSuccess` also reports why the server sends
 * none: too many requests ("limit"), or a number that gets no codes ("decline").
 */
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
    // The shop sends no codes to this number, so the user confirms the order in a phone call.
    const withoutCode = {pin_code: Constants.pinCode.decline};
    yield* put(orderDraftActions.proposeOrderData(withoutCode, {contact_phone: phone}));
    onSuccess?.('decline');
  } else if (response.ok || code === PIN_TOO_SOON) {
    // If the server refuses another code so soon, the user can enter the last one, which was sent
    // only moments ago.
    yield* put(placingActions.pinCodeSuccess(phone));
    onSuccess?.('sent');
  } else {
    onFailure?.(getFormErrors(response));
  }
}
