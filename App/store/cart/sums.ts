import {selectNextMutation} from 'App/store/mutations';
import type {RootState} from 'App/store/rootReducer';

/** The queue of the changes of the cart. */
export const CART_QUEUE = 'cart';

/** What the order costs isn't known: the buyer is changing the cart, or the server hasn't answered with the new sum. */
export const selectIsSumPending = (state: RootState): boolean =>
  state.cart.isSumStale ||
  state.itemStatus.beingChosen.length > 0 ||
  Object.keys(state.itemStatus.pendingChanges).length > 0 ||
  selectNextMutation(state, CART_QUEUE) !== undefined;
