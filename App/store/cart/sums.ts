import type {RootState} from 'App/store/rootReducer';

/** What the order costs isn't known: a change is on its way to the server, or the sum after it back. */
export const selectIsSumAwaited = ({cart, itemStatus}: RootState): boolean =>
  cart.isSumOutdated || Object.keys(itemStatus.pendingChanges).length > 0;
