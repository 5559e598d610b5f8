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

/** The profile and the home page show the orders that are under way, and the bonuses that these bring or take. */
export function* refreshAfterOrderChange() {
  yield* put(userActions.profileDataRequest(yield* select(selectProfileQueryKey)));
  if (yield* select(selectUser)) {
    yield* put(userActions.getBonusBalanceRequest());
  }
  yield* put(
    categoryActions.homeBlocksRequest({row_num: 0, reset: true, isCheckOrderReadyWidget: true}),
  );
}

/** The order's page shows what has become of it. */
function* tellCancellation(orderId: number) {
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

/** Asks for the reasons, or says that the order is being cancelled already, or can't be any more. */
export function* getOrderCancelReason(
  api: Api,
  {orderId}: Request<'getOrderCancelReasonRequest'>,
  isHere: IsHere,
) {
  const response = yield* call(api.getOrderCancelReason, orderId);
  if (!isHere()) {
    // Nobody wants to hear of it on another page.
    return;
  }
  if (!response.ok) {
    yield* showFailure(response, 'Не удалось узнать, можно ли отменить заказ. Попробуйте ещё раз');
  } else if (response.data?.status === CAN_BE_CANCELLED) {
    const reasons = toList(response.data.reasons);
    yield* put(stuffActions.showSwipeModal('OrderCancel', {orderId, reasons}));
  } else {
    yield* tellCancellation(orderId);
  }
}

/** After an answer that got lost: it could be cancelled until then. */
function* hasTakenBack(api: Api, orderId: number) {
  const response = yield* retryWithBackoff(() => call(api.getOrderCancelReason, orderId));
  const status = response?.ok ? response.data?.status : undefined;
  return !!status && status !== CAN_BE_CANCELLED;
}

/** Why an order or an invoice stays often concerns no field. */
function* refuseCancellation(response: ApiResponse, {onFailure}: FormCallbacks<void>) {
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
  if (response.ok || (isOutcomeUnknown(response) && (yield* hasTakenBack(api, orderID)))) {
    reply.onSuccess?.();
    yield* put(placedOrderActions.cancelOrderSuccess(orderID));
    yield* tellCancellation(orderID);
  } else {
    yield* refuseCancellation(response, reply);
  }
}

export function* cancelCheck(api: Api, {checkID, ...reply}: Request<'cancelCheckRequest'>) {
  const response = yield* call(api.cancelCheck, checkID);
  if (response.ok) {
    reply.onSuccess?.();
    yield* put(placedOrderActions.orderChanged());
  } else {
    yield* refuseCancellation(response, reply);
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
