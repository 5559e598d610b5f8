import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';

/**
 * What can be delivered, when and for how much, belongs to a checkout, with the cart for which it was opened,
 * and to a city. What was answered for others doesn't count.
 */
export const selectDeliveryScope = (state: RootState) =>
  `${state.order.draft.edition}/${getSelectedCityId(state)}`;

export const isInScope = (state: RootState, {scope}: {scope?: string}) =>
  scope === selectDeliveryScope(state);

/**
 * Names all that an answer depends on: the whole query, and `besides` what the server knows without it. A
 * request that has more than that says why it is left out. Workers add two things by themselves: the warehouses,
 * which go with the scope, and whether the bank's app is installed, which nobody changes on the way.
 */
export const toQuestion = (scope: string, query: object, besides?: unknown) => ({
  scope,
  question: JSON.stringify([scope, query, besides]),
});

/** What the server is asked, with its question. */
export const toRequest = <Query extends object>(
  scope: string,
  query: Query,
  besides?: unknown,
) => ({
  ...query,
  ...toQuestion(scope, query, besides),
});
