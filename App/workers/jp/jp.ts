import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {JPPurchase} from 'App/api/records/jp';
import {Constants} from 'App/config/Constants';
import {withoutNulls} from 'App/helpers/server/coerce';
import {getFormErrors, isClientError, isOutcomeUnknown} from 'App/helpers/server/errors';
import {
  jpActions,
  requestsInOrderSelector,
  selectIsConfirming,
  selectIsOrderUpdating,
  selectPurchase,
  toSelectedIds,
} from 'App/store/jp';
import {placedOrderActions} from 'App/store/order/placedOrders';
import type {RootState} from 'App/store/rootReducer';
import {selectUserID, userActions} from 'App/store/user';
import {restartOnChange, rollBack, whenSettled} from 'App/workers/mutations';
import {call, put, select} from 'typed-redux-saga';

type Request<Name extends keyof typeof jpActions> = ReturnType<(typeof jpActions)[Name]>;

const changesOfPurchase = [
  whenSettled(jpActions.addOrDeleteFromOrderRequest, jpActions.addOrDeleteAllFromOrderRequest),
  jpActions.purchaseChanged.type,
  jpActions.markPurchaseStale.type,
];

const getPurchaseOf = ({ok, data}: ApiResponse<JPPurchase>) => (ok && data?.id ? data : undefined);

export function* getPurchase(api: Api, {purchaseId}: Request<'getPurchaseRequest'>) {
  const response = yield* restartOnChange(
    () => call(api.getPurchase, purchaseId),
    changesOfPurchase,
  );
  const purchase = getPurchaseOf(response);
  yield* put(purchase ? jpActions.getPurchaseSuccess(purchase) : jpActions.getPurchaseFailure());
}

/** The requests' prices are always in roubles, the currency in which organisers pay. */
export function* getRequests(
  api: Api,
  {page, sort, purchaseId, filter}: Request<'getRequestsRequest'>,
) {
  const {ok, data} = yield* call(api.getJPRequests, page, sort, purchaseId, filter);
  yield* put(
    ok && data ? jpActions.getRequestsSuccess(withoutNulls(data)) : jpActions.getRequestsFailure(),
  );
}

export function* getRequestsInOrder(
  api: Api,
  {purchaseId, page}: Request<'getRequestsInOrderRequest'>,
) {
  const {ok, data} = yield* call(api.getJPRequestsInOrder, purchaseId, page);
  yield* put(
    ok && data
      ? jpActions.getRequestsInOrderSuccess(withoutNulls(data))
      : jpActions.getRequestsInOrderFailure(),
  );
}

const NOT_CHANGED = 'Не удалось изменить заказ. Попробуйте ещё раз';

/**
 * Stores the purchase with the new selection. If the change has failed, undoes it and shows a
 * message. `response` is undefined if no purchase was loaded, so that nothing could be sent.
 * `selectShown` returns what the user sees of the change.
 */
function* finishSelection(
  choice: {type: string},
  response: ApiResponse<JPPurchase> | undefined,
  selectShown: (state: RootState) => unknown,
) {
  const purchase = response && getPurchaseOf(response);
  if (purchase) {
    yield* put(jpActions.purchaseChanged(purchase));
    return;
  }
  if (!response || !isClientError(response)) {
    // Reload the purchase: either it wasn't loaded, or the server may have made the change although
    // the response was lost.
    yield* put(jpActions.markPurchaseStale());
  }
  yield* rollBack(choice, selectShown, response, NOT_CHANGED);
}

/**
 * Adds a request to the order or removes it. The server expects the whole selection, so this
 * changes the selection from its last response.
 */
export function* addOrDeleteFromOrder(api: Api, choice: Request<'addOrDeleteFromOrderRequest'>) {
  const {requestId, isInOrder} = choice;
  const purchase = yield* select(selectPurchase);
  const others = toSelectedIds(purchase).filter(id => id !== requestId);
  const ids = isInOrder ? [...others, requestId] : others;
  // Send nothing if the purchase isn't loaded, because `ids` would then replace the whole selection
  // with this single request.
  const response = purchase && (yield* call(api.addToJPOrder, purchase.id, ids.join(',')));
  yield* finishSelection(choice, response, state =>
    requestsInOrderSelector(state).includes(requestId),
  );
}

export function* addOrDeleteAllFromOrder(
  api: Api,
  choice: Request<'addOrDeleteAllFromOrderRequest'>,
) {
  const purchase = yield* select(selectPurchase);
  const response =
    purchase && (yield* call(api.addToAllSelectedJPOrder, purchase.id, choice.isAllSelected));
  // If the change fails, `finishSelection` shows a message. It shows none while another change is
  // pending, because the order is still updating then.
  yield* finishSelection(choice, response, selectIsOrderUpdating);
}

