import type {RootState} from 'App/store/rootReducer';

/** Whether cart rows are loading or the server hasn't confirmed a removal yet. */
export const selectIsCartBusy = ({cart}: RootState): boolean =>
  !!cart.fetchingCart || cart.unavailableLoad === 'running' || cart.removedRows.length > 0;
export const selectHasCartFailed = ({cart}: RootState): boolean =>
  cart.failedPage !== null || cart.unavailableLoad === 'failed';
