import type {ApiResponse} from 'App/api/ApiResponse';
import {getFormErrors, isClientError} from 'App/helpers/server/errors';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {put} from 'typed-redux-saga';

/** Tells why an order wasn't changed. Where the answer got lost it may have been: all that shows the order asks. */
export function* handleOrderChangeFailure(response: ApiResponse, {onFailure}: FormCallbacks<void>) {
  if (!isClientError(response)) {
    yield* put(placedOrderActions.orderChanged());
  }
  onFailure?.(getFormErrors(response));
}
