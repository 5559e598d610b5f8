import {getSelectedCityId} from 'App/store/location';
import type {RootState} from 'App/store/rootReducer';

/**
 * What can be delivered, when and for how much, belongs to a checkout, with the cart for which it was opened,
 * and to a city. Each question begins with both, and what answers another one doesn't count.
 */
export const selectDeliveryScope = (state: RootState) =>
  `${state.order.draft.edition}/${getSelectedCityId(state)}/`;

export const isInScope = (state: RootState, {answered}: {answered?: string}) =>
  !!answered?.startsWith(selectDeliveryScope(state));