export function* confirmOrder(api: Api, choice: Request<'confirmOrderRequest'>) {
  const {orderId} = choice;
  const {confirmedByOrg} = Constants.jpRequestStatus;
  const response = yield* call(api.updateJPOrder, orderId, confirmedByOrg);
  if (response.ok) {
    yield* put(
      jpActions.updateOrderSuccess(orderId, {jp_order_status_id: confirmedByOrg, ...response.data}),
    );
    yield* put(jpActions.markPurchaseStale());
  } else {
    const selectShown = (state: RootState) => selectIsConfirming(state, orderId);
    yield* rollBack(choice, selectShown, response, 'Не удалось подтвердить заявку');
  }
}

export function* updateOrder(
  api: Api,
  {orderId, comment, onSuccess, onFailure}: Request<'updateOrderRequest'>,
) {
  const response = yield* call(api.updateJPOrder, orderId, undefined, comment);
  if (response.ok) {
    yield* put(jpActions.updateOrderSuccess(orderId, {comment, ...response.data}));
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
  }
}

/**
 * After a lost response, checks whether the server has cancelled the request. `updateRequestJP`
 * only loads the request, in spite of its name.
 */
function* isCancelled(api: Api, requestId: number, statusId: number) {
  const {ok, data} = yield* call(api.updateRequestJP, requestId);
  return ok && data?.jp_order?.jp_order_status_id === statusId;
}

export function* cancelRequest(
  api: Api,
  {
    jpOrderId,
    reasonId,
    reasonText,
    statusId = Constants.declineJPStatus.bySupplier,
    onSuccess,
    onFailure,
  }: Request<'cancelJPRequest'>,
) {
  const response = yield* call(api.cancelJP, jpOrderId, reasonId, reasonText, statusId);
  const isDone =
    response.ok || (isOutcomeUnknown(response) && (yield* isCancelled(api, jpOrderId, statusId)));
  if (!isDone) {
    onFailure?.(getFormErrors(response));
    return;
  }
  yield* put(jpActions.updateOrderSuccess(jpOrderId, {jp_order_status_id: statusId}));
  yield* put(jpActions.markPurchaseStale());
  yield* put(placedOrderActions.orderChanged());
  onSuccess?.();
  // Load the request again, because the name of its new status comes from the server.
  const {ok, data} = yield* call(api.updateRequestJP, jpOrderId);
  if (ok && data?.id) {
    yield* put(jpActions.updateRequestJPSuccess(data));
  }
}

export function* openPurchase(
  api: Api,
  {date, onSuccess, onFailure}: Request<'openPurchaseRequest'>,
) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.openPurchase, date, userId) : undefined;
  const purchase = response && getPurchaseOf(response);
  if (!purchase) {
    if (response && !isClientError(response)) {
      // Reload the user's data, because the purchase may be open although the response was lost.
      // The screen then shows the purchase instead of the form.
      yield* put(userActions.userRequest());
    }
    onFailure?.(getFormErrors(response));
    return;
  }
  yield* put(jpActions.purchaseChanged(purchase));
  yield* put(jpActions.setRequestTab('all'));
  yield* put(userActions.updateUserData({active_jp_purchase: purchase}));
  yield* put(userActions.userRequest());
  onSuccess?.();
}

/** Reloads the user afterwards, because their data contains the active purchase. */
export function* closePurchase(
  api: Api,
  {purchaseId, onSuccess, onFailure}: Request<'closePurchaseRequest'>,
) {
  const response = yield* call(api.closePurchase, purchaseId);
  const purchase = getPurchaseOf(response);
  if (!purchase) {
    onFailure?.(getFormErrors(response));
    return;
  }
  yield* put(jpActions.purchaseChanged(purchase));
  yield* put(userActions.userRequest());
  onSuccess?.();
}

export function* getCancelReasons(api: Api) {
  const {ok, data} = yield* call(api.getJPCancelReasons);
  yield* put(
    ok && data?.items
      ? jpActions.jpCancelReasonsSuccess(data.items)
      : jpActions.jpCancelReasonsFailure(),
  );
}

export function* setDefaultOrganizer(
  api: Api,
  {organizerId, onSuccess, onFailure}: Request<'setDefaultJpOrganizerRequest'>,
) {
  const userId = yield* select(selectUserID);
  const response = userId ? yield* call(api.defaultJpOrganizer, organizerId, userId) : undefined;
  if (response?.ok) {
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
  }
}
