import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';

/**
 * Identifies the checkout and the city that delivery data (methods, dates, prices) was loaded for.
 * Data with another scope is ignored, because each checkout has its own cart.
 */
export const selectDeliveryScope = (state: RootState) =>
  `${state.order.draft.edition}/${getSelectedCityId(state)}`;

export const isInScope = (state: RootState, {scope}: {scope?: string}) =>
  scope === selectDeliveryScope(state);

/**
 * Returns the scope and the query key of a request. The key contains the query. If the response
 * also depends on other values, such as a promo code that the server already knows, pass them as
 * `extraKeyParts`.
 *
 * Sagas also send two values that the key doesn't need. The warehouses depend on the scope. Whether
 * the bank's app is installed hardly ever changes during a checkout.
 */
export const toScopedKey = (scope: string, query: object, extraKeyParts?: unknown) => ({
  scope,
  queryKey: JSON.stringify([scope, query, extraKeyParts]),
});

/**
 * Returns the query together with its scope and query key. The key is built from the whole query,
 * so that no part can be missing.
 */
export const toRequest = <Query extends object>(
  scope: string,
  query: Query,
  extraKeyParts?: unknown,
) => ({
  ...query,
  ...toScopedKey(scope, query, extraKeyParts),
});
