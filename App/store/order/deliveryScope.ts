import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';

/**
 * Answers about delivery (what can come, when and for how much) hold for one checkout, with the cart for which it
 * was opened, and for one city. Those for another checkout or city don't count.
 */
export const selectDeliveryScope = (state: RootState) =>
  `${state.order.draft.edition}/${getSelectedCityId(state)}`;

export const isInScope = (state: RootState, {scope}: {scope?: string}) =>
  scope === selectDeliveryScope(state);

/**
 * Names all that an answer depends on: the whole query, and in `besides` what isn't part of it, such as what the server
 * knows without being told. Where a request has fields that aren't in its question, a comment there says why. Workers
 * send two things that no question names: the warehouses, which go with the scope, and whether the bank's app is
 * installed, which doesn't change during a checkout.
 */
export const toScopedKey = (scope: string, query: object, besides?: unknown) => ({
  scope,
  queryKey: JSON.stringify([scope, query, besides]),
});

/** The query for the server, with its question and scope. */
export const toRequest = <Query extends object>(
  scope: string,
  query: Query,
  besides?: unknown,
) => ({
  ...query,
  ...toScopedKey(scope, query, besides),
});
