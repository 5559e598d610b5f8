import {selectFirstChoice} from 'App/store/choices';
import type {RootState} from 'App/store/rootReducer';

/** The queue of the changes of the cart. */
export const CART_QUEUE = 'cart';

/** What the order costs isn't known: the buyer is changing the cart, or the server hasn't answered with the new sum. */
export const selectIsSumAwaited = (state: RootState): boolean =>
  state.cart.isSumOutdated ||
  state.itemStatus.beingChosen.length > 0 ||
  Object.keys(state.itemStatus.pendingChanges).length > 0 ||
  selectFirstChoice(state, CART_QUEUE) !== undefined;
