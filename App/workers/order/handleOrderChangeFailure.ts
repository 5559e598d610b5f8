import type {ApiResponse} from 'App/api/ApiResponse';
import {getFormErrors, isClientError} from 'App/helpers/server/errors';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {placedOrderActions} from 'App/store/order/placedOrders';
import {put} from 'typed-redux-saga';

/**
 * Reports why an order wasn't changed. If the response was lost, the order may have changed, so
 * everything that shows it is refetched.
 */
export function* handleOrderChangeFailure(response: ApiResponse, {onFailure}: FormCallbacks<void>) {
  if (!isClientError(response)) {
    yield* put(placedOrderActions.orderChanged());
  }
  onFailure?.(getFormErrors(response));
}
