import type {ApiResponse} from 'App/api/ApiResponse';
import {getFormErrors, isRefused} from 'App/helpers/server/errors';
import type {FormReply} from 'App/store/formReply';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {put} from 'typed-redux-saga';

/** Tells why an order wasn't changed. Where the answer got lost it may have been: all that shows the order asks. */
export function* refuseChange(response: ApiResponse, {onFailure}: FormReply<void>) {
  if (!isRefused(response)) {
    yield* put(placedOrderActions.orderChanged());
  }
  onFailure?.(getFormErrors(response));
}
