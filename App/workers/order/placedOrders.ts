import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import {Constants} from 'App/config/Constants';
import {toList, toRecords, withoutNulls} from 'App/helpers/server/coerce';
import {getErrorMessage, isOutcomeUnknown} from 'App/helpers/server/errors';
import type {IsHere} from 'App/navigation/rememberPage';
import {categoryActions} from 'App/store/category';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {activeOrderActions} from 'App/store/order/activeOrders';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {stuffActions} from 'App/store/stuff';
import {selectCurrencyName, selectUser, userActions} from 'App/store/user';
import {selectProfileQueryKey} from 'App/store/user/profilePage';
import {retryWithBackoff} from 'App/workers/retryWithBackoff';
import {showFailure} from 'App/workers/showFailure';
import {call, put, select} from 'typed-redux-saga';
import {handleOrderChangeFailure} from './handleOrderChangeFailure';

type Request<Name extends keyof typeof placedOrderActions> = ReturnType<
  (typeof placedOrderActions)[Name]
>;

/**
 * Refetches the profile, the bonus balance and the home page, which all depend on the active
 * orders.
 */
export function* refreshAfterOrderChange() {
  yield* put(userActions.profileDataRequest(yield* select(selectProfileQueryKey)));
  if (yield* select(selectUser)) {
    yield* put(userActions.getBonusBalanceRequest());
  }
  yield* put(
    categoryActions.homeBlocksRequest({row_num: 0, reset: true, isCheckOrderReadyWidget: true}),
  );
}

function* showCancellation(orderId: number) {
  const isCancelled = (yield* select(({order}) => order.cancelledIds)).includes(orderId);
  yield* put(
    stuffActions.showToastMessage(
      isCancelled
        ? {
            toastType: Constants.toastType.success,
            text: `Заказ № ${orderId} ждёт отмены. Это может занять несколько минут`,
          }
        : {toastType: Constants.toastType.warning, text: 'Сейчас этот заказ нельзя отменить'},
    ),
  );
  yield* put(placedOrderActions.orderChanged());
}

const CAN_BE_CANCELLED = 'active';

/**
 * Opens the cancellation form. If the order is already being cancelled or can't be cancelled any
 * more, shows a message instead.
 */
export function* getOrderCancelReason(
  api: Api,
  {orderId}: Request<'getOrderCancelReasonRequest'>,
  isHere: IsHere,
) {
  const response = yield* call(api.getOrderCancelReason, orderId);
  if (!isHere()) {
    // The user has left the screen, so don't show the result.
    return;
  }
  if (!response.ok) {
    yield* showFailure(response, 'Не удалось узнать, можно ли отменить заказ. Попробуйте ещё раз');
  } else if (response.data?.status === CAN_BE_CANCELLED) {
    const reasons = toList(response.data.reasons);
    yield* put(stuffActions.showSwipeModal('OrderCancel', {orderId, reasons}));
  } else {
    yield* showCancellation(orderId);
  }
}

/**
 * After a lost response, checks whether the order was cancelled. If it can no longer be cancelled,
 * the request has succeeded.
 */
function* wasCancelled(api: Api, orderId: number) {
  const response = yield* retryWithBackoff(() => call(api.getOrderCancelReason, orderId));
  const status = response?.ok ? response.data?.status : undefined;
  return !!status && status !== CAN_BE_CANCELLED;
}

/**
 * Reports why an order or invoice wasn't cancelled. The server's reasons often belong to no field,
 * so they are combined into `error`.
 */
function* reportFailure(response: ApiResponse, {onFailure}: FormCallbacks<void>) {
  const reasons = toRecords(response.data)?.filter(({field}) => !field);
  const error = reasons?.map(getErrorMessage).filter(Boolean).join('\n');
  yield* handleOrderChangeFailure(response, {
    onFailure: errors => onFailure?.(error ? {...errors, error} : errors),
  });
}

export function* cancelOrder(
  api: Api,
  {orderID, reasons, comment, ...reply}: Request<'cancelOrderRequest'>,
) {
  const response = yield* call(api.cancelOrder, orderID, reasons, comment);
  if (response.ok || (isOutcomeUnknown(response) && (yield* wasCancelled(api, orderID)))) {
    reply.onSuccess?.();
    yield* put(placedOrderActions.cancelOrderSuccess(orderID));
    yield* showCancellation(orderID);
  } else {
    yield* reportFailure(response, reply);
  }
}

export function* cancelCheck(api: Api, {checkID, ...reply}: Request<'cancelCheckRequest'>) {
  const response = yield* call(api.cancelCheck, checkID);
  if (response.ok) {
    reply.onSuccess?.();
    yield* put(placedOrderActions.orderChanged());
  } else {
    yield* reportFailure(response, reply);
  }
}

export function* getActiveOrders(api: Api) {
  const {ok, data} = yield* call(api.getOrderAdditional, yield* select(selectCurrencyName));
  yield* put(
    ok
      ? activeOrderActions.activeOrdersSuccess(toList(withoutNulls(data?.items)))
      : activeOrderActions.activeOrdersFailure(),
  );
}
