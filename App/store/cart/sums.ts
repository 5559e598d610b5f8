import {selectNextMutation} from 'App/store/mutations';
import type {RootState} from 'App/store/rootReducer';

export const CART_QUEUE = 'cart';

/**
 * Whether the order's total is unknown, because the user is changing the cart or the new total
 * hasn't loaded yet.
 */
export const selectIsSumPending = (state: RootState): boolean =>
  state.cart.isSumStale ||
  state.itemStatus.changingIds.length > 0 ||
  Object.keys(state.itemStatus.pendingChanges).length > 0 ||
  selectNextMutation(state, CART_QUEUE) !== undefined;
